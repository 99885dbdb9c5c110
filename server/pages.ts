import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import sirv from 'sirv';

export type Pages = (request: IncomingMessage, response: ServerResponse, next: () => void) => void;

/** The app as it was built. Every address that isn't a file opens the app itself. */
export function builtPages(folder: string): Pages {
  return sirv(folder, {
    single: true,
    brotli: true,
    gzip: true,
    etag: true,
  });
}

/** The app straight from its sources, with hot reload. */
export async function developedPages(server: Server): Promise<Pages> {
  const { createServer } = await import('vite');
  const vite = await createServer({ appType: 'spa', server: { middlewareMode: true, hmr: { server } } });
  return vite.middlewares;
}
