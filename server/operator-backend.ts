import { createHash, timingSafeEqual } from 'node:crypto';
import { Readable } from 'node:stream';
import { TLSSocket } from 'node:tls';
import { Agent, buildConnector, request as send } from 'undici';
import type { Backend } from './gateway';

interface Options {
  baseUrl: string;
  /** Empty: the certificate is checked as usual, and not compared. */
  fingerprint?: string;
  /** A certificate authority beside the well-known ones. */
  ca?: string;
  connectTimeout?: number;
  answerTimeout?: number;
}

/** These belong to one connection, not to what it carries; cookies to a browser, and the app is none to the backend. */
const NOT_FORWARDED = new Set([
  ...['connection', 'keep-alive', 'proxy-authenticate', 'proxy-authorization', 'proxy-connection', 'te'],
  ...[
    'trailer',
    'transfer-encoding',
    'upgrade',
    'host',
    'expect',
    'cookie',
    'set-cookie',
    'origin',
    'referer',
  ],
]);

class BadCertificate extends Error {}

/** Forwards requests to the operator's backend, and to nothing outside its base address. */
export function operatorBackend(options: Options): Backend {
  const base = new URL(options.baseUrl);
  if (options.fingerprint && base.protocol !== 'https:') {
    throw new Error('certificate_pinning_fingerprint needs a base_url that begins with https:');
  }
  const root = base.href.replace(/\/+$/, '');
  const dispatcher = new Agent({
    connect: connector(options),
    headersTimeout: options.answerTimeout ?? 30_000,
    bodyTimeout: options.answerTimeout ?? 30_000,
  });

  return async (path, { method, headers, body, signal }) => {
    if (leavesItsFolder(path)) return new Response(null, { status: 400 });
    try {
      const answer = await send(root + path, {
        method: method as 'GET',
        headers: forwarded([...headers]),
        body: body && Readable.fromWeb(body as never),
        signal,
        dispatcher,
      });
      const answerHeaders = Object.entries(answer.headers).map(([name, value]) => [name, String(value)]);
      const empty = [204, 205, 304].includes(answer.statusCode);
      if (empty) await answer.body.dump();
      return new Response(empty ? null : (Readable.toWeb(answer.body) as ReadableStream), {
        status: answer.statusCode,
        headers: forwarded(answerHeaders as [string, string][]),
      });
    } catch (error) {
      return failure(error as Error & { code?: string });
    }
  };
}

function forwarded(headers: [string, string][]): Record<string, string> {
  const connection = headers.find(([name]) => name === 'connection')?.[1] ?? '';
  const named = connection
    .split(',')
    .map((name) => name.trim().toLowerCase())
    // No caller can have the gateway's own word on where they call from taken out.
    .filter((name) => name !== 'x-forwarded-for');
  return Object.fromEntries(headers.filter(([name]) => !NOT_FORWARDED.has(name) && !named.includes(name)));
}

/** Whether a server that decodes the path once more, or drops what follows a ";" in a name, would climb out of the base address. */
function leavesItsFolder(path: string): boolean {
  try {
    const [folders = ''] = path.split('?');
    return decodeURIComponent(folders)
      .split(/[\\/]/)
      .some((name) => /^\.\.(;|$)/.test(name));
  } catch {
    return true;
  }
}

/** Checks the certificate here, so that a bad one is known from any other broken connection. */
function connector({ fingerprint, ca, connectTimeout = 10_000 }: Options): buildConnector.connector {
  const connect = buildConnector({
    ca,
    timeout: connectTimeout,
    rejectUnauthorized: false,
    // A resumed session shows no certificate.
    maxCachedSessions: 0,
  });
  return (target, done) =>
    connect(target, (...[error, socket]) => {
      if (error) return done(error, null);
      if (socket instanceof TLSSocket && !(socket.authorized && isPinned(socket, fingerprint))) {
        socket.destroy();
        return done(
          new BadCertificate(String(socket.authorizationError ?? 'not the pinned certificate')),
          null,
        );
      }
      done(null, socket);
    });
}

function isPinned(socket: TLSSocket, fingerprint: string | undefined): boolean {
  if (!fingerprint) return true;
  const digest = createHash('sha256').update(socket.getPeerCertificate().raw).digest();
  const pinned = Buffer.from(fingerprint, 'base64');
  return pinned.length === digest.length && timingSafeEqual(pinned, digest);
}

function failure(error: Error & { code?: string }): Response {
  const [status, reason] =
    error instanceof BadCertificate
      ? [526, 'bad-certificate']
      : error.code === 'UND_ERR_CONNECT_TIMEOUT' || error.code === 'UND_ERR_HEADERS_TIMEOUT'
        ? [504, 'timeout']
        : [502, 'connection'];
  console.error(`The backend gave no answer (${reason}):`, error.message);
  return new Response(null, { status, headers: { 'x-gateway-failure': reason } });
}
