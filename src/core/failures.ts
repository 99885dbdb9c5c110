import type { Result } from 'neverthrow';

/** What the server said of its refusal. A `businessCode` ("BR_200_200-191") may stand for a text of the app. */
export type ServerError = { message?: string; code?: number; businessCode?: string };

export type RemoteExceptionKind =
  | 'network'
  | 'serverDefined'
  | 'serverUndefined'
  | 'unAuthenticated'
  | 'timeout'
  | 'cancellation'
  | 'unknown'
  | 'badCertificate';

/**
 * What became of a request that has failed:
 *
 * |              | was it carried out? | the same again   | such as                                                |
 * | ------------ | ------------------- | ---------------- | ------------------------------------------------------ |
 * | "refused"    | no                  | is refused again | a status from 400 to 499, or a code of the operator    |
 * | "turnedAway" | no                  | may succeed      | no network, no session, asked too often                |
 * | "unknown"    | perhaps             | may happen twice | no answer, none that can be read, a server's breakdown |
 */
export type Fate = 'refused' | 'turnedAway' | 'unknown';

/**
 * Servers in between write codes and messages too: only "BR_…" shows that the operator itself has refused. Even so, 502
 * and 504 tell of an answer that was lost behind it.
 */
function fateOf(kind: RemoteExceptionKind, { httpStatus = -1, serverError }: Details): Fate {
  if (httpStatus === 502 || httpStatus === 504) return 'unknown';
  if (serverError?.businessCode?.startsWith('BR_')) return 'refused';
  if (['network', 'unAuthenticated', 'badCertificate'].includes(kind) || httpStatus === 429)
    return 'turnedAway';
  return httpStatus >= 400 && httpStatus < 500 && httpStatus !== 408 ? 'refused' : 'unknown';
}

type Details = Partial<
  Pick<
    RemoteException,
    'httpStatus' | 'serverError' | 'rootException' | 'responseData' | 'errorMessages' | 'isGuest' | 'fate'
  >
>;

/** A server call that failed. `httpStatus` is -1 when no answer came. */
export class RemoteException {
  readonly type = 'remote';
  readonly fate: Fate;
  readonly httpStatus?: number;
  readonly serverError?: ServerError;
  readonly rootException?: unknown;
  readonly responseData?: unknown;
  /** The answer's header of that name: some refusals give their reason there. */
  readonly errorMessages?: string;
  /** Who asked wasn't signed in: no session has ended. */
  readonly isGuest?: boolean;

  /** Whoever knows its server better than by status and code says what became of the request. */
  constructor(
    readonly kind: RemoteExceptionKind,
    { fate, ...details }: Details = {},
  ) {
    this.fate = fate ?? fateOf(kind, details);
    Object.assign(this, details);
  }
}

/** The local store, or an item expected in it, failed. */
export class CacheException {
  readonly type = 'cache';
  readonly fate = 'turnedAway';
  constructor(
    readonly kind: 'notFound' | 'fail',
    readonly rootException?: unknown,
  ) {}
}

/** A value from the server could not be read. */
export class ParseException {
  readonly type = 'parse';
  readonly fate = 'unknown';
  readonly kind = 'invalidSourceFormat';
  constructor(readonly rootException?: unknown) {}
}

export type AppException = RemoteException | CacheException | ParseException;

/** How everything that can fail ends: with its value, or with a failure to show. */
export type Outcome<Value> = Result<Value, AppException>;
