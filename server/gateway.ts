import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { type Configuration, publicConfiguration } from './configuration';
import { eventLog } from './event-log';
import { inboxKey } from './inbox-key';
import { linkedAppAddress } from './link-host';
import type { Pages } from './pages';
import { sentOnce } from './sent-once';

/** Answers what the app asks below "/api"; null breaks the connection. The path keeps its query. */
export type Backend = (path: string, request: Request) => Promise<Response | null>;

interface Options {
  configuration: Configuration;
  backend: Backend;
  pages: Pages;
}

/** Whatever the backend answers, it never acts as a page of the app's own origin. */
const API_HEADERS = {
  'content-security-policy': "default-src 'none'; frame-ancestors 'none'; sandbox",
  'x-content-type-options': 'nosniff',
};

export function createGateway({ configuration, backend, pages }: Options): RequestListener {
  const settings = publicConfiguration(configuration);
  const api = sentOnce(backend);
  const routes: Record<string, (request: Request) => Promise<Response>> = {
    '/assets/cfg/ci_prod_env.json': async () => Response.json(settings),
    '/collect': eventLog({ readable: !configuration.base_url }),
    '/inbox-key': inboxKey(configuration, backend),
  };

  return async (incoming, outgoing) => {
    try {
      const linked = linkedAppAddress(incoming.headers.host, incoming.url ?? '/', configuration);
      if (linked) {
        outgoing.writeHead(302, { location: linked }).end();
        return;
      }
      const { pathname, search } = new URL(incoming.url ?? '/', 'http://gateway');
      const answer = pathname.startsWith('/api/')
        ? (request: Request) => api(pathname.slice('/api'.length) + search, request)
        : routes[pathname];
      if (!answer) return pages(incoming, outgoing);
      const response = await answer(requestOf(incoming, outgoing));
      if (response) await send(response, outgoing);
      else outgoing.destroy();
    } catch (error) {
      // A caller who has left is no fault.
      if (!outgoing.destroyed) console.error(`${incoming.method} ${incoming.url?.split('?')[0]}:`, error);
      outgoing.destroy();
    }
  };
}

export function requestOf(incoming: IncomingMessage, outgoing: ServerResponse): Request {
  const left = new AbortController();
  outgoing.once('close', () => left.abort());
  const headers = new Headers(
    Object.entries(incoming.headers).map(([name, value]) => [name, String(value)] as [string, string]),
  );
  // The operator recognises a line by where it calls from: what the caller claims of that stands before the truth.
  headers.append('x-forwarded-for', String(incoming.socket.remoteAddress));
  const hasBody = incoming.method !== 'GET' && incoming.method !== 'HEAD';
  return new Request(new URL(incoming.url ?? '/', 'http://gateway'), {
    method: incoming.method,
    headers,
    body: hasBody ? (Readable.toWeb(incoming) as ReadableStream) : undefined,
    signal: left.signal,
    duplex: 'half',
  } as RequestInit);
}

async function send(response: Response, outgoing: ServerResponse): Promise<void> {
  outgoing.writeHead(response.status, {
    'cache-control': 'no-store',
    ...Object.fromEntries(response.headers),
    ...API_HEADERS,
  });
  if (response.body) await pipeline(Readable.fromWeb(response.body as never), outgoing);
  else outgoing.end();
}
