import { createHash } from 'node:crypto';
import { cookieFor, MARK } from './forms-once';

/** Names the customer whom the partner's cookies are for. The partner never sees it. */
const OWNER = /(?:^|; )(?:__Host-)?shown-to=([\w-]+)/g;

/** As long as browsers keep any cookie. */
const KEPT_FOR = 400 * 24 * 60 * 60;

const cookiesOf = ({ headers }: Request) => headers.get('cookie') ?? '';

/** The device's id, which is random, keeps anybody from guessing the customer's number. */
export const ownerOf = (customer: unknown, device = '') =>
  createHash('sha256')
    .update(JSON.stringify([customer, device]))
    .digest('base64url');

/** Whether this browser may have cookies that the partner has set for anybody else. */
export function hasOthersCookies(request: Request, owner: string): boolean {
  const owners = [...cookiesOf(request).matchAll(OWNER)];
  // Without a name, another partner's page has led here first.
  return owners.length ? owners.some(([, name]) => name !== owner) : MARK.test(cookiesOf(request));
}

/**
 * Has the browser drop them, and ask for the same page again. A partner's answer can't say so itself: its new cookies
 * would go as well.
 */
export function dropCookies(request: Request, owner: string): Response {
  const headers = new Headers({ location: request.url });
  // This goes too, except in a browser that drops nothing: that one would ask for ever.
  markOwner(headers, request, owner);
  headers.set('clear-site-data', '"cookies", "storage"');
  return new Response(null, { status: 302, headers });
}

export function markOwner(headers: Headers, request: Request, owner: string): void {
  const cookie = cookieFor(`shown-to=${owner}; Path=/; Max-Age=${KEPT_FOR}; HttpOnly`);
  headers.append('set-cookie', `__Host-${cookie}`);
  // Browsers may take all partners for one site, whose cookies go at once: this tells the others that they have gone.
  const { hostname } = new URL(request.url);
  headers.append('set-cookie', `${cookie}; Domain=${hostname.replace(/^[^.]+\./, '')}`);
  // What scripts have stored goes for one partner alone.
  if (!cookiesOf(request).includes(`__Host-shown-to=${owner}`)) headers.set('clear-site-data', '"storage"');
}

export const withoutMarks = (cookies: string | null) =>
  cookies?.replace(MARK, '').replace(OWNER, '').replace(/^; /, '');
