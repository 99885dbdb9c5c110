import { once } from 'node:events';
import { createServer, type IncomingMessage, request, type Server, type ServerResponse } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { Readable } from 'node:stream';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { type Call, type Handler, jsonReply, type Reply } from './backend';
import { createGateway } from './gateway';

const servers: Server[] = [];
afterEach(() => {
  for (const server of servers.splice(0)) server.close().closeAllConnections();
});

/** A gateway whose servers only note their calls, by the setting that names them. */
async function start(options: Partial<Parameters<typeof createGateway>[0]> = {}) {
  const calls: Record<string, Call[]> = {};
  const noting =
    (setting: string): Handler =>
    async (call) => {
      calls[setting] = [...(calls[setting] ?? []), call];
      return jsonReply({});
    };
  const gateway = createGateway({
    configuration: {},
    backend: noting('base_url'),
    findServer: (_, setting) => noting(setting),
    pages: (_, response) => response.end('a page'),
    ...options,
  });
  const server = createServer(gateway).listen(0, '127.0.0.1');
  servers.push(server);
  await once(server, 'listening');
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const post = (path: string, body = '{}', headers = {}) =>
    fetch(address + path, { method: 'POST', body, headers });

  /** Sends the beginning of a body. */
  function begin(start: string, headers = {}) {
    const upload = request(`${address}/api/pay`, { method: 'POST', headers }).on('error', () => {});
    const status = new Promise((resolve) => upload.on('response', (answer) => resolve(answer.statusCode)));
    upload.write(start);
    return { upload, status };
  }
  return { server, gateway, calls, post, begin };
}

const CLAIMED = {
  'x-msisdn': '2250101010101',
  'x-real-ip': '10.1.1.1',
  forwarded: 'for=10.1.1.1',
  'x-forwarded-for': '10.1.1.1, 41.2.2.2, 10.0.0.9',
  'x-tenantId': 'ci',
};

test.each([
  ['a stranger', [], { 'x-forwarded-for': '127.0.0.1' }],
  ['a stranger who names a proxy', ['10.0.0.0/8'], { 'x-forwarded-for': '127.0.0.1' }],
  [
    'the proxies',
    ['127.0.0.1', '10.0.0.0/8'],
    { 'x-forwarded-for': '41.2.2.2', 'x-msisdn': '2250101010101' },
  ],
])('what %s says of the calling line', async (_, trusted_proxies, believed) => {
  const { calls, post } = await start({ configuration: { trusted_proxies, line_headers: ['X-MSISDN'] } });
  await post('/api/dedud/token', '{}', CLAIMED);
  const seen = Object.entries(calls.base_url?.[0]?.headers ?? {}).filter(([name]) =>
    /^x-|forwarded/.test(name),
  );
  expect(Object.fromEntries(seen)).toEqual({ 'x-tenantid': 'ci', ...believed });
});

test('each prefix reaches its own server, and the video platform never gets the token', async () => {
  const { calls, post } = await start();
  const authorization = 'Bearer token';
  await post('/tv/v2/Tile/GetTiles?a=1', '{}', { authorization });
  await post('/mini-services/devoze/qrcode', '{}', { authorization });
  expect((await post('/tv/%252e%252e/admin')).status).toBe(400);
  expect(calls).toMatchObject({
    base_url_zaroze_di: [{ path: '/v2/Tile/GetTiles?a=1' }],
    base_url_devoze: [{ path: '/devoze/qrcode', headers: { authorization } }],
  });
  expect(calls.base_url_zaroze_di?.[0]?.headers).not.toHaveProperty('authorization');
  expect(calls.base_url).toBeUndefined();
});

test.each([
  '//x/api/explicit-identify/verify',
  '/api\\explicit-identify/verify',
  '/api//explicit-identify/verify',
  '/api/explicit-identify\\verify',
  '/api/;x/explicit-identify/verify',
  '/api/./explicit-identify/verify',
  '/api/%65xplicit-identify/verify',
  '/api/explicit-identify%5Cverify',
])('%s, which a proxy that limits sign-in codes may not know, never reaches the backend', async (path) => {
  const { server, calls } = await start();
  const { port } = server.address() as AddressInfo;
  const [answer] = await once(request({ port, path, method: 'POST' }).end('{}'), 'response');
  answer.resume();
  expect(calls).toEqual({});
});

test('an id in a path may hold any character', async () => {
  const { calls, post } = await start();
  const path = `/bills/${encodeURIComponent('a//b;c #1é')}?for=//`;
  await post(`/api${path}`);
  expect(calls.base_url).toMatchObject([{ path }]);
});

test('an answer that breaks off before its first piece becomes another one', async () => {
  const body = new Readable({
    read() {
      this.destroy(new Error('gone'));
    },
  });
  const { post } = await start({ backend: async () => ({ status: 200, body }) });
  expect((await post('/api/bills')).headers.get('x-gateway-failure')).toBe('connection');
});

test('whoever is still sending a refused body gets the answer on a whole connection', async () => {
  const { server } = await start({ bodyLimits: { largest: 10 } });
  const breaks = vi.fn();
  const socket = connect((server.address() as AddressInfo).port).on('error', breaks);
  socket.write('POST /api/photo HTTP/1.1\r\nhost: tavik\r\ncontent-length: 2000000\r\n\r\n');
  expect(String((await once(socket, 'data'))[0])).toMatch(/^HTTP\/1.1 413 /);
  for (const _ of [1, 2]) await new Promise((sent) => socket.write(Buffer.alloc(1_000_000), sent));
  await new Promise((closed) => socket.once('close', closed));
  expect(breaks).not.toHaveBeenCalled();
});

test.each([
  ['a page', 'tavik.example', 200],
  ['a link', 'links.example', 302],
])('%s answers once a body that it has no use for has come whole', async (_, host, status) => {
  const configuration = { base_host_deep_link: 'links.example', deeplink_host: 'tavik.example' };
  const { server } = await start({ configuration });
  const { port } = server.address() as AddressInfo;
  const upload = request({ port, method: 'POST', headers: { host } });
  upload.write('x');
  const [, outgoing] = (await once(server, 'request')) as [IncomingMessage, ServerResponse];
  expect(outgoing.writableEnded).toBe(false);
  const [answer] = await once(upload.end(), 'response');
  expect(answer.resume().statusCode).toBe(status);
});

test('a payment that comes on an open connection while the gateway stops is carried out', async () => {
  const answers: ((reply: Reply) => void)[] = [];
  const { gateway, post } = await start({ backend: () => new Promise((resolve) => answers.push(resolve)) });
  const pay = (id: string) => post('/api/pay', '{}', { 'x-request-id': id });
  const first = pay('1');
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  const stopped = gateway.drain();
  const second = pay('2');
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  for (const answer of answers) answer(jsonReply({}));
  expect([(await first).status, (await second).status]).toEqual([200, 200]);
  await stopped;
});

test('a payment that broke off on its way goes out when it is repeated', async () => {
  const { server, calls, post, begin } = await start();
  const headers = { 'x-request-id': '1' };
  const { upload } = begin('{"amou', headers);
  const [incoming] = (await once(server, 'request')) as [IncomingMessage];
  upload.destroy();
  await new Promise((resolve) => incoming.once('close', resolve));
  expect((await post('/api/pay', '{"amount":"500"}', headers)).status).toBe(200);
  expect(calls.base_url?.map(({ body }) => String(body))).toEqual(['{"amount":"500"}']);
});

test('a photo takes the room of smaller bodies that have stopped on their way', async () => {
  const { server, post, begin } = await start({ bodyLimits: { budget: 20_000 } });
  // On a busy machine time passes between any two steps.
  let time = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => (time += 10));
  onTestFinished(() => clock.mockRestore());
  for (let count = 0; count < 7; count++) {
    begin('x'.repeat(2_000));
    await once(server, 'request');
  }
  expect((await post('/api/photo', 'x'.repeat(15_000))).status).toBe(200);
});

test('when the budget is spent the larger of two silent bodies goes, and its room is free again', async () => {
  const { post, begin } = await start({ bodyLimits: { budget: 20_000 } });
  const large = begin('x'.repeat(12_000));
  const smaller = begin('x'.repeat(9_000));
  expect(await large.status).toBe(429);
  smaller.upload.end();
  expect(await smaller.status).toBe(200);
  for (const _ of [1, 2]) expect((await post('/api/pay', 'x'.repeat(15_000))).status).toBe(200);
});

test('whole uploads that wait for a slow backend leave room for a payment', async () => {
  const waiting = vi.fn<Handler>(() => new Promise(() => {}));
  const { post } = await start({ bodyLimits: { budget: 40_000 }, findServer: () => waiting });
  const upload = () => post('/tv/upload', 'x'.repeat(19_700)).catch(() => {});
  void upload();
  await vi.waitFor(() => expect(waiting).toHaveBeenCalled());
  expect((await upload())?.status).toBe(429);
  expect((await post('/api/pay', '{"amount":"500"}')).status).toBe(200);
});

test.each([
  ['too large', { largest: 10 }, {}, 413],
  ['announced as too large', { largest: 100 }, { 'content-length': '101' }, 413],
  ['silent for too long', { longestSilence: 20 }, {}, 429],
  ['past its deadline', { deadline: -1 }, {}, 429],
])('a body that is %s is refused', async (_, bodyLimits, headers, status) => {
  const { calls, begin } = await start({ bodyLimits });
  expect(await begin('x'.repeat(50), headers).status).toBe(status);
  expect(calls).toEqual({});
});

const lines = (...events: object[]) =>
  events.map((event) => JSON.stringify({ time: 'now', anonymousId: 'a1', ...event })).join('\n');

test('events go to the analytics service with its key, crashes and traces to their own', async () => {
  const { calls, post } = await start({ configuration: { segment_write_key_android: 'key' } });
  const crash = { type: 'crash', name: 'Oops', properties: { stack: 'at' } };
  const body = lines(
    { type: 'track', name: 'Paid', properties: { user_id: '225' } },
    { type: 'screen', name: 'Home ', properties: {} },
    { type: 'identify', name: '225', properties: { tenantId: 'ci' } },
    crash,
  );
  expect((await post('/collect', body, { authorization: 'Bearer token' })).status).toBe(204);

  const [usage] = calls.analytics_batch_url ?? [];
  const common = { anonymousId: 'a1', timestamp: 'now' };
  expect(usage?.headers.authorization).toBe(`Basic ${btoa('key:')}`);
  expect(JSON.parse(String(usage?.body)).batch).toEqual([
    { ...common, type: 'track', event: 'Paid', userId: '225', properties: { user_id: '225' } },
    { ...common, type: 'screen', name: 'Home ', properties: {} },
    { ...common, type: 'identify', userId: '225', traits: { tenantId: 'ci' } },
  ]);
  const [faults] = calls.diagnostics_url ?? [];
  expect(faults?.headers).not.toHaveProperty('authorization');
  expect(JSON.parse(String(faults?.body)).batch).toMatchObject([crash]);

  expect((await post('/collect', '{"type":')).status).toBe(400);
});

test.each(['/collect', '/web-ticket', '/tv-heartbeat'])(
  'a long body for %s isn’t even read',
  async (path) => {
    const { post } = await start({ giveTicket: async () => ({ status: 403 }) });
    expect((await post(path, '['.repeat(65 * 1024))).status).toBe(413);
  },
);

test('events never pile up behind a service that does not answer', async () => {
  const silent = vi.fn<Handler>(() => new Promise(() => {}));
  const { post } = await start({ findServer: () => silent });
  const body = lines({ type: 'track', name: 'x'.repeat(60_000) });
  const statuses = new Set<number>();
  for (let count = 0; count < 80; count++) statuses.add((await post('/collect', body)).status);
  expect([...statuses]).toEqual([204, 503]);
  expect(silent.mock.calls.length).toBeLessThan(60);
  expect((await post('/api/pay')).status).toBe(200);
});
