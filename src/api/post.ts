import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, ParseException } from '@/core/failures';
import { type Answer, http, type Request } from '@/core/http-client';
import { clearResponseCache } from '@/core/response-cache';
import { formattedPath, isBlank, plainText } from '@/core/text';
import { session } from './session';

/** Where the backend answers a path that guests may ask too, as long as nobody is signed in. */
export const openToGuests = (path: string) =>
  isBlank(session.token) ? `/public${formattedPath(path)}` : path;

/** An id as one segment of a path. No encoding keeps "." and ".." from naming folders: they name nothing instead. */
export const segment = (id: string) => encodeURIComponent(id).replace(/^\.\.?$/, '_');

export function read<Schema extends z.ZodMiniType>(schema: Schema, body: unknown): Outcome<z.output<Schema>> {
  const value = z.safeDecode(schema, body as z.input<Schema>);
  return value.success ? ok(value.data) : err(new ParseException(value.error));
}

/**
 * Any call to the backend, its answer read by `schema`. An empty answer is a failure, unless the schema takes null: that
 * is for calls where nothing more than a status of success is needed, such as `z.unknown()` or `vitalOr(…, {})`.
 */
export const call = async <Schema extends z.ZodMiniType>(
  schema: Schema,
  { send = http.send, path, ...request }: Request & Pick<Options, 'send'>,
): Promise<Outcome<z.output<Schema>>> =>
  // Page templates write "/" and "&" as character references.
  (await send({ ...request, path: plainText(path) })).andThen(({ body }) =>
    // Kept on the phone, it could never be read: a hot spot's own page is an answer with status 200 too.
    read(schema, body).orTee(clearResponseCache),
  );

/**
 * Headers for what must not happen twice. A browser sends a request again by itself when the connection breaks before
 * the answer comes: by the id, the gateway knows it again.
 */
export const requestId = () => ({ 'x-request-id': crypto.randomUUID() });

type Options = Pick<Request, 'headers'> & {
  /** Guests may ask this too. */
  guests?: boolean;
  /** `sendOnce`, for what is the same request when it is sent again after a lost answer. */
  send?: (request: Request) => Promise<Outcome<Answer>>;
};

/** The call that nearly everything is: `post(UserInf, '/user-info', {})`. */
export const post = <Schema extends z.ZodMiniType>(
  schema: Schema,
  path: string,
  body?: unknown,
  { guests = false, ...options }: Options = {},
) => call(schema, { method: 'POST', path: guests ? openToGuests(path) : path, body, ...options });
