import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { mkdir, mkdtemp, rm, symlink, writeFile } from 'node:fs/promises';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import type { Readable } from 'node:stream';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { builtPages } from './pages';

const FILES = ['index.html', 'service-worker.js', 'build/index-a1.js', 'assets/vectors/common/logo.svg'];
/** Of the builds before and after the one that is served. */
const OTHERS = [
  '1/build/index-a0.js',
  '1/before.js',
  '1/assets/vectors/old.svg',
  '3/build/index-a2.js',
  'unfinished/build/a3.js',
];
let builds: string;
let folder: string;
let server: Server;

beforeAll(async () => {
  builds = await mkdtemp(join(tmpdir(), 'pages-'));
  folder = join(builds, '2');
  const write = async (file: string, content: string) => {
    await mkdir(dirname(join(builds, file)), { recursive: true });
    await writeFile(join(builds, file), content);
  };
  for (const file of FILES) await write(`2/${file}`, file);
  const link = join(builds, 'current');
  await symlink('2', link);
  await writeFile(join(folder, 'large.wasm'), Buffer.alloc(32 * 1024 * 1024));
  await writeFile(join(folder, 'gone.js'), '');
  server = createServer(builtPages(builds)).listen(0);
  for (const file of OTHERS) await write(file, file);
  const page =
    '<script type="importmap">{"imports":{}}</script><script type="module" src="/build/index-a2.js"></script>';
  for (const file of ['index.html', 'build/page-a2.html']) await write(`3/${file}`, page);
  await rm(link);
  await symlink('3', link);
});
afterAll(async () => {
  server.close();
  await rm(builds, { recursive: true });
});

const addressOf = (path: string) => `http://localhost:${(server.address() as AddressInfo).port}${path}`;

it.each([
  ['/', 'index.html', 'no-cache'],
  ['/any/page?of=the-app', 'index.html', 'no-cache'],
  ['/service-worker.js', 'service-worker.js', 'no-cache'],
  ['/build/index-a1.js', 'build/index-a1.js', 'public, max-age=31536000, immutable'],
  ['/assets/vectors/common/logo.svg', FILES[3], 'public, max-age=86400, stale-while-revalidate=2592000'],
  ['/build/no-file', 'index.html', 'no-cache'],
  [`/${'a.a'.repeat(50)}!`, '', null],
  ['/build/index-a0.js', OTHERS[0], 'public, max-age=31536000, immutable'],
  ['/build/index-a2.js?x', OTHERS[3], 'public, max-age=31536000, immutable'],
  ['/assets/vectors/old.svg', OTHERS[2], 'public, max-age=86400, stale-while-revalidate=2592000'],
  ['/before.js', '', null],
  ['/build/a3.js', '', null],
  // A page in its place would be run as a script, and kept for a year.
  ['/build/index-b2.js', '', null],
])('%s', async (path, content, caching) => {
  const response = await fetch(addressOf(path));
  expect(response.status).toBe(content ? 200 : 404);
  expect(await response.text()).toBe(content);
  expect(response.headers.get('cache-control')).toBe(caching);
});

it('lets a stored page run its own scripts, also one of another build', async () => {
  const response = await fetch(addressOf('/build/page-a2.html'));
  const hash = createHash('sha256').update('{"imports":{}}').digest('base64');
  expect(response.headers.get('content-security-policy')).toContain(
    `script-src 'self' 'wasm-unsafe-eval' 'sha256-${hash}';`,
  );
});

it.each([
  ['bytes=2-5', 206, 'dex.'],
  ['bytes=5-2', 200, 'index.html'],
  ['bytes=-4', 200, 'index.html'],
])('answers a request for the part %s', async (range, status, content) => {
  const response = await fetch(addressOf('/build/no-file'), { headers: { range } });
  expect([response.status, await response.text()]).toEqual([status, content]);
});

it('closes a file whose reader has left', async () => {
  const opened = new Promise<Readable>((resolve) =>
    server.prependOnceListener('request', (_, response) => response.once('pipe', resolve)),
  );
  const response = await fetch(addressOf('/large.wasm'));
  const closed = once(await opened, 'close');
  await response.body?.cancel();
  await closed;
});

it('outlives a file that a newer build has taken away', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await rm(join(folder, 'gone.js'));
  expect((await fetch(addressOf('/gone.js'))).status).toBe(502);
  expect((await fetch(addressOf('/'))).status).toBe(200);
});
