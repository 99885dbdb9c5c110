import { trackScreen } from '@/core/analytics';
import { type OpenPages, router } from '@/navigation/router/router';
import { routeAt } from '@/navigation/routes';

type Page = OpenPages['routes'][number];

/** The pages on each other, those of flows and tabs too. Of the tabs themselves only the one that is shown. */
const stacked = (stack?: OpenPages): Page[] =>
  stack?.routes.flatMap((page, index) => [
    ...(stack.type === 'tab' && index !== stack.index ? [] : [page]),
    ...stacked(page.state),
  ]) ?? [];

const routeNameOf = (path: string): string =>
  routeAt(path)?.name ?? `${path.charAt(1).toUpperCase()}${path.slice(2)}`.replace(/(Path)?$/, 'Route');

/** The name that the collector knows a page by: "/verifyCodeOTPPage" is "Verify Code OTPPage ", with the last blank. */
export const screenNameOf = (path: string): string =>
  routeNameOf(path)
    .replace(/(?<=[a-z])(?=[A-Z])/g, ' ')
    .replaceAll('Route', '');

/** Tells the collector of each page that opens, and of each tab when it is first shown. */
export function watchPages(): void {
  const known = new Set<string | undefined>();
  router.addListener('state', () => {
    for (const { key, name } of stacked(router.getRootState())) {
      if (!known.has(key)) trackScreen(screenNameOf(name));
      known.add(key);
    }
  });
}
