import type { PageRequest } from '@/engine/page-controller';
import { ServerPage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';

const requestOf = ({ body = {}, typeScreen }: ArgumentsDataScreen): PageRequest => ({
  params: body,
  from: typeScreen === 'data' ? 'data' : 'template',
});

/** Any page of the server's that needs no code of its own. */
export const BasicScreen = ({ data }: PageProps<ArgumentsDataScreen>) => (
  <ServerPage request={requestOf(data)} title={data.title} hideAppBar={data.hideAppBar} />
);

export function BasicBottomSheet({ data }: PageProps<ArgumentsDataScreen>) {
  // What the sheet was opened for has changed all pages below it.
  useRefresh(data.routeName?.replaceAll('/', ''), ({ body }) => {
    if (body) navigate('/AppRefresh');
  });
  return <ServerPage request={requestOf(data)} hideAppBar />;
}
