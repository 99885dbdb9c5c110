import { settings } from './settings';

/** Where the gateway serves a site whose scripts must never run on the app's origin. */
export const siteOrigin = (site: string) =>
  settings.pagesHost
    ? `https://${site}.${settings.pagesHost}`
    : new URL(`http://${site}.localhost:${location.port}`).origin;
