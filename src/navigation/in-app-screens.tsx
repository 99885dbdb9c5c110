import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { LazyPage } from './router/page-view';
import type { PageProps, PageRoute } from './routes';

const screens = new Map<string, PageRoute>();

/** Registers pages of the app that the server shows by their screen name, inside a page or sheet of its own. */
export function registerInAppScreens(pages: Record<string, PageRoute['page']>): void {
  for (const [screenName, page] of Object.entries(pages)) screens.set(screenName, { page });
}

/** The page that the arguments name, with what the page around it was given. An older app may not have it yet. */
export function InAppScreen(props: PageProps<ArgumentsDataScreen>) {
  const route = screens.get(props.data.screenName ?? '');
  if (!route) return <ScreenEmptyData.serverError appBar />;
  return <LazyPage route={route} props={props as PageProps<never>} />;
}
