import * as z from 'zod/mini';
import { siteOrigin } from '@/core/second-origin';
import { text } from '@/entities/codecs';
import { call } from './post';
import { session } from './session';

const Place = z.object({ site: text, path: text });

/**
 * Where the gateway relays a page of a listed host. A browser can't send a token along with a page: the gateway does,
 * once, for the ticket in this address. Each customer has an origin of their own there.
 */
export async function getRelayedAddress(url: string, token?: string) {
  const place = await call(Place, {
    method: 'POST',
    path: `${location.origin}/web-ticket`,
    body: { url, customer: session.msisdn },
    headers: token ? { authorization: `Bearer ${token}` } : {},
  });
  return place.map(({ site, path }) => siteOrigin(site) + path);
}

export function isRelayOrigin(origin: string): boolean {
  const site = /^https?:\/\/(at-\w+)\./.exec(origin)?.[1];
  return site !== undefined && origin === siteOrigin(site);
}
