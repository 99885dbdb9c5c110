import { err, ok } from 'neverthrow';
import type * as z from 'zod/mini';
import { type AppException, type Outcome, ParseException, RemoteException } from '@/core/failures';
import { asksQuietly } from '@/core/http-client';
import { settings } from '@/core/settings';
import { tvStore } from './store';

export const PLATFORM = 'android';
/** 30 seconds to connect and 30 for the answer. */
const TIMEOUT = 60_000;

type Call = {
  path: string;
  query?: Record<string, string | number | boolean | undefined>;
  /** With one, it is a POST. */
  body?: object;
  /** What a report of its failure begins with. */
  failing: string;
};

/** Failures name the path alone: the query holds the token, and their texts go to reports and analytics. */
async function send<Schema extends z.ZodMiniType>(
  schema: Schema,
  { path, query = {}, body, failing }: Call,
): Promise<Outcome<z.output<Schema>>> {
  const why = (cause: string) => `${failing}: ${path} ${cause}`;
  if (!settings.baseUrlZarozeDi) return err(refusal(why('has no base URL')));
  const url = new URL(settings.baseUrlZarozeDi + path, location.origin);
  for (const [name, value] of Object.entries(query)) {
    if (value !== undefined) url.searchParams.set(name, String(value));
  }
  const response = await fetch(url, {
    ...(body && {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    }),
    redirect: 'error',
    cache: 'no-store',
    signal: AbortSignal.timeout(TIMEOUT),
  }).catch(() => undefined);
  if (!response || response.headers.has('x-gateway-failure')) {
    const details = { httpStatus: -1, rootException: why('gave no answer'), fate: 'turnedAway' } as const;
    // Where the gateway has answered, the phone's own connection works.
    return err(new RemoteException(response ? 'serverUndefined' : 'network', details));
  }
  const json: unknown = await response.json().catch(() => undefined);
  if (!response.ok) {
    const { status } = response;
    const details = { httpStatus: status, responseData: json, rootException: why(`answered ${status}`) };
    return err(new RemoteException('serverUndefined', details));
  }
  const read = schema.safeParse(json);
  if (read.success) return ok(read.data);
  return err(new ParseException(why(`is unreadable at "${read.error.issues[0]?.path.join('.')}"`)));
}

/** Signs in anew where the platform refuses this token, as `quietly` as what was refused. False where that fails. */
export type RenewLogin = (refused: string | undefined, isQuiet: boolean) => Promise<boolean>;
let renewLogin: RenewLogin = async () => false;

export function renewLoginWith(renew: RenewLogin): void {
  renewLogin = renew;
}

/** Sends a request in the customer's name, and again where their login has run out meanwhile. */
async function sendAsCustomer<Value>(
  request: (token: string | undefined) => Promise<Outcome<Value>>,
): Promise<Outcome<Value>> {
  const isQuiet = asksQuietly();
  const token = await tvStore.read('USER_TOKEN');
  const answer = await request(token);
  if (answer.isOk() || statusOf(answer.error) !== 401 || !(await renewLogin(token, isQuiet))) return answer;
  return request(await tvStore.read('USER_TOKEN'));
}

/** The video platform. It knows the customer by a token of its own, and never sees the app's. */
export const platform = {
  send,
  sendAsCustomer,

  /** A GET in the customer's name. */
  get: <Schema extends z.ZodMiniType>(schema: Schema, { query, ...call }: Omit<Call, 'body'>) =>
    sendAsCustomer((token) =>
      send(schema, { ...call, query: { token, platformCodename: PLATFORM, ...query } }),
    ),
};

export const statusOf = (failure: AppException) =>
  failure.type === 'remote' ? failure.httpStatus : undefined;

/** For an answer that came, but is of no use. */
export const refusal = (why: string) => new RemoteException('serverUndefined', { rootException: why });

export const textOf = (failure: AppException) => String(failure.rootException);
