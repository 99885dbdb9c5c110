import { lookup } from 'node:dns';
import { Agent, fetch } from 'undici';
import { isLocalHost } from '../../src/core/listed-hosts';
import { trustIn } from '../operator-backend';
import type { Site } from '../second-origin';

/** Less than a proxy gives the gateway. */
const LONGEST_VISIT = 50_000;

/** Gives a visit up when `work` takes too long. What it returns may still be on its way: a download, for one. */
export async function inTime<Result>(work: (signal: AbortSignal) => Promise<Result>): Promise<Result> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(new Error('it takes too long')), LONGEST_VISIT);
  try {
    return await work(late.signal);
  } finally {
    clearTimeout(timer);
  }
}

/** Unpacked: a few kilobytes could become gigabytes. */
const LONGEST_ANSWER = 4 * 1024 * 1024;

export async function wholeAnswer({ body }: Response): Promise<Buffer<ArrayBuffer>> {
  const pieces: Uint8Array[] = [];
  let size = 0;
  for await (const piece of body ?? []) {
    size += piece.length;
    if (size > LONGEST_ANSWER) throw new Error('the answer is too long');
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
}

/** Asks the site that a request names. It follows no redirect, and the answer comes decompressed. */
export function visitor(authorities?: string): Site {
  const dispatcher = new Agent({
    connect: {
      secureContext: trustIn(authorities),
      timeout: 10_000,
      // As browsers do: not every resolver knows these names.
      lookup: (name, options, found) => lookup(isLocalHost(name) ? 'localhost' : name, options, found),
    },
    bodyTimeout: 60_000,
  });
  return (request) => {
    const { url, method, headers, body, signal } = request;
    // The signal hears nothing more once the request itself has been collected.
    signal.addEventListener('abort', () => request);
    return fetch(url, {
      method,
      headers: [...headers],
      body: body as never,
      signal,
      duplex: 'half',
      redirect: 'manual',
      dispatcher,
    }).catch((error) => {
      // "fetch failed" says nothing.
      throw error.cause ?? error;
    }) as unknown as Promise<Response>;
  };
}
