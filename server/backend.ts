import type { Readable } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import type * as z from 'zod/mini';

// Plain records, not Request and Response: with those the gateway forwarded a fraction of the calls.

/** A request that has come whole. Its path keeps the query; the names of its headers are in lower case. */
export interface Call {
  method: string;
  path: string;
  headers: Record<string, string>;
  body?: Buffer;
}

/** The app names with it, each time anew, what must not happen twice. */
export const REQUEST_ID = 'x-request-id';

/** How the log names a call, with nothing in it that could be a secret. */
export const logged = (method = '', path = '', headers: Record<string, unknown> = {}) =>
  [method, path.split('?')[0], headers[REQUEST_ID]].filter(Boolean).join(' ');

export interface Reply {
  status: number;
  headers?: Record<string, string | string[]>;
  body?: Buffer | Readable;
}

/** Whatever answers calls: a server behind the gateway, or the gateway itself. Null breaks the connection. */
export type Handler = (call: Call) => Promise<Reply | null>;

export const jsonReply = (content: unknown, status = 200): Reply => ({
  status,
  headers: { 'content-type': 'application/json' },
  body: Buffer.from(JSON.stringify(content)),
});

export const wholeBody = async ({ body = Buffer.alloc(0) }: Reply): Promise<Buffer> =>
  Buffer.isBuffer(body) ? body : buffer(body);

/** Nothing for a body that isn't such JSON. */
export function readJson<Schema extends z.ZodMiniType>(schema: Schema, body: Buffer | undefined) {
  try {
    return schema.parse(JSON.parse(String(body)));
  } catch {
    return undefined;
  }
}

const FAILURES = { 'bad-certificate': 526, timeout: 504, connection: 502 };

/** The gateway has no answer of the server to pass on. For a payment, the app reads it as "unknown". */
export const noAnswer = (reason: keyof typeof FAILURES) => ({
  status: FAILURES[reason],
  headers: { 'x-gateway-failure': reason },
});
