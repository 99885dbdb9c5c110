import type { PageRequest } from '@/engine/page-controller';
import { ServerPage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { InAppScreen } from '@/navigation/in-app-screens';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';

export const requestOf = ({ body = {}, typeScreen }: ArgumentsDataScreen): PageRequest => ({
  params: body,
  from: typeScreen === 'data' ? 'data' : 'template',
});

/** Any page that the server names: its own, or one of the app's. */
export function BasicScreen(props: PageProps<'/BasicScreenPagePath'>) {
  const { typeScreen, screenName, title } = props.data;
  if (typeScreen === 'inApp') return <InAppScreen {...props} />;
  return (
    <ServerPage request={requestOf(props.data)} reloadsOn={screenName} blocksOn={null} titleIfNone={title} />
  );
}

export function BasicBottomSheet(props: PageProps<'/BasicBottomSheetPath'>) {
  // What the sheet was opened for has changed all pages below it.
  useRefresh(props.data.routeName?.replaceAll('/', ''), ({ body }) => {
    if (body) navigate('/AppRefresh');
  });
  return <BasicScreen {...props} />;
}
