import { FailedPage } from '@/design/feedback/empty-screen';
import { LazyPage } from './router/page-view';
import type { AnyPageProps, PageCode, PageProps, PageRoute } from './routes';

/** A screen gets what the server's page around it was given. */
export type InAppScreenProps = PageProps<'/BasicScreenPagePath'>;

const screens = new Map<string, PageRoute>();

/** Registers pages of the app that the server shows by their screen name, inside a page or sheet of its own. */
export function registerInAppScreens(pages: Record<string, PageCode<InAppScreenProps>>): void {
  for (const [screenName, page] of Object.entries(pages)) screens.set(screenName, { page } as PageRoute);
}

/** The page that the arguments name, with what the page around it was given. An older app may not have it yet. */
export function InAppScreen(props: InAppScreenProps) {
  const { body, screenName } = props.data;
  const route = screens.get(String(body?.screenName)) ?? screens.get(String(screenName));
  if (!route) return <FailedPage appBar />;
  return <LazyPage route={route} props={props as AnyPageProps} />;
}
