import type { Result } from 'neverthrow';

/** What the server said of its refusal. A `businessCode` ("BR_200_200-191") stands for a text of the app. */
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

/** A server call that failed. `httpStatus` is -1 when no answer came. */
export class RemoteException {
  readonly type = 'remote';
  readonly httpStatus?: number;
  readonly serverError?: ServerError;
  readonly rootException?: unknown;
  readonly responseData?: unknown;
  /** The answer's header of that name: some refusals give their reason there. */
  readonly errorMessages?: string;

  constructor(
    readonly kind: RemoteExceptionKind,
    details: Partial<
      Pick<RemoteException, 'httpStatus' | 'serverError' | 'rootException' | 'responseData' | 'errorMessages'>
    > = {},
  ) {
    Object.assign(this, details);
  }
}

/** The local store, or an item expected in it, failed. */
export class CacheException {
  readonly type = 'cache';
  constructor(
    readonly kind: 'notFound' | 'fail',
    readonly rootException?: unknown,
  ) {}
}

/** A value from the server could not be read. */
export class ParseException {
  readonly type = 'parse';
  readonly kind = 'invalidSourceFormat';
  constructor(readonly rootException?: unknown) {}
}

export type AppException = RemoteException | CacheException | ParseException;

/** How everything that can fail ends: with its value, or with a failure to show. */
export type Outcome<Value> = Result<Value, AppException>;
