/// <reference lib="webworker" />
import { clientsClaim, registerQuotaErrorCallback } from 'workbox-core';
import type { WorkboxPlugin } from 'workbox-core/types.js';
import { ExpirationPlugin } from 'workbox-expiration';
import {
  addPlugins,
  cleanupOutdatedCaches,
  createHandlerBoundToURL,
  matchPrecache,
  type PrecacheEntry,
  precacheAndRoute,
} from 'workbox-precaching';
import { NavigationRoute, registerRoute } from 'workbox-routing';
import { CacheFirst, StaleWhileRevalidate } from 'workbox-strategies';

declare const self: ServiceWorkerGlobalScope;

async function isTheFile({ url }: Request, response: Response): Promise<boolean> {
  if (!response.headers.get('content-type')?.includes('html')) return true;
  return url.includes('.html') && (await response.clone().text()).includes('id="root"');
}

/** A hot spot answers whatever is asked for with a page of its own, and with status 200. None of that is kept. */
const onlyTheFile: WorkboxPlugin = {
  fetchDidSucceed: async ({ request, response }) =>
    !response.ok || (await isTheFile(request, response))
      ? response
      : // The browser itself may have kept such a page.
        fetch(request, { cache: 'reload' }),
  cacheWillUpdate: async ({ request, response }) =>
    response.status === 200 && (await isTheFile(request, response)) ? response : null,
};

// The shell and the money flows are stored in advance: they open without a network, and always fit each other.
const files = self.__WB_MANIFEST as PrecacheEntry[];
const stored = (ending: string) => files.find(({ url }) => url.endsWith(ending)) as PrecacheEntry;
const page = stored('.html');
// At another address the page is stored anew: see `shell/update.ts`.
page.url += self.location.search;
precacheAndRoute(files);
addPlugins([onlyTheFile]);
cleanupOutdatedCaches();
clientsClaim();
registerRoute(new NavigationRoute(createHandlerBoundToURL(page.url), { denylist: [/^\/api\//] }));

// The rest of the build is stored on first use. A file's name changes with its content; those of old versions fall out.
registerRoute(
  ({ url, sameOrigin }) => sameOrigin && url.pathname.startsWith('/build/'),
  new CacheFirst({
    cacheName: 'first-use',
    plugins: [onlyTheFile, new ExpirationPlugin({ maxEntries: 200, purgeOnQuotaError: true })],
  }),
);

/** The app's picture of this address, for want of a network. */
async function storedPicture({ url }: Request): Promise<Response | undefined> {
  const pictures = await (await matchPrecache(stored('.json').url))?.json();
  const picture = pictures?.[url.replace(/.*\/assets\/vectors\//, '')];
  return picture && new Response(picture, { headers: { 'content-type': 'image/svg+xml' } });
}

const assets = new StaleWhileRevalidate({
  cacheName: 'assets',
  plugins: [onlyTheFile, { handlerDidError: ({ request }) => storedPicture(request) }],
});
registerRoute(({ url, sameOrigin }) => sameOrigin && url.pathname.startsWith('/assets/'), assets);
// Nothing starts without the configuration, and the first visit has read it before this worker was there.
// The picture beside a failure is mostly asked for when it can't be fetched any more.
self.addEventListener('install', (event) => {
  for (const file of ['cfg/ci_prod_env.json', 'lottie/error_network.json']) {
    event.waitUntil(assets.handle({ event, request: `/assets/${file}` }));
  }
});

registerRoute(
  ({ request, sameOrigin }) => request.destination === 'image' && !sameOrigin,
  new StaleWhileRevalidate({
    cacheName: 'remote-pictures',
    plugins: [new ExpirationPlugin({ maxEntries: 200, purgeOnQuotaError: true })],
  }),
);

// Whoever has asked for a newer version hears why it can't be had.
registerQuotaErrorCallback(() => new BroadcastChannel('phone-is-full').postMessage(true));

/** What the last tapped notification carries, until the app asks for it. It stands in no address. */
let tapped: unknown;

self.addEventListener('message', ({ data, source }) => {
  if (data === 'apply-update') self.skipWaiting();
  if (data !== 'tapped' || !tapped) return;
  source?.postMessage(tapped);
  tapped = undefined;
});

/** A message of the push service: a notification of the inbox, which it holds too. */
type Pushed = { identifier?: string; title?: string; body?: string; payload?: Record<string, string> };

self.addEventListener('push', (event) => {
  const { identifier, title, body, payload }: Pushed = event.data?.json() ?? {};
  event.waitUntil(
    self.registration.showNotification(title || 'Tavik', {
      body,
      icon: '/icon-192.png',
      tag: identifier,
      data: { identifier, destinationModel: payload?.destinationModel },
    }),
  );
});

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  tapped = event.notification.data;
  event.waitUntil(showApp());
});

async function showApp(): Promise<void> {
  const [app] = await self.clients.matchAll({ type: 'window' });
  app?.postMessage('tapped');
  await (app ? app.focus() : self.clients.openWindow('/'));
}
