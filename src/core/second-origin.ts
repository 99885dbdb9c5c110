import { parseUrl } from './parse-url';
import { settings } from './settings';

/** Where the gateway serves a site whose scripts must never run on the app's origin. */
export const siteOrigin = (site: string) =>
  settings.pagesHost
    ? `https://${site}.${settings.pagesHost}`
    : new URL(`http://${site}.localhost:${location.port}`).origin;

/** An address from the settings, if it is one. Below "localhost" it names a site of the sandbox, on the gateway's port. */
export function configuredAddress(address: string): string | undefined {
  const url = parseUrl(address);
  const isSandbox = url?.hostname.endsWith('.localhost') && !url.port;
  return url && isSandbox ? `http://${url.hostname}:${location.port}${url.pathname}` : url?.href;
}
