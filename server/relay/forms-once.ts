import { randomUUID } from 'node:crypto';
import { type Call, REQUEST_ID, wholeBody } from '../backend';
import type { Claims } from '../claims';
import type { Site } from '../second-origin';
import { sentOnce } from '../sent-once';
import { TICKET } from './tickets';
import { failurePage } from './watched-page';

/** A cookie for this partner's origin alone, in the only form that a browser keeps for a frame. */
export const cookieFor = (cookie: string) =>
  `${cookie.replace(/;\s*(domain|samesite|secure|partitioned)\b[^;]*/gi, '')}; Secure; SameSite=None; Partitioned`;

/**
 * A cookie that names the partner's last answer. The partner never sees it, and no other partner can set one of this
 * name: whoever has it is the browser that got that answer. Operators' proxies find its gateway by it.
 */
const MARK = /(?:^|; )__Host-shown=([\w-]+)/;

export const newMark = () => cookieFor(`__Host-shown=${randomUUID()}; Path=/; HttpOnly`);

export const withoutMark = (cookies: string | null) => cookies?.replace(MARK, '').replace(/^; /, '');

export const isNavigation = ({ headers }: Request) =>
  (headers.get('sec-fetch-mode') ?? 'navigate') === 'navigate';

export const isForm = ({ method, headers }: Request) =>
  method === 'POST' && headers.get('sec-fetch-mode') === 'navigate';

export const isPage = ({ headers }: Response) => /text\/html/i.test(headers.get('content-type') ?? '');

/**
 * A browser sends a form again by itself when the connection breaks before the answer comes, and the partner may have
 * taken the money by then: it gets each form once. The same words after an answer are another form, as every answer of
 * the partner's brings a new mark.
 */
export function formsOnce(site: Site, claims: Claims): Site {
  /** They may be long: whoever asked first gets them as they come, and nobody keeps them. */
  const downloads = new WeakMap<Call, Response>();
  const send = sentOnce(async (call) => {
    const { path, method, headers, body } = call;
    const answer = await site(new Request(path, { method, headers, body: body as Uint8Array<ArrayBuffer> }));
    if (answer.body && !isPage(answer)) {
      downloads.set(call, answer);
      return null;
    }
    return {
      status: answer.status,
      headers: { ...Object.fromEntries(answer.headers), 'set-cookie': answer.headers.getSetCookie() },
      body: Buffer.from(await answer.arrayBuffer()),
    };
  }, claims);

  async function sendForm(form: Request): Promise<Response> {
    const { url, method, headers } = form;
    const id = MARK.exec(headers.get('cookie') ?? '')?.[1] ?? TICKET.exec(url)?.[1];
    // The first that this partner gets of the browser comes back with a mark; or, without cookies, under a name.
    if (!id) {
      const location = `${url}${url.includes('?') ? '&' : '?'}_ticket=${randomUUID()}`;
      return new Response(null, { status: 307, headers: { location, 'set-cookie': newMark() } });
    }
    const call = {
      method,
      path: url,
      headers: { ...Object.fromEntries(headers), [REQUEST_ID]: id },
      body: Buffer.from(await form.arrayBuffer()),
    };
    const reply = await send(call);
    // Without a body it went out through another gateway, or nobody can tell.
    if (!reply?.body) return downloads.get(call) ?? failurePage();
    const answered = Object.entries(reply.headers ?? {}).flatMap(([name, values]) =>
      [values].flat().map((value): [string, string] => [name, value]),
    );
    const body = (await wholeBody(reply)) as Uint8Array<ArrayBuffer>;
    // Some statuses allow no body, not even an empty one.
    return new Response(body.length ? body : null, { status: reply.status, headers: answered });
  }

  return (request) => (isForm(request) ? sendForm(request) : site(request));
}
