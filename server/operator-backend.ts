import { createHash } from 'node:crypto';
import { createSecureContext, rootCertificates, TLSSocket } from 'node:tls';
import { buildConnector, Pool } from 'undici';
import { type Handler, logged, noAnswer, type Reply } from './backend';

interface Options {
  baseUrl: string;
  /** Those of the only certificates to accept. Empty: the certificate is checked as usual, and not compared. */
  fingerprint?: string | string[];
  /** See `authoritiesOf`. */
  ca?: string;
  connectTimeout?: number;
  answerTimeout?: number;
}

/** These belong to one connection, not to what it carries; cookies to a browser, and the app is none to the backend. */
const NOT_PASSED_BACK = [
  'connection',
  'keep-alive',
  'proxy-authenticate',
  'proxy-connection',
  'trailer',
  'transfer-encoding',
  'upgrade',
  'set-cookie',
  // The operator signs a line in by where it calls from: any website that its phone opens could read that answer.
  'access-control-allow-origin',
];

class BadCertificate extends Error {}

/** Forwards calls to one of the operator's servers, below its base address. */
export function operatorBackend(options: Options): Handler {
  const base = new URL(options.baseUrl);
  const pins = [options.fingerprint ?? []].flat().filter(Boolean);
  const root = base.pathname.replace(/\/+$/, '');
  const server = new Pool(base.origin, {
    connect: connector(options, pins),
    headersTimeout: options.answerTimeout ?? 30_000,
    bodyTimeout: options.answerTimeout ?? 30_000,
  });

  return async ({ method, path, headers, body }) => {
    try {
      const whole = path ? root + path : base.pathname + base.search;
      const answer = await server.request({ method, path: whole, headers, body });
      for (const name of NOT_PASSED_BACK) if (name in answer.headers) delete answer.headers[name];
      // A browser joins the values of a header, and the app shows the first reason alone.
      const reasons = answer.headers.errormessages;
      if (Array.isArray(reasons)) answer.headers.errormessages = reasons[0];
      return { status: answer.statusCode, headers: answer.headers as Reply['headers'], body: answer.body };
    } catch (error) {
      const reason = reasonOf(error as Error);
      const call = logged(method, path, headers);
      console.error(`${base.host} gave no answer (${reason}) to ${call}:`, (error as Error).message);
      return noAnswer(reason);
    }
  };
}

export const trustIn = (authorities?: string) =>
  createSecureContext({ ca: authorities && [...rootCertificates, authorities] });

/** Checks the certificate here, so that a bad one is known from any other broken connection. */
function connector({ ca, connectTimeout = 10_000 }: Options, pins: string[]): buildConnector.connector {
  const connect = buildConnector({
    secureContext: trustIn(ca),
    timeout: connectTimeout,
    rejectUnauthorized: false,
    // A resumed session shows no certificate.
    maxCachedSessions: 0,
  });
  return (target, done) =>
    connect(target, (...[error, socket]) => {
      if (error) return done(error, null);
      if (socket instanceof TLSSocket && !(socket.authorized && isPinned(socket, pins))) {
        socket.destroy();
        return done(
          new BadCertificate(String(socket.authorizationError ?? 'not a pinned certificate')),
          null,
        );
      }
      done(null, socket);
    });
}

function isPinned(socket: TLSSocket, pins: string[]): boolean {
  if (!pins.length) return true;
  const digest = createHash('sha256').update(socket.getPeerCertificate().raw).digest();
  return pins.some((pin) => digest.equals(Buffer.from(pin, 'base64')));
}

function reasonOf(error: Error & { code?: string }) {
  const isLate = error.code === 'UND_ERR_CONNECT_TIMEOUT' || error.code === 'UND_ERR_HEADERS_TIMEOUT';
  return error instanceof BadCertificate ? 'bad-certificate' : isLate ? 'timeout' : 'connection';
}
