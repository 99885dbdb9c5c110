import 'fake-indexeddb/auto';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { http, quietly } from './http-client';
import { localStore } from './local-store';
import { loggedRequests } from './request-log';
import { clearResponseCache } from './response-cache';
import { applyConfiguration } from './settings';

type Received = IncomingMessage & { body: string };
let respond: (request: Received, response: ServerResponse) => void;
let received: Received[] = [];

const server = createServer(async (request, response) => {
  let body = '';
  for await (const part of request) body += part;
  const whole = Object.assign(request, { body });
  received.push(whole);
  respond(whole, response);
});

const answer =
  (status: number, body?: unknown, headers = {}) =>
  (_: Received, response: ServerResponse) =>
    response
      .writeHead(status, { 'content-type': 'application/json', ...headers })
      .end(typeof body === 'string' ? body : JSON.stringify(body));

const post = (path: string, body: unknown = {}, headers = {}) =>
  http.send({ method: 'POST', path, body, headers });
const configuration = { base_url: 'https://backend.example/v1', tenantId: 'CI', enable_general_log: false };
const portOf = (one: typeof server) => (one.address() as AddressInfo).port;

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  vi.stubGlobal('location', new URL(`http://127.0.0.1:${portOf(server)}`));
  vi.stubGlobal('navigator', { language: 'fr-CI' });
});
afterAll(() => server.close());
beforeEach(async () => {
  applyConfiguration(configuration);
  await localStore.write('SELLER_TOKEN_KEY', 'token-of-awa');
  received = [];
  respond = answer(200, { ok: true });
});

test('the token goes to the backend alone, and never with the sign-in calls', async () => {
  const elsewhere = createServer((request, response) => {
    received.push(Object.assign(request, { body: '' }));
    response.end();
  });
  await new Promise<void>((resolve) => elsewhere.listen(0, '127.0.0.1', resolve));
  const other = `http://127.0.0.1:${portOf(elsewhere)}`;

  expect((await post('/wallet/verify'))._unsafeUnwrap()).toEqual({ status: 200, body: { ok: true } });
  await post('/explicit-identify/token');
  await post(`${location.origin}/push/inbox`);
  await post(`${other}/api/pay`);
  await post(`/${other}/api/pay`);
  respond = (_, response) => response.writeHead(307, { location: `${other}/api/pay` }).end();
  await post('/moved');
  elsewhere.close();

  expect(received.map(({ url, headers }) => [url, headers.authorization, headers['x-tenantid']])).toEqual([
    ['/api/wallet/verify', 'Bearer token-of-awa', 'CI'],
    ['/api/explicit-identify/token', undefined, 'CI'],
    ['/push/inbox', undefined, 'CI'],
    ['/api/pay', undefined, undefined],
    [`/api/${other.replace('//', '/')}/api/pay`, 'Bearer token-of-awa', 'CI'],
    ['/api/moved', 'Bearer token-of-awa', 'CI'],
  ]);
});

test.each([
  ['https://backend.example/v1/bills/7?as=pdf', '/api/bills/7?as=pdf'],
  ['HTTPS://Backend.example:443/v1/command', '/api/command'],
  ['https://backend.example/v1//bills//7?for=//', '/api/bills/7?for=//'],
  ['/api/command', '/api/api/command'],
])('%s reaches the backend at the gateway’s %s', async (path, url) => {
  await post(path);
  expect(received).toMatchObject([{ url, headers: { authorization: 'Bearer token-of-awa' } }]);
});

test.each([
  'https://backend.example/v1.evil.example/bill',
  'https://backend.example/v1/../admin',
  'https://backend.example@evil.example/v1/bill',
])('%s is not the backend’s, and gets no token', async (path) => {
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({}));
  await post(path);
  expect(new Headers(fetched.mock.lastCall?.[1]?.headers).has('authorization')).toBe(false);
  fetched.mockRestore();
});

test.each(['GET', 'POST'] as const)('a %s without a body has the JSON content type too', async (method) => {
  await http.send({ method, path: '/wallet/verify' });
  expect(received).toMatchObject([{ body: '', headers: { 'content-type': 'application/json' } }]);
});

test('the language is the customer’s, unless the request brings its own', async () => {
  await post('/a');
  await localStore.write('SELLER_LANGUAGE__KEY', 'ar');
  await post('/a');
  await post('/a', {}, { 'x-lang-mobile': 'en' });
  expect(received.map(({ headers }) => [headers['x-lang-mobile'], headers['x-lang']])).toEqual([
    ['fr', 'fr'],
    ['ar', 'ar'],
    ['en', undefined],
  ]);
});

const gateway = (failure: string) => ({ 'x-gateway-failure': failure });
test.each<[string, string, (request: Received, response: ServerResponse) => void, object]>([
  [
    'a refusal with a business code',
    '/a',
    answer(400, { code: 'BR_100_400', message: 'x' }),
    {
      kind: 'serverDefined',
      httpStatus: 400,
      serverError: { businessCode: 'BR_100_400', message: 'x' },
    },
  ],
  [
    'a refusal in JSON that calls itself plain text',
    '/a',
    answer(400, { code: 'BR_100_400' }, { 'content-type': 'text/plain' }),
    { serverError: { businessCode: 'BR_100_400' } },
  ],
  ['a page of HTML', '/a', answer(500, '<h1>'), { kind: 'serverDefined', httpStatus: 500 }],
  [
    'a wrong sign-in code',
    '/explicit-identify/verify',
    answer(401, { message: 'no' }),
    { kind: 'serverUndefined', httpStatus: 401, serverError: { message: 'no' } },
  ],
  ['a broken connection', '/a', (_, response) => response.destroy(), { kind: 'timeout', httpStatus: -1 }],
  ['no backend', '/a', answer(502, {}, gateway('connection')), { kind: 'serverUndefined', fate: 'unknown' }],
  ['a slow backend', '/a', answer(504, {}, gateway('timeout')), { kind: 'serverUndefined', httpStatus: -1 }],
  ['a false backend', '/a', answer(526, {}, gateway('bad-certificate')), { kind: 'badCertificate' }],
  ['a 502 of the backend itself', '/a', answer(502, {}), { kind: 'serverDefined', httpStatus: 502 }],
  ['an address that is none', 'http://[', answer(200), { kind: 'unknown' }],
])('%s is a failure that says so', async (_, path, response, failure) => {
  respond = response;
  expect((await post(path))._unsafeUnwrapErr()).toMatchObject(failure);
});

test('a file may take its time to arrive, but not for ever, and a small answer none', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  let file: ReadableStreamDefaultController<Uint8Array> | undefined;
  let headers = {};
  const fetching = vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, { signal } = {}) => {
    const body = new ReadableStream({
      start(controller) {
        file = controller;
      },
    });
    signal?.addEventListener('abort', () => file?.error(signal.reason));
    return new Response(body, { headers });
  });
  const send = async (...parts: string[]) => {
    for (const part of parts) {
      await vi.advanceTimersByTimeAsync(39_000);
      file?.enqueue(new TextEncoder().encode(part));
    }
  };
  const whole = post('/bill.pdf');
  await send('"Fac', 'ture 1', '2"');
  file?.close();
  expect((await whole)._unsafeUnwrap().body).toBe('Facture 12');

  for (const [size, seconds] of [
    ['1000', 41],
    ['10000000', 5 * 60],
    [undefined, 3 * 60],
  ] as const) {
    headers = size ? { 'content-length': size } : {};
    const broken = post('/bill.pdf');
    await send('"Fac');
    await vi.advanceTimersByTimeAsync((seconds - 39) * 1000);
    expect((await broken)._unsafeUnwrapErr()).toMatchObject({ kind: 'timeout' });
  }
  fetching.mockRestore();
  vi.useRealTimers();
});

test('photos may take minutes to go out, but not stand still', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // What `fetch` doesn't tell, only the browser's older way does.
  class Sending {
    static HEADERS_RECEIVED = 2;
    upload: { onprogress?(event: { loaded: number }): void } = {};
    onloadend?(): void;
    status = 0;
    responseURL = '';
    response = new ArrayBuffer();
    open(_: string, address: URL) {
      this.responseURL = address.href;
    }
    setRequestHeader() {}
    getAllResponseHeaders = () => 'content-type: text/plain\r\nerrormessages: Too dark\r\n';
    send() {
      sending = this;
    }
    abort = () => this.onloadend?.();
  }
  let sending: Sending | undefined;
  vi.stubGlobal('XMLHttpRequest', Sending);
  const photos = 'a'.repeat(900_000);
  const goOut = async () => {
    for (let loaded = 0; loaded < photos.length; loaded += 70_000) {
      await vi.advanceTimersByTimeAsync(35_000);
      sending?.upload.onprogress?.({ loaded });
    }
  };

  const refused = post('/photos', photos);
  await goOut();
  if (sending) sending.status = 412;
  sending?.onloadend?.();
  expect((await refused)._unsafeUnwrapErr()).toMatchObject({ httpStatus: 412, errorMessages: 'Too dark' });

  const stuck = post('/photos', photos);
  await goOut();
  await vi.advanceTimersByTimeAsync(140_000);
  expect((await stuck)._unsafeUnwrapErr()).toMatchObject({ kind: 'timeout', fate: 'unknown' });
  vi.useRealTimers();
});

test('a session ends once, and nothing of it reaches the next customer', async () => {
  const ended = vi.fn(() => void localStore.remove('SELLER_TOKEN_KEY'));
  const forget = http.onSignedOut(ended);
  respond = answer(401, {});
  const refused = await Promise.all([post('/a'), post('/b')]);
  expect(ended).toHaveBeenCalledTimes(1);
  // Neither was carried out.
  for (const each of refused) expect(each._unsafeUnwrapErr()).toMatchObject({ fate: 'turnedAway' });

  await localStore.write('SELLER_TOKEN_KEY', 'second-token-of-awa');
  for (const late of [answer(401, {}), answer(200, { balance: 125_000 })]) {
    respond = async (request, response) => {
      await localStore.write('SELLER_TOKEN_KEY', 'token-of-yasmine');
      late(request, response);
    };
    await localStore.write('SELLER_TOKEN_KEY', 'second-token-of-awa');
    expect((await post('/late'))._unsafeUnwrapErr()).toMatchObject({ kind: 'cancellation' });
  }
  expect(ended).toHaveBeenCalledTimes(1);
  expect(localStore.peek('SELLER_TOKEN_KEY')).toBe('token-of-yasmine');

  await localStore.remove('SELLER_TOKEN_KEY');
  respond = async (request, response) => {
    await localStore.write('SELLER_TOKEN_KEY', 'token-of-yasmine');
    answer(401, {})(request, response);
  };
  await post('/asked-as-guest');
  expect(ended).toHaveBeenCalledTimes(1);
  forget();
});

test('the log for testers shows no code, token or key, and keeps the last 500 requests', async () => {
  applyConfiguration({ ...configuration, enable_general_log: true });
  vi.spyOn(console, 'debug').mockImplementation(() => {});
  respond = answer(200, {
    access_token: 'S1',
    key: 'S2',
    accessLink: 'S3',
    nested: [{ specificToken: 'S4' }],
  });
  await post('/command?token=S11&id=7', {
    secret: 'S5',
    position: ['S6'],
    em: 'S7',
    emHasSpecific: 'S8',
    activationCode: 'S9',
    code: 'S10',
    amount: 500,
  });
  const text = loggedRequests().at(-1)?.text ?? '';
  expect(text).toMatch(/"amount": 500/);
  expect(text).toMatch(/200 POST .*\/api\/command\?token=\*\*\*&id=7/);
  expect(text).not.toMatch(/S\d|token-of-awa/);

  applyConfiguration(configuration);
  await Promise.all(Array.from({ length: 501 }, (_, id) => post(`/request/${id}`)));
  expect(loggedRequests()).toHaveLength(500);
  expect(loggedRequests()[0]?.text).toMatch(/request\/1\n/);
});

test('a listed screen is asked for once, until the cache is emptied, its time is over or another customer asks', async () => {
  applyConfiguration({ ...configuration, list_caches_screen: ['MY_LINE', 'HOME', 'CONTACT_CHOICE'] });
  let count = 0;
  respond = ({ body }, response) =>
    answer(200, { screenName: JSON.parse(body).screenName, count: ++count })({} as Received, response);
  const ask = async (screenName: string, more = {}) =>
    ((await post('/screens/data', { screenName, ...more }))._unsafeUnwrap().body as { count: number }).count;

  expect([await ask('HOME'), await ask('HOME', { other: 1 })]).toEqual([1, 1]);
  expect([await ask('MY_LINE', { msisdn: '1' }), await ask('MY_LINE', { msisdn: '2' })]).toEqual([2, 3]);
  expect([await ask('PRIVATE'), await ask('PRIVATE')]).toEqual([4, 5]);

  await localStore.write('SELLER_TOKEN_KEY', 'token-of-yasmine');
  expect(await ask('HOME')).toBe(6);
  await clearResponseCache();
  expect(await ask('HOME')).toBe(7);
  // What shows is to be renewed, not read again.
  expect([await quietly(() => ask('HOME')), await ask('HOME')]).toEqual([8, 8]);

  vi.useFakeTimers({ toFake: ['Date'] });
  const later = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);
  later(80);
  expect(await ask('HOME')).toBe(8);
  later(80);
  expect(await ask('HOME')).toBe(8);
  later(91);
  expect(await ask('HOME')).toBe(9);
  const forWhom = (otherMsisdn: string) => ask('CONTACT_CHOICE', { actionType: 'TOP_UP', otherMsisdn });
  expect([await forWhom('1'), await forWhom('2'), await forWhom('1')]).toEqual([10, 11, 10]);
  vi.useRealTimers();
});

test('an answer that was asked for before the cache was emptied is not kept', async () => {
  applyConfiguration({ ...configuration, list_caches_screen: ['HOME'] });
  respond = async (request, response) => {
    await clearResponseCache();
    answer(200, { screenName: 'HOME' })(request, response);
  };
  await post('/screens/data', { screenName: 'HOME' });
  await post('/screens/data', { screenName: 'HOME' });
  expect(received).toHaveLength(2);
});
