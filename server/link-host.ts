import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Configuration } from './configuration';
import { reportingPage } from './relay/watched-page';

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
  const link = new URLSearchParams(path.replace(/^[^?]*/, '')).get('link') ?? '/';
  // Whatever host the link names, nobody is sent to another one than the app's.
  const app = `https://${appHost}/`;
  const target = URL.canParse(link, app) ? new URL(link, app) : undefined;
  return target?.protocol === 'https:' ? app + target.pathname.slice(1) + target.search : app;
}

/** Nobody may frame the app: a link on a page that it shows in a frame tells the app where to go instead. */
export function leadToApp(link: string, { headers }: IncomingMessage, outgoing: ServerResponse): void {
  if (headers['sec-fetch-dest'] !== 'iframe') return void outgoing.writeHead(302, { location: link }).end();
  outgoing
    .writeHead(200, {
      'content-type': 'text/html',
      'content-security-policy': `frame-ancestors ${new URL(link).origin}`,
      'cache-control': 'no-store',
      vary: 'sec-fetch-dest',
    })
    .end(reportingPage([{ link }]));
}
