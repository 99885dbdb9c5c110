import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { gzipSync } from 'node:zlib';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { wholeBody } from './backend';
import { pictureUpload } from './picture-upload';
import { visitor } from './relay/visit';

const received: { url?: string; headers: IncomingHttpHeaders; body: string }[] = [];
let answer = (response: ServerResponse): unknown => response.writeHead(403).end('{"error":"Expired"}');
const store = createServer(async (request, response) => {
  received.push({ url: request.url, headers: request.headers, body: String(await buffer(request)) });
  answer(response);
});
let port = 0;
beforeAll(async () => {
  await once(store.listen(0, 'localhost'), 'listening');
  port = (store.address() as AddressInfo).port;
});
afterAll(() => store.close().closeAllConnections());

const upload = (to: string) => {
  const configuration = {
    base_url_devoze: `http://engine.localhost:${port}/base`,
    upload_origins: ['https://store.example', 'http://photos.localhost:*', 'http://*.listed.localhost:*'],
  };
  const headers = { authorization: 'Bearer t', 'content-type': 'image/jpeg', deviceuuid: 'd' };
  const path = `/picture?${new URLSearchParams({ to })}`;
  return pictureUpload(
    configuration,
    visitor(),
  )({ method: 'POST', path, headers, body: Buffer.from('JPEG') });
};

test.each([
  ['photos', undefined],
  ['engine', 'Bearer t'],
])('%s gets the picture in one piece, with the token %s, and its answer comes back', async (name, token) => {
  const reply = await upload(`http://${name}.localhost:${port}/a%2Fb?signature=x%2By`);
  expect([reply?.status, String(reply && (await wholeBody(reply)))]).toEqual([403, '{"error":"Expired"}']);
  const { url, headers, body } = received.pop() ?? {};
  expect([url, body]).toEqual(['/a%2Fb?signature=x%2By', 'JPEG']);
  expect(headers).toMatchObject({ 'content-length': '4', 'content-type': 'image/jpeg' });
  expect([headers?.authorization, headers?.deviceuuid]).toEqual([token, undefined]);
});

test.each([
  'http://store.example/',
  'https://store.example.thief.example/',
  'http://thief.localhost/',
  '/a',
  '',
])('nothing goes to %j', async (to) => {
  expect((await upload(to))?.status).toBe(403);
  expect(received).toEqual([]);
});

test('the log says which store failed and why, and not the signature', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  store.once('connection', (socket) => socket.destroy());
  expect((await upload(`http://photos.localhost:${port}/a?signature=x`))?.status).toBe(502);
  const start = `http://photos.localhost:${port} gave no answer to POST /a:`;
  expect(log.mock.calls).toEqual([[start, expect.stringMatching(/ECONNRESET|closed/)]]);
});

test('an answer that unpacks to more than any store has to say is given up', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const packed = gzipSync(Buffer.alloc(5 * 1024 * 1024));
  answer = (response) => response.writeHead(200, { 'content-encoding': 'gzip' }).end(packed);
  expect((await upload(`http://photos.localhost:${port}/a`))?.status).toBe(502);
});

test('so is one that comes a byte at a time', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const begun = new Promise((resolve) => {
    answer = (response) => response.write('{', resolve);
  });
  const reply = upload(`http://photos.localhost:${port}/a`);
  await begun;
  // What only the deadline would still need may be collected before it.
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
  await vi.advanceTimersByTimeAsync(59_000);
  expect((await reply)?.status).toBe(502);
});
