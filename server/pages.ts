import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, realpathSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import type { Readable } from 'node:stream';
import sirv from 'sirv';
import { breakOff } from './backend';

export type Pages = (request: IncomingMessage, response: ServerResponse) => void;

const POLICY = {
  'default-src': "'self'",
  'connect-src': "'self' data: blob:",
  // The code scanner and the document viewer run WebAssembly.
  'script-src': "'self' 'wasm-unsafe-eval'",
  'style-src': "'self' 'unsafe-inline'",
  'img-src': "'self' data: blob: https:",
  'media-src': "'self' data: blob: https:",
  'font-src': "'self' data:",
  'worker-src': "'self' blob:",
  // The second origin has no certificate on a developer's machine.
  'frame-src': "'self' https: http://*.localhost:*",
  'frame-ancestors': "'none'",
  'object-src': "'none'",
  'base-uri': "'none'",
  'form-action': "'self'",
};

const policyText = (policy: Record<string, string>) =>
  Object.entries(policy)
    .map(([directive, sources]) => `${directive} ${sources}`)
    .join('; ');

/** The app itself reaches only the origins that are listed: for streams and licences, and the map. */
const pagePolicy = (origins: string[], scripts: string[]) =>
  policyText({
    ...POLICY,
    'connect-src': [POLICY['connect-src'], ...origins].join(' '),
    'script-src': [POLICY['script-src'], ...scripts].join(' '),
  });

/** The hashes of the scripts that stand in the build's page itself: one says where each of its files is. */
function scriptsInPage(folder: string): string[] {
  let page = '';
  try {
    page = readFileSync(join(folder, 'index.html'), 'utf8');
  } catch {
    // An old build is just being removed.
  }
  const scripts = [...page.matchAll(/<script(?![^>]* src=)[^>]*>(.*?)<\/script>/gs)];
  return scripts.map(([, script = '']) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`);
}

const HEADERS = {
  // A page in a frame gets the first three only where that frame allows them.
  'permissions-policy':
    'camera=*, geolocation=*, microphone=*, encrypted-media=(self), payment=(), usb=(), serial=()',
  'cross-origin-opener-policy': 'same-origin-allow-popups',
  'x-content-type-options': 'nosniff',
};

/** The service worker fetches the pictures that it keeps, from wherever they are. */
const WORKER_POLICY = policyText({ ...POLICY, 'connect-src': "'self' https:" });

const DAY = 24 * 60 * 60;

function cachingOf(path: string): string {
  if (path.startsWith('/build/')) return `public, max-age=${365 * DAY}, immutable`;
  if (path.startsWith('/assets/')) return `public, max-age=${DAY}, stale-while-revalidate=${30 * DAY}`;
  return 'no-cache';
}

/**
 * The app in the folder to which the link "current" in `builds` leads now: a newer build waits for a restart. Every
 * address that is no file opens the app itself.
 */
export function builtPages(builds: string, origins: string[] = []): Pages {
  const filesIn = (folder: string, dev = false) => {
    const policy = pagePolicy(origins, scriptsInPage(folder));
    // Not its option `single`: the pattern with which that tells files from pages takes hours over a name of many dots.
    return sirv(folder, {
      dev,
      brotli: true,
      gzip: true,
      etag: true,
      setHeaders(response, path) {
        for (const [name, value] of Object.entries(HEADERS)) response.setHeader(name, value);
        response.setHeader('cache-control', cachingOf(path));
        response.setHeader('content-security-policy', path === '/service-worker.js' ? WORKER_POLICY : policy);
      },
    });
  };
  const files = filesIn(realpathSync(join(builds, 'current')));

  /** A page that is older than a release, or comes from a gateway that has the next one already, needs its own scripts. */
  function filesOfOtherBuild(path: string) {
    if (!/^\/(build|assets)(\/[\w-][\w.-]*)+$/.test(path)) return undefined;
    const build = readdirSync(builds).findLast(
      (name) => /^\d/.test(name) && existsSync(join(builds, name, path)),
    );
    return build && filesIn(join(builds, build), true);
  }

  return (request, response) => {
    // The library fails on any other kind, and whoever asks for a part may be given the whole.
    const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
    if (!first || (last && Number(first) > Number(last))) delete request.headers.range;
    response.once('pipe', (file) => watchFile(file, response));
    files(request, response, () => {
      const [path = ''] = (request.url ?? '').split('?');
      if (extname(path) || path.startsWith('/.well-known')) {
        const notFound = () => void response.writeHead(404).end();
        return (filesOfOtherBuild(path) || notFound)(request, response, notFound);
      }
      request.url = '/';
      files(request, response);
    });
  };
}

/** Left alone, a file stays open for good when its reader leaves, and one that can't be read ends the process. */
function watchFile(file: Readable, response: ServerResponse): void {
  const { socket } = response.req;
  const close = () => file.destroy();
  socket.once('close', close);
  file.once('close', () => socket.off('close', close));
  file.once('error', (error) => {
    console.error(error.message);
    breakOff(file, response);
  });
}

/** Frees an address that a built app has been kept for, which would go on answering there. */
const LEAVING_WORKER = `
addEventListener('install', () => skipWaiting());
addEventListener('activate', async () => {
  await registration.unregister();
  for (const page of await clients.matchAll({ type: 'window' })) page.navigate(page.url);
});
`;

/** The app straight from its sources, with hot reload. */
export async function developedPages(server: Server, origins: string[] = []): Promise<Pages> {
  const { createServer } = await import('vite');
  const vite = await createServer({ server: { middlewareMode: true, hmr: { server } } });
  // Hot reload puts a script into the page itself.
  const policy = pagePolicy(origins, ["'unsafe-inline'"]);
  return (request, response) => {
    for (const [name, value] of Object.entries(HEADERS)) response.setHeader(name, value);
    response.setHeader('content-security-policy', policy);
    if (request.url?.startsWith('/service-worker.js')) {
      response.setHeader('content-type', 'text/javascript').end(LEAVING_WORKER);
    } else vite.middlewares(request, response);
  };
}
