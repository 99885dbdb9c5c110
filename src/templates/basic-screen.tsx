import type { PageRequest } from '@/engine/page-controller';
import { ServerPage, usePage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { InAppScreen } from '@/navigation/in-app-screens';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';

export const requestOf = ({ screenName, body, typeScreen }: ArgumentsDataScreen): PageRequest => ({
  params: { screenName, ...body },
  from: typeScreen === 'data' ? 'data' : 'template',
});

/** Any page that the server names: its own, or one of the app's. */
export const BasicScreen = (props: PageProps<'/BasicScreenPagePath'>) =>
  props.data.typeScreen === 'inApp' ? <InAppScreen {...props} /> : <AnyPage {...props.data} />;

const AnyPage = (data: ArgumentsDataScreen) => (
  <ServerPage
    controller={usePage(requestOf(data), data.screenName)}
    blocksOn={null}
    titleIfNone={data.title}
  />
);

export function BasicBottomSheet(props: PageProps<'/BasicBottomSheetPath'>) {
  // What the sheet was opened for has changed all pages below it.
  useRefresh(props.data.routeName?.replaceAll('/', ''), ({ body }) => {
    if (body) navigate('/AppRefresh');
  });
  return <BasicScreen {...props} />;
}
