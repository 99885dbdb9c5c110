import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { builtPages } from './pages';

const FILES = ['index.html', 'service-worker.js', 'build/index-a1.js', 'assets/vectors/common/logo.svg'];
let folder: string;
let server: Server;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'pages-'));
  for (const file of FILES) {
    await mkdir(dirname(join(folder, file)), { recursive: true });
    await writeFile(join(folder, file), file);
  }
  server = createServer(builtPages(folder)).listen(0);
});
afterAll(async () => {
  server.close();
  await rm(folder, { recursive: true });
});

it.each([
  ['/', 'index.html', 'no-cache'],
  ['/any/page?of=the-app', 'index.html', 'no-cache'],
  ['/service-worker.js', 'service-worker.js', 'no-cache'],
  ['/build/index-a1.js', 'build/index-a1.js', 'public, max-age=31536000, immutable'],
  ['/assets/vectors/common/logo.svg', FILES[3], 'public, max-age=86400, stale-while-revalidate=2592000'],
  // A page in its place would be run as a script, and kept for a year.
  ['/build/index-b2.js', '', null],
])('%s', async (path, content, caching) => {
  const response = await fetch(`http://localhost:${(server.address() as AddressInfo).port}${path}`);
  expect(response.status).toBe(content ? 200 : 404);
  expect(await response.text()).toBe(content);
  expect(response.headers.get('cache-control')).toBe(caching);
});
