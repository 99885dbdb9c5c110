import { createHash } from 'node:crypto';
import { isLocalHost, listedHostOf } from '../../src/core/listed-hosts';
import { type Handler, jsonReply, logged } from '../backend';
import type { Claims } from '../claims';
import type { Configuration } from '../configuration';
import type { Site } from '../second-origin';
import { cookieFor, formsOnce, isForm, isNavigation, isPage, newMark, withoutMark } from './forms-once';
import { TICKET, tickets } from './tickets';
import { inTime, wholeAnswer } from './visit';
import {
  failurePage,
  policyWith,
  repeatingPage,
  reportingPage,
  watchedPage,
  watchScript,
} from './watched-page';

const POLICY = 'content-security-policy';

/** No other header gets through: a listed host may believe the gateway about who calls. */
const ASKED = [
  ...['accept', 'accept-language', 'authorization', 'content-length', 'content-type', 'range', 'user-agent'],
  ...['x-csrf-token', 'x-csrftoken', 'x-requested-with', 'x-xsrf-token'],
];
const ANSWERED = [
  ...['accept-ranges', 'cache-control', 'content-disposition', 'content-language', 'content-range'],
  ...['content-type', 'referrer-policy', 'vary', 'x-content-type-options'],
];

/** To write many short fields again would hold up every payment. */
const LONGEST_REPEATED = 64 * 1024;

const nameOf = (text: string) => createHash('sha256').update(text).digest('hex').slice(0, 20);
const siteOf = (host: string) => `at-${nameOf(host)}`;
const realOrigin = (host: string) => `${isLocalHost(host.replace(/:\d+$/, '')) ? 'http' : 'https'}://${host}`;

/**
 * Shows the pages of `web_page_hosts` on the second origin, each host as a site of its own. That lets the gateway do
 * what a frame can't: ask for a page with the customer's token, and tell the app which address it has reached.
 */
export function createRelay(configuration: Configuration, claims: Claims, visit: Site) {
  const hosts = configuration.web_page_hosts ?? [];
  const { issue, redeem } = tickets(claims, configuration.web_page_secret);

  /** The name goes on with the customer's. */
  const hostAt = (name: string) => hosts.find((host) => name.startsWith(siteOf(host)));

  /** The site and the path at which a listed address is relayed; with a ticket if it is to get `authorization`. */
  function placeOf(address: string, authorization?: string): { site: string; path: string } | undefined {
    const host = listedHostOf(address, hosts);
    if (!host) return undefined;
    const { pathname, search, hash } = new URL(address);
    const ticket = authorization && issue(realOrigin(host) + pathname + search, authorization);
    const query = ticket ? `${search}${search ? '&' : '?'}_ticket=${ticket}` : search;
    return { site: siteOf(host), path: pathname + query + hash };
  }

  async function relay(request: Request): Promise<Response> {
    const { hostname, pathname } = new URL(request.url);
    const host = hostAt(hostname) ?? '';
    try {
      return await inTime((late) => answerOf(host, request, AbortSignal.any([request.signal, late])));
    } catch (error) {
      if (!request.signal.aborted)
        console.error(
          `${host} gave no answer to ${logged(request.method, pathname)}:`,
          (error as Error).message,
        );
      return failurePage();
    }
  }

  async function answerOf(host: string, request: Request, signal: AbortSignal): Promise<Response> {
    // A worker would see tickets, and could answer in the gateway's place.
    if (request.headers.has('service-worker')) return new Response(null, { status: 403 });
    const { origin, pathname, search } = new URL(request.url);
    const originOf = (site: string) => origin.replace(siteOf(host), site);
    const address = new URL(realOrigin(host) + pathname + search.replace(TICKET, ''));
    const ticket = request.method === 'GET' && TICKET.exec(search)?.[1];
    const authorization = ticket ? await redeem(address.href, ticket) : undefined;
    const isFrame = request.headers.get('sec-fetch-dest') === 'iframe';
    const form = isFrame && isForm(request) ? request.clone() : undefined;

    const answer = await visit(requestTo(address, request, signal, authorization));
    const { status } = answer;
    const headers = headersOf(answer, request);
    if (ticket) headers.set('cache-control', 'no-store');

    const location = answer.headers.get('location');
    if (location && status >= 300 && status < 400) {
      await answer.body?.cancel();
      const next = new URL(location, address).href;
      const place = placeOf(next, authorization);
      const target = place ? originOf(place.site) + place.path : next;
      // These two repeat the request with its body, which only the browser can.
      const repeatsForm = request.method !== 'GET' && (status === 307 || status === 308);
      if (isFrame && !repeatsForm) {
        const reached = { reached: address.href };
        return /^https?:/.test(next)
          ? ownPage(reportingPage([reached, { next }], target), headers)
          : ownPage(reportingPage([reached, { reached: next }]), headers);
      }
      const fields = place || !/^https?:/.test(next) ? undefined : await fieldsOf(form);
      if (fields)
        return ownPage(repeatingPage([{ reached: address.href }, { next }], target, fields), headers);
      headers.set('location', target);
      return new Response(null, { status, headers });
    }

    const policy = answer.headers.get(POLICY);
    if (policy) headers.set(POLICY, policy);
    if (!answer.body || !isNavigation(request) || !isPage(answer))
      return new Response(answer.body, { status, headers });
    const page = await wholeAnswer(answer);

    const relays = Object.fromEntries(hosts.map((listed) => [realOrigin(listed), originOf(siteOf(listed))]));
    const script = watchScript(address, relays);
    if (policy) headers.set(POLICY, policyWith(policy, script, relays));
    // Byte for byte, whatever the page's encoding.
    const watched = await watchedPage(page.toString('latin1'), script, relays);
    return new Response(Buffer.from(watched, 'latin1'), { status, headers });
  }

  /**
   * Answers the app's `{ url, customer }` with where to open it. The page gets the call's own "Authorization" header. Each
   * customer of a phone has an origin of their own there: what a partner stores for one never greets another.
   */
  const giveTicket: Handler = async ({ headers, body }) => {
    let url: unknown;
    let customer: unknown;
    try {
      ({ url, customer } = JSON.parse(String(body)));
    } catch {
      return { status: 400 };
    }
    const place = placeOf(String(url), headers.authorization);
    if (!place) return { status: 403 };
    // The device's id, which is random, keeps anybody from guessing the customer's number.
    const owner = nameOf(JSON.stringify([customer, headers.deviceuuid]));
    return jsonReply({ ...place, site: place.site + owner });
  };

  const site = formsOnce(relay, claims);
  const findSite = (name: string) => (hostAt(name) ? site : undefined);
  return { giveTicket, findSite };
}

function requestTo(address: URL, request: Request, signal: AbortSignal, authorization?: string): Request {
  const { method, body } = request;
  const headers = new Headers([...request.headers].filter(([name]) => ASKED.includes(name)));
  if (authorization) headers.set('authorization', authorization);
  for (const name of ['origin', 'referer']) {
    const value = request.headers.get(name)?.replace(TICKET, '');
    if (value) headers.set(name, value.replace(new URL(request.url).origin, address.origin));
  }
  // To the browser all partners are one site. Another one's page may link here, but not act with these cookies.
  const isOwn = request.headers.get('sec-fetch-site') === 'same-origin';
  const cookie = withoutMark(request.headers.get('cookie'));
  if (cookie && (isOwn || (method === 'GET' && isNavigation(request)))) headers.set('cookie', cookie);
  return new Request(address, { method, headers, body, signal, duplex: 'half' } as RequestInit);
}

function headersOf(answer: Response, request: Request): Headers {
  const headers = new Headers([...answer.headers].filter(([name]) => ANSWERED.includes(name)));
  for (const cookie of answer.headers.getSetCookie()) headers.append('set-cookie', cookieFor(cookie));
  if (isNavigation(request)) headers.append('set-cookie', newMark());
  return headers;
}

/** What a form says, if it is short and can be written again to the letter. */
async function fieldsOf(form: Request | undefined): Promise<[string, string][] | undefined> {
  const text = await form?.text();
  if (text && text.length > LONGEST_REPEATED) return undefined;
  const fields = new URLSearchParams(text);
  return String(fields) === text ? [...fields] : undefined;
}

function ownPage(page: string, headers: Headers): Response {
  headers.delete('content-disposition');
  headers.set('content-type', 'text/html');
  headers.set('cache-control', 'no-store');
  headers.set('referrer-policy', 'strict-origin');
  return new Response(page, { headers });
}
