import { lookup } from 'node:dns';
import { Agent, fetch } from 'undici';
import { isLocalHost } from '../../src/core/listed-hosts';
import { trustIn } from '../operator-backend';
import type { Site } from '../second-origin';

/** Asks the site that a request names. It follows no redirect, and the answer comes decompressed. */
export function visitor(authorities?: string): Site {
  const dispatcher = new Agent({
    connect: {
      secureContext: trustIn(authorities),
      timeout: 10_000,
      // As browsers do: not every resolver knows these names.
      lookup: (name, options, found) => lookup(isLocalHost(name) ? 'localhost' : name, options, found),
    },
    headersTimeout: 60_000,
    bodyTimeout: 60_000,
  });
  return ({ url, method, headers, body, signal }) =>
    fetch(url, {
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
}
