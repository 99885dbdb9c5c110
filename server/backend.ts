import type { ServerResponse } from 'node:http';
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

/** Whatever answers calls: a server behind the gateway, or the gateway itself. With null the sandbox breaks the connection. */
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

const LOST_ANSWER = `HTTP/1.1 502 Bad Gateway
x-gateway-failure: connection
content-length: 0
connection: close

`.replaceAll('\n', '\r\n');

/**
 * Ends an answer whose body has failed. To a proxy a connection that breaks without any answer is a broken gateway, which
 * gets nobody for a while: before the body's first piece nothing has been sent, and another answer still can be.
 */
export function breakOff(body: Readable, { socket, req }: ServerResponse): void {
  if (!body.readableDidRead) socket?.write(LOST_ANSWER);
  req.socket.destroySoon();
}

export function sendReply({ status, headers, body }: Reply, outgoing: ServerResponse): void {
  outgoing.writeHead(status, headers);
  if (!body || Buffer.isBuffer(body)) return void outgoing.end(body);
  // Not `pipeline`, which costs as much as all the rest of a small call.
  body.on('error', () => breakOff(body, outgoing));
  if (outgoing.destroyed) body.destroy();
  else body.pipe(outgoing.once('close', () => body.readableEnded || body.destroy()));
}
