import { err, ok } from 'neverthrow';
import { traceRequest } from './analytics';
import { textOf } from './base64';
import { type Outcome, RemoteException, type ServerError } from './failures';
import { localStore } from './local-store';
import { parseJson } from './parse-json';
import { parseUrl } from './parse-url';
import { logRequest } from './request-log';
import { cachedAnswer } from './response-cache';
import { getDefaultLangApp, settings } from './settings';
import { upload } from './upload';

export interface Request {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Relative to the backend, or a whole address. */
  path: string;
  body?: unknown;
  headers?: Record<string, string>;
}

export interface Answer {
  status: number;
  /** JSON as it was read; the text of an answer that isn't JSON; null when there is none. */
  body: unknown;
}

type MakeHeaders = () => Record<string, string>;

const headerMakers = new Set<MakeHeaders>();
const signedOutListeners = new Set<() => void>();
const refusedListeners = new Set<(request: Request, refusal: RemoteException) => void>();

const textAt = (key: string) => {
  const value = localStore.peek(key);
  return typeof value === 'string' ? value : '';
};
const currentToken = () => textAt('SELLER_TOKEN_KEY');

const isSignIn = (path: string) => /explicit-identify\/(token|verify)/.test(path);

/** Where the gateway forwards to the backend. */
const API = '/api/';

/** The backend is reached through the gateway, also where it is named by its own address. */
export function addressOf(path: string): URL {
  if (!/^https?:\/\//i.test(path)) {
    const url = new URL(API + path, location.origin);
    // Servers name addresses with a "/" too many, which the gateway refuses.
    url.pathname = url.pathname.replace(/\/+/g, '/');
    return url;
  }
  const url = new URL(path);
  const backend = parseUrl(settings.baseUrl)?.href.replace(/\/*$/, '/');
  return backend && url.href.startsWith(backend) ? addressOf(url.href.slice(backend.length - 1)) : url;
}

const isBackend = (url: URL) => url.origin === location.origin && url.pathname.startsWith(API);

function headersOf(request: Request, token: string): Headers {
  const headers = new Headers(request.headers);
  if (!headers.has('x-lang-mobile')) {
    const language = textAt('SELLER_LANGUAGE__KEY') || getDefaultLangApp();
    headers.set('x-lang-mobile', language);
    headers.set('x-lang', language);
  }
  headers.set('x-tenantId', settings.tenantId);
  headers.set('x-release-version', settings.releaseVersion);
  if (token) headers.set('authorization', `Bearer ${token}`);
  for (const make of headerMakers) {
    for (const [name, value] of Object.entries(make())) headers.set(name, value);
  }
  return headers;
}

/** Whatever type the answer names: some servers send JSON as plain text. */
function readBody(text: string): unknown {
  if (!text.trim()) return null;
  try {
    return parseJson(text);
  } catch {
    return text;
  }
}

function serverErrorOf(status: number, body: unknown): ServerError {
  const { code, message } = Object(body) as { code?: unknown; message?: unknown };
  return {
    // Some repeat the status as their code.
    ...(typeof code === 'string' && code !== String(status) && { businessCode: code }),
    ...(typeof message === 'string' && { message }),
  };
}

/** The browser takes each byte of a header for a character; the backend writes UTF-8. */
function headerText(header: string | null): string | undefined {
  if (!header) return undefined;
  try {
    return textOf(btoa(header));
  } catch {
    return header;
  }
}

function failureOf(response: Response, body: unknown, isSession: boolean, token: string): RemoteException {
  // The gateway has no answer of the backend to pass on: the phone's own connection works.
  const outage = response.headers.get('x-gateway-failure');
  if (outage) {
    return new RemoteException(outage === 'bad-certificate' ? 'badCertificate' : 'serverUndefined', {
      httpStatus: -1,
    });
  }
  const { status } = response;
  if (status === 401 && isSession) {
    return new RemoteException('unAuthenticated', { httpStatus: 401, isGuest: !token });
  }
  return new RemoteException(status === 401 ? 'serverUndefined' : 'serverDefined', {
    httpStatus: status,
    serverError: serverErrorOf(status, body),
    responseData: body,
    errorMessages: headerText(response.headers.get('errorMessages')),
  });
}

/** 10 seconds to connect, and 30 for the answer. */
const LONGEST_SILENCE = 40_000;
/** How long an answer that has begun may take to arrive: over 2G, a file needs minutes. */
const TIME_TO_ARRIVE = 5 * 60_000;
/** The same where it doesn't tell its size. */
const USUAL_TIME_TO_ARRIVE = 3 * 60_000;
/** Bytes in a millisecond that 2G still carries. */
const SLOWEST = 2;
/** A larger body is followed on its way: what has gone out may still wait in the phone, but no more than twice as much. */
const LARGE = 100_000;

/** Fetches what comes in time: nothing may stand still for longer than `longestSilence` (ms) and what the body needs. */
export async function fetchPatiently(
  address: URL,
  { body, ...request }: Omit<RequestInit, 'body'> & { body?: string | Blob },
  longestSilence = LONGEST_SILENCE,
): Promise<{ response: Response; content: ArrayBuffer }> {
  const tooLate = new AbortController();
  const { signal } = tooLate;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitFor = (time: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => tooLate.abort(), time);
  };
  const onSent = (bytes: number) => waitFor(longestSilence + Math.min(bytes, 2 * LARGE) / SLOWEST);
  const onAnswer = (bytes = 0) =>
    waitFor(bytes ? Math.min(longestSilence + bytes / SLOWEST, TIME_TO_ARRIVE) : USUAL_TIME_TO_ARRIVE);
  const size = body instanceof Blob ? body.size : (body?.length ?? 0);
  try {
    if (body && size > LARGE) {
      onSent(0);
      return await upload(address, { ...request, body }, { signal, onSent, onAnswer });
    }
    onSent(size);
    const response = await fetch(address, { ...request, body, signal });
    onAnswer(Number(response.headers.get('content-length')));
    return { response, content: await response.arrayBuffer() };
  } finally {
    clearTimeout(timer);
  }
}

let isQuiet = false;

/** Whether `quietly` has begun what runs now. */
export const asksQuietly = (): boolean => isQuiet;

/**
 * For what nobody has asked for, such as a newer version of what can still be read: it ends no session that has run out.
 * The customer's next own request does. The server answers it, not this device, which has shown what it keeps. All this
 * holds for what `ask` sends at once. What it sends after it has waited is put `quietly` again, if `asksQuietly()` said so
 * at its start.
 */
export function quietly<Value>(ask: () => Value, isUnasked = true): Value {
  const before = isQuiet;
  isQuiet ||= isUnasked;
  try {
    return ask();
  } finally {
    isQuiet = before;
  }
}

async function send(request: Request): Promise<Outcome<Answer>> {
  const isAsked = !isQuiet;
  const { method, path } = request;
  const url = addressOf(path);
  const toBackend = isBackend(url);
  const isSession = toBackend && !isSignIn(path);
  const token = isSession ? currentToken() : '';
  // What the gateway answers itself, it may have to ask the backend first: it does so with these headers.
  const toGateway = url.origin === location.origin;
  const headers = toGateway ? headersOf(request, token) : new Headers(request.headers);
  const body = request.body === undefined || method === 'GET' ? undefined : JSON.stringify(request.body);
  headers.set('content-type', 'application/json');

  const cached = toBackend ? cachedAnswer(request, url, token) : undefined;
  const known = isAsked && (await cached?.read());
  if (known) return ok(known);

  const logResult = logRequest(method, url, headers, request.body);
  const traceEnd = toBackend ? traceRequest(method, url) : undefined;
  let response: Response;
  let text: string;
  try {
    // No redirect takes the token along to another server.
    const redirect = toBackend ? 'error' : 'follow';
    const answer = await fetchPatiently(url, { method, headers, body, redirect });
    response = answer.response;
    text = new TextDecoder().decode(answer.content);
  } catch (error) {
    logResult('timeout');
    traceEnd?.(-1);
    return err(new RemoteException('timeout', { httpStatus: -1, rootException: error }));
  }
  const answer = { status: response.status, body: readBody(text) };
  logResult(answer.status, answer.body);
  traceEnd?.(answer.status);
  // Who asked has signed out meanwhile: the answer is not for whoever holds the phone now.
  if (token && token !== currentToken()) {
    const isTurnedAway = response.status === 401 && !currentToken();
    return err(new RemoteException(isTurnedAway ? 'unAuthenticated' : 'cancellation'));
  }

  if (response.ok) {
    cached?.keep(answer);
    return ok(answer);
  }
  const failure = failureOf(response, answer.body, isSession, token);
  // A guest has no session to end, and may have signed in meanwhile.
  if (failure.kind === 'unAuthenticated' && token && isAsked) {
    for (const listener of [...signedOutListeners]) listener();
  }
  if (toBackend) for (const listener of refusedListeners) listener(request, failure);
  return err(failure);
}

export const http = {
  /** One call, sent once. Statuses from 200 to 299 are answers, everything else is a failure. */
  send: (request: Request): Promise<Outcome<Answer>> =>
    send(request).catch((error) => err(new RemoteException('unknown', { rootException: error }))),
  /** Adds headers to every request to the backend; `make` is asked each time. */
  addHeaders(make: MakeHeaders): void {
    headerMakers.add(make);
  },
  /** Tells what the backend has answered with a failure. */
  onRefused(listener: (request: Request, refusal: RemoteException) => void): void {
    refusedListeners.add(listener);
  },
  /** Tells that the server no longer accepts the session: once, as the first listener forgets the token. */
  onSignedOut(listener: () => void): () => void {
    signedOutListeners.add(listener);
    return () => signedOutListeners.delete(listener);
  },
};
