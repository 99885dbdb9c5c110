import { createHash, timingSafeEqual } from 'node:crypto';
import { createSecureContext, rootCertificates, TLSSocket } from 'node:tls';
import { buildConnector, Pool } from 'undici';
import { type Backend, noAnswer, type Reply } from './backend';

interface Options {
  baseUrl: string;
  /** Empty: the certificate is checked as usual, and not compared. */
  fingerprint?: string;
  /** The certificates (PEM) of authorities to trust beside the well-known ones. */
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
export function operatorBackend(options: Options): Backend {
  const base = new URL(options.baseUrl);
  if (options.fingerprint && base.protocol !== 'https:') {
    throw new Error('certificate_pinning_fingerprint needs a base_url that begins with https:');
  }
  const root = base.pathname.replace(/\/+$/, '');
  const server = new Pool(base.origin, {
    connect: connector(options),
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
      return failure(error as Error & { code?: string });
    }
  };
}

/** Checks the certificate here, so that a bad one is known from any other broken connection. */
function connector({ fingerprint, ca, connectTimeout = 10_000 }: Options): buildConnector.connector {
  const connect = buildConnector({
    secureContext: createSecureContext({ ca: ca && [...rootCertificates, ca] }),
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

function failure(error: Error & { code?: string }): Reply {
  const isLate = error.code === 'UND_ERR_CONNECT_TIMEOUT' || error.code === 'UND_ERR_HEADERS_TIMEOUT';
  const reason = error instanceof BadCertificate ? 'bad-certificate' : isLate ? 'timeout' : 'connection';
  console.error(`The backend gave no answer (${reason}):`, error.message);
  return noAnswer(reason);
}
