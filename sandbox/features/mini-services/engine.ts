/*
 * Plays the server that runs mini-services, each a chain of steps in which answering one gives the
 * next. A service is registered under a reference; the app then posts to `root` to start it, to
 * `next` to answer, or to an earlier step's uuid to go back. Sessions are kept per customer and
 * per service, and hold the steps shown so far. `show` is the way out of all three paths: it
 * records the step and renews the session's expiry. Failures thrown with `fail` become the
 * engine's coded errors.
 */
import { randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import { isMap } from '@/core/parse-json';
import type { OpenServiceDto } from '@/features/mini-services/service-by-qr-code';
import { control } from '../../kit/controls';
import { endpoint, type Json, refuse, type SignedIn, slice } from '../../kit/kit';
import { otherServer } from '../../kit/other-servers';
import { findOrAddCustomer } from '../../operator/customers';
import { customerOf } from '../../operator/sessions';

/** One run of a service. The operator's own functions take it for a call. */
export interface Run extends SignedIn {
  /** Services speak French and English. */
  t(fr: string, en: string): string;
  /**
   * An empty object when the request has no input, so services can read fields from it without a
   * check.
   */
  input: Json;
}

/**
 * What `answer` closes over is the memory of the run: earlier choices live there and not in the
 * session's own fields.
 */
export interface Step {
  scene: Json & { type: string };
  /** False once something has been done that can't be undone. */
  previousAllowed?: boolean;
  /** Gives the step that follows. Without it, answering ends the run. */
  answer?(form: Json): Step;
}

interface Service {
  start(run: Run): Step;
  /** Those with a QR code of their own are addressed by id and version. */
  published?: { id: string; name: string };
}

/**
 * Keyed by reference, so registering the same one again replaces the service.
 */
const services = new Map<string, Service>();
const VERSION = { major: 1, minor: 2, patch: 0 };

export const service = (reference: string, start: Service['start'], published?: Service['published']) =>
  void services.set(reference, { start, published });

const ERRORS = {
  noSession: [6, 'Not in an active session'],
  timeout: [7, 'The session has timed out'],
  noService: [8, 'The service is not defined'],
  noAccess: [9, 'The customer has no access to this service'],
  language: [15, 'The service does not speak this language'],
  previous: [19, 'Going back is not allowed'],
  ended: [25, 'The service has ended'],
  unreadable: [26, 'Unable to read the body'],
  input: [37, 'The input data is invalid'],
  form: [44, 'The form is invalid'],
} as const;

/**
 * A class of its own lets the handler tell a refusal from a programming error, which it throws
 * again.
 */
class EngineError extends Error {
  constructor(readonly reason: keyof typeof ERRORS) {
    super(reason);
  }
}

/** Refuses the step as the engine does. */
export function fail(reason: keyof typeof ERRORS): never {
  throw new EngineError(reason);
}

/**
 * Counted from the last step shown, not from the start of the run.
 */
const LIFETIME = 15 * 60_000;

type Shown = Step & { uuid: string };
/** Only its last step can be answered. */
type Session = { steps: Shown[]; expires: number };

const engineState = slice(() => ({ sessions: new Map<Service, Session>(), received: [] as Json[] }));

/** The bodies that the engine has got from a customer. */
control('/sandbox/mini-services', ({ msisdn }) => ({
  received: engineState(findOrAddCustomer(String(msisdn))).received,
}));

function show(session: Session, step: Step | Shown): Json {
  // The spread comes last, so a step that was shown before keeps its uuid and a new one gets a
  // fresh uuid.
  const shown = { uuid: randomUUID(), ...step };
  session.steps.push(shown);
  session.expires = Date.now() + LIFETIME;
  const { uuid, previousAllowed = true, scene, answer } = shown;
  return { uuid, previous_allowed: previousAllowed, scene: { ...scene, next: answer ? 'continue' : 'end' } };
}

function root(service: Service, given: Pick<Run, 'customer' | 'headers' | 'body'>): Json {
  const { customer, body } = given;
  if (body.language !== 'fra' && body.language !== 'eng') fail('language');
  const language = body.language === 'fra' ? 'fr' : 'en';
  // Runs before the session is stored: if the service refuses its input, an earlier session of the
  // same service stays as it was.
  const first = service.start({
    ...given,
    path: '',
    rest: '',
    query: new URLSearchParams(),
    language,
    say: (texts) => texts[language],
    t: (fr, en) => ({ fr, en })[language],
    input: Object(body.input),
  });
  const session = { steps: [], expires: 0 };
  engineState(customer).sessions.set(service, session);
  return show(session, first);
}

function next(session: Session, { id, form }: Json): Json {
  const step = session.steps.at(-1);
  // An answer to any step but the last is refused, so a repeated request can't run an `answer`
  // twice.
  if (!step || step.uuid !== id) fail('noSession');
  if (!isMap(form)) fail('form');
  // If `answer` throws, nothing has been pushed and the same step can be answered again.
  return show(session, step.answer?.(form) ?? fail('ended'));
}

function back(session: Session, uuid: string): Json {
  // With a single step in the session, `previous` is that step and `current` is undefined, so
  // going back is refused below.
  const [previous, current] = session.steps.slice(-2);
  // Its answer was lost, and the app asks again.
  if (session.steps.at(-1)?.uuid === uuid) return show(session, session.steps.pop() as Shown);
  if (previous?.uuid !== uuid || !current || current.previousAllowed === false) fail('previous');
  // Both go because `show` pushes the earlier one again: A, B, C with a return to B becomes A, B.
  session.steps.length -= 2;
  return show(session, previous);
}

/**
 * Matches `reference/loan/steps/root` as well as `some-id/versions/1.2.0/steps/next`; the groups
 * of the form that isn't used stay undefined.
 */
const STEP =
  /^\/devoze\/app\/bm\/v9\/services\/(?:reference\/([^/]*)|([^/]+)\/versions\/([\d.]+))\/steps\/([^/]+)$/;

otherServer('/mini-services', async (request) => {
  const { headers, method, url } = request;
  const [, reference, id, version, step] = STEP.exec(new URL(url).pathname) ?? [];
  if (!step || method !== 'POST') return Response.json({ message: 'Not found' }, { status: 404 });
  const customer = customerOf(headers.get('authorization')?.replace(/^Bearer /, '') ?? '');
  if (!customer || !headers.has('x_vororerozo_client'))
    return Response.json({ message: 'Unauthorized' }, { status: 401 });
  const { sessions, received } = engineState(customer);
  try {
    const body: unknown = await request.json().catch(() => undefined);
    if (!isMap(body)) fail('unreadable');
    // Recorded before the service is looked up, so a readable body that is then refused is listed
    // too.
    received.push(body);
    const isAsked = ({ published }: Service) =>
      published?.id === id && version === Object.values(VERSION).join('.');
    const found = id ? [...services.values()].find(isAsked) : services.get(reference ?? '');
    if (!found) fail('noService');
    if (step === 'root') return Response.json(root(found, { customer, headers, body }));
    const session = sessions.get(found) ?? fail('noSession');
    if (session.expires < Date.now()) fail('timeout');
    // Any step name other than `root` and `next` is taken as the uuid to go back to.
    return Response.json(step === 'next' ? next(session, body) : back(session, step));
  } catch (error) {
    if (!(error instanceof EngineError)) throw error;
    const [code, message] = ERRORS[error.reason];
    return Response.json({ error: { message, code } }, { status: 442 });
  }
});

endpoint('/devoze/qrcode', ({ body }): z.input<typeof OpenServiceDto> => {
  const reference = String(body.qrcode);
  const { published } = services.get(reference) ?? refuse(404, 404);
  // Without an id of its own, a service is opened by its reference alone.
  if (!published) return { reference };
  return { uuid: published.id, name: published.name, version: VERSION, reference, qrCode: { id: reference } };
});
