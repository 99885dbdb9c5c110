import { localStore } from './local-store';
import { log } from './log';
import { settings } from './settings';
import { plainText } from './text';

type Properties = Readonly<Record<string, unknown>>;

interface Event {
  type: 'track' | 'screen' | 'identify' | 'crash' | 'trace';
  name: string;
  properties: Properties;
  time: string;
}

const PAUSE = 5_000;
const MOST_KEPT = 100;

let waiting: Event[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

function add(type: Event['type'], name: string, properties: Properties): void {
  log.debug(`${type}: ${name}`, properties);
  waiting.push({ type, name, properties, time: new Date().toISOString() });
  timer ??= setTimeout(sendEvents, PAUSE);
}

/** Stands for this installation, whoever is signed in. The backend knows the device by another id. */
function anonymousId(): string {
  const known = localStore.peek('ANONYMOUS_ID');
  if (typeof known === 'string') return known;
  const made = crypto.randomUUID();
  void localStore.write('ANONYMOUS_ID', made);
  return made;
}

/** Sends what is waiting; without a network it waits on, the oldest given up first. */
async function sendEvents(): Promise<void> {
  clearTimeout(timer);
  timer = undefined;
  const events = waiting;
  waiting = [];
  if (!events.length) return;
  try {
    const body = events.map((event) => JSON.stringify({ ...event, anonymousId: anonymousId() })).join('\n');
    // A page that is being left can't wait for the answer: the browser carries such a request on by itself.
    const keepalive = document.visibilityState === 'hidden';
    await fetch('/collect', { method: 'POST', body, keepalive });
  } catch {
    waiting = [...events, ...waiting].slice(-MOST_KEPT);
    timer ??= setTimeout(sendEvents, 6 * PAUSE);
  }
}

const refusesCollection = () => localStore.peek('COLLECT_DATA') === false;

/** The server's texts come escaped from their templates: people are to read them here too. */
const readable = (properties: Properties = {}): Properties =>
  Object.fromEntries(
    Object.entries(properties).map(([name, value]) => [
      name,
      typeof value === 'string' ? plainText(value) : value,
    ]),
  );

function withCustomer(properties: Properties | undefined): Properties {
  const number = localStore.peek('MSISDN');
  return {
    tenant_id: settings.tenantId,
    ...(properties && number ? { user_id: number } : {}),
    ...readable(properties),
  };
}

/** Tells what the customer did, unless they refuse that. Never give it what they typed, nor a token or a code. */
export function track(name: string, properties?: Properties, { force = false } = {}): void {
  if (force || !refusesCollection()) add('track', plainText(name), withCustomer(properties));
}

export function trackScreen(name: string, properties: Properties = {}): void {
  if (!refusesCollection()) add('screen', name, withCustomer(properties));
}

/** Tells the developers of a failure that was handled, or of how far something got. */
export function report(type: 'crash' | 'trace', name: string, properties: Properties): void {
  if (!refusesCollection()) add(type, name, properties);
}

/** Starts timing a call to the backend, and returns how to tell its end: never with its query or its bodies. */
export function traceRequest(method: string, { pathname }: URL): (status: number) => void {
  const start = performance.now();
  return (status) => {
    const milliseconds = Math.round(performance.now() - start);
    if (!refusesCollection()) add('trace', `${method} ${pathname}`, { status, milliseconds });
  };
}

let lastTraits: Properties = {};

export function identify(userId: string, traits: Properties = lastTraits): void {
  lastTraits = traits;
  add('identify', userId, traits);
}

/** What follows belongs to nobody: not even to who has refused the collection until now. */
export const resetIdentity = (): void => identify('');

/** For a customer who has just withdrawn their consent. */
export function dropUnsentEvents(): void {
  waiting = [];
}

const reported = new Set<string>();

/** Each uncaught error once, without the texts it quotes: they may come from the customer or the server. */
function reportCrash(error: unknown): void {
  const { message, stack = '' } = error instanceof Error ? error : new Error(String(error));
  const name = message.replace(/".*"/s, '"…"');
  if (refusesCollection() || reported.has(name)) return;
  reported.add(name);
  add('crash', name, { stack: stack.replace(message, () => name).slice(0, 1_000) });
}

const onError = ({ error, message }: ErrorEvent) => reportCrash(error ?? message);
const onRejection = ({ reason }: PromiseRejectionEvent) => reportCrash(reason);
const onVisibility = () => {
  if (document.visibilityState === 'hidden') sendEvents();
};

export function startAnalytics(): void {
  addEventListener('error', onError);
  addEventListener('unhandledrejection', onRejection);
  document.addEventListener('visibilitychange', onVisibility);
}
