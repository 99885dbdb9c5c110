import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { logged, sendReply } from './backend';
import { bodyReader } from './body';
import type { Configuration } from './configuration';

/** Answers for one origin. The request's address is the one that the browser has asked for. */
export type Site = (request: Request) => Response | Promise<Response>;

/** Browsers take every name below it for this machine, and for as safe as one with a certificate. */
const LOCAL = 'localhost';

/** The origin of a site, for a browser that has reached the gateway at `host`. */
const originOf = (site: string, host: string, { pages_host }: Configuration) =>
  pages_host ? `https://${site}.${pages_host}` : `http://${site}.${LOCAL}${host.match(/:\d+$/)?.[0] ?? ''}`;

function siteAt(host: string, { pages_host = '' }: Configuration): string | undefined {
  const suffix = `.${pages_host || LOCAL}`;
  const name = pages_host ? host : host.replace(/:\d+$/, '');
  return name.endsWith(suffix) ? name.slice(0, -suffix.length) : undefined;
}

/**
 * Others' pages, each site on an origin of its own: "<site>.<pages_host>". Nothing of the app answers there, and
 * nothing of theirs on the app's origin. `drain` resolves when the forms under way, payments perhaps, have their answers.
 */
export function withSecondOrigin(
  app: RequestListener,
  configuration: Configuration,
  findSite: (name: string) => Site | undefined,
): RequestListener & { drain(): Promise<void> } {
  const { pages_host, deeplink_host } = configuration;
  const appOrigins = pages_host ? `https://${deeplink_host}` : `http://${LOCAL}:* http://127.0.0.1:*`;

  const readBody = bodyReader();
  const forms = new Set<Promise<unknown>>();

  const listener: RequestListener = async (incoming, outgoing) => {
    const host = incoming.headers.host?.toLowerCase() ?? '';
    const name = siteAt(host, configuration);
    if (name === undefined) return app(incoming, outgoing);
    if (incoming.method === 'POST') {
      const form: Promise<unknown> = new Promise((end) => outgoing.once('close', end)).then(() =>
        forms.delete(form),
      );
      forms.add(form);
    }
    try {
      const site = incoming.url?.startsWith('/') ? findSite(name) : undefined;
      const address = originOf(name, host, configuration) + incoming.url;
      // Whole, as a form that breaks off on its way must not reach a partner, and comes again.
      const received = await readBody(incoming, outgoing);
      if (!received) return;
      const ask = async () => site?.(requestOf(address, incoming, received.body, outgoing));
      // Not when the sender leaves: the partner may still be busy with the form.
      const response = (await ask().finally(received.release)) ?? new Response(null, { status: 404 });
      const { status, body } = response;
      const headers = new Headers(response.headers);
      if (!headers.has('cache-control')) headers.set('cache-control', 'no-store');
      headers.append('content-security-policy', `frame-ancestors 'self' ${appOrigins}`);
      // Or two sites could meet by setting `document.domain`.
      headers.set('origin-agent-cluster', '?1');
      const reply = {
        status,
        headers: { ...Object.fromEntries(headers), 'set-cookie': headers.getSetCookie() },
        body: body ? Readable.fromWeb(body as never) : undefined,
      };
      sendReply(reply, outgoing);
    } catch (error) {
      if (!outgoing.destroyed) console.error(`${logged(incoming.method, host + incoming.url)}:`, error);
      if (outgoing.headersSent) outgoing.destroy();
      else outgoing.writeHead(500).end();
    }
  };
  return Object.assign(listener, {
    async drain() {
      while (forms.size) await Promise.all(forms);
    },
  });
}

function requestOf(
  address: string,
  { method = 'GET', headers }: IncomingMessage,
  body: Buffer,
  outgoing: ServerResponse,
): Request {
  const left = new AbortController();
  outgoing.once('close', () => left.abort());
  return new Request(address, {
    method,
    headers: Object.entries(headers).map(([name, value]) => [name, String(value)]),
    // Here those two have none, whatever was sent.
    body: body.length && !/^(GET|HEAD)$/.test(method) ? (body as Uint8Array<ArrayBuffer>) : undefined,
    signal: left.signal,
  });
}
