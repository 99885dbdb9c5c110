import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http';
import { finished } from 'node:stream/promises';
import {
  type Call,
  type Handler,
  jsonReply,
  logged,
  noAnswer,
  REQUEST_ID,
  type Reply,
  sendReply,
} from './backend';
import { type BodyLimits, bodyReader } from './body';
import { chatIdentity } from './chat-identity';
import { type Claims, claimsInMemory } from './claims';
import { collector } from './collector';
import { type Configuration, publicConfiguration } from './configuration';
import { forwardedHeaders } from './forwarded-headers';
import { leadToApp, linkedAppAddress } from './link-host';
import { type FindServer, OTHER_SERVERS, withoutToken } from './other-servers';
import type { Pages } from './pages';
import { isPlainPath } from './plain-path';
import { pushService } from './push-service';
import { sentOnce } from './sent-once';
import { tvHeartbeat } from './tv-heartbeat';

interface Options {
  configuration: Configuration;
  backend: Handler;
  pages: Pages;
  findServer?: FindServer;
  claims?: Claims;
  giveTicket?: Handler;
  uploadPicture?: Handler;
  bodyLimits?: Partial<BodyLimits>;
}

/** `drain` resolves when no payment is under way any more. */
export type Gateway = RequestListener & { drain(): Promise<void> };

/** Whatever the backend answers, it never acts as a page of the app's own origin. */
const API_HEADERS = {
  'content-security-policy': "default-src 'none'; frame-ancestors 'none'; sandbox",
  'x-content-type-options': 'nosniff',
};

export function createGateway(options: Options): Gateway {
  const { configuration, backend, pages, findServer = () => undefined, claims = claimsInMemory() } = options;
  const settings = jsonReply(publicConfiguration(configuration));
  const headersOf = forwardedHeaders(configuration);
  const readBody = bodyReader(options.bodyLimits);

  /** What the gateway answers itself. */
  const own = new Map<string, Handler>([
    ['/assets/cfg/ci_prod_env.json', async () => settings],
    ['/chat-identity', chatIdentity(configuration, backend)],
    ...pushService(configuration, backend, findServer('/push', 'push_service_url')),
    ['/tv-heartbeat', tvHeartbeat(configuration, findServer('/tv', 'base_url_zaroze_di'))],
    [
      '/collect',
      collector({
        analytics: findServer('/analytics', 'analytics_batch_url'),
        writeKey: configuration.segment_write_key_android,
        diagnostics: findServer('/diagnostics', 'diagnostics_url'),
      }),
    ],
  ]);
  if (options.giveTicket) own.set('/web-ticket', options.giveTicket);

  /** What it forwards, by the first name of the path. */
  const servers = new Map<string, Handler>([['/api', sentOnce(backend, claims)]]);
  if (options.uploadPicture) servers.set('/upload', options.uploadPicture);
  for (const { prefix, setting, getsToken, answerTimeout } of OTHER_SERVERS) {
    const server = findServer(prefix, setting, answerTimeout) ?? (async () => noAnswer('connection'));
    servers.set(prefix, sentOnce(getsToken ? server : withoutToken(server), claims));
  }

  /** Reads the path as it was sent: `URL` would take "//x/api/pay" for "/api/pay", where a proxy sees another path. */
  function routeOf(url: string): { answer: Handler; path: string } | undefined {
    const [path = ''] = url.split('?', 1);
    const answer = own.get(path);
    if (answer) return { answer: forShortBodies(answer), path: url };
    const prefix = path.slice(0, Math.max(0, path.indexOf('/', 1)));
    const server = servers.get(prefix);
    if (!server) return undefined;
    const isPlain = isPlainPath(path.slice(prefix.length));
    return { answer: isPlain ? server : async () => ({ status: 400 }), path: url.slice(prefix.length) };
  }

  const payments = new Set<Promise<unknown>>();

  async function carryOut(answer: Handler, call: Call, outgoing: ServerResponse): Promise<void> {
    const sent = answer(call).then((reply) => send(reply, outgoing));
    if (call.headers[REQUEST_ID]) {
      const payment: Promise<unknown> = Promise.allSettled([sent, finished(outgoing)]).then(() =>
        payments.delete(payment),
      );
      payments.add(payment);
    }
    return sent;
  }

  async function serve(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const { method = 'GET', url = '/' } = incoming;
    // Only a request that has come whole counts as sent: the browser repeats one that broke off on its way.
    const received = await readBody(incoming, outgoing);
    if (!received) return;
    const linked = linkedAppAddress(incoming.headers.host, url, configuration);
    const route = linked ? undefined : routeOf(url);
    if (!route) {
      received.release();
      return linked ? leadToApp(linked, incoming, outgoing) : pages(incoming, outgoing);
    }
    const body = received.body.length ? received.body : undefined;
    try {
      await carryOut(
        route.answer,
        { method, path: route.path, headers: headersOf(incoming), body },
        outgoing,
      );
    } finally {
      received.release();
    }
  }

  const listener: RequestListener = (incoming, outgoing) =>
    serve(incoming, outgoing).catch((error) => {
      // A caller who has left is no fault.
      if (!outgoing.destroyed)
        // Not the whole error, which would tell the query of an invalid address.
        console.error(`${logged(incoming.method, incoming.url, incoming.headers)}:`, error.stack);
      if (outgoing.headersSent) outgoing.destroy();
      else outgoing.writeHead(500).end();
    });

  return Object.assign(listener, {
    async drain() {
      while (payments.size) await Promise.all(payments);
    },
  });
}

/** What the gateway reads itself stays short: as JSON, nested brackets take many times their size. */
const LARGEST_READ = 64 * 1024;

const forShortBodies =
  (answer: Handler): Handler =>
  async (call) =>
    call.body && call.body.length > LARGEST_READ ? { status: 413 } : answer(call);

function send(reply: Reply | null, outgoing: ServerResponse): void {
  if (!reply) return void outgoing.destroy();
  const headers = { 'cache-control': 'no-store', ...reply.headers, ...API_HEADERS };
  sendReply({ ...reply, headers }, outgoing);
}
