import type { Configuration } from './configuration';

/**
 * The app's address for a link of the operator's link host: what the link stands for, or the home page where it
 * doesn't say. Nothing for requests to other hosts.
 */
export function linkedAppAddress(
  host: string | undefined,
  path: string,
  { base_host_deep_link: linkHost, deeplink_host: appHost }: Configuration,
): string | undefined {
  if (!linkHost || !appHost || host !== linkHost) return undefined;
  const { searchParams } = new URL(path, `https://${linkHost}`);
  const link = searchParams.get('link') ?? '/';
  // Whatever host the link names, nobody is sent to another one than the app's.
  const app = `https://${appHost}/`;
  const target = URL.canParse(link, app) ? new URL(link, app) : undefined;
  return target?.protocol === 'https:' ? app + target.pathname.slice(1) + target.search : app;
}
