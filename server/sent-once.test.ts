import { expect, test, vi } from 'vitest';
import { sentOnce } from './sent-once';

const ask = (id: string | undefined, session = 'a', signal?: AbortSignal, body = '{"amount":"500"}') =>
  new Request('http://gateway/api/pay', {
    method: 'POST',
    body,
    headers: { authorization: session, ...(id && { 'x-request-id': id }) },
    signal,
  });

test('a request that the browser repeats reaches the backend once, and gets the same answer', async () => {
  let answer = (_: Response | null) => {};
  const bodies: string[] = [];
  const backend = vi.fn(async (_: string, request: Request) => {
    bodies.push(await request.text());
    return new Promise<Response | null>((resolve) => (answer = resolve));
  });
  const gateway = sentOnce(backend);
  const leaving = new AbortController();
  const first = gateway('/pay', ask('1', 'a', leaving.signal));
  leaving.abort();
  const second = gateway('/pay', ask('1'));
  await vi.waitFor(() => expect(bodies).toEqual(['{"amount":"500"}']));
  answer(Response.json({ paid: true }, { status: 201 }));
  for (const response of [await first, await second, await gateway('/pay', ask('1'))]) {
    expect([response?.status, await response?.json()]).toEqual([201, { paid: true }]);
  }
  expect(backend).toHaveBeenCalledTimes(1);
});

test('other requests, sessions and paths have answers of their own', async () => {
  const backend = vi.fn(async () => null);
  const gateway = sentOnce(backend);
  await gateway('/pay', ask(undefined));
  await gateway('/pay', ask(undefined));
  await gateway('/pay', ask('1'));
  await gateway('/pay', ask('2'));
  await gateway('/pay', ask('1', 'b'));
  await gateway('/other', ask('1'));
  await gateway('/pay', ask('1', 'a', undefined, '{}'));
  expect(await gateway('/pay', ask('1'))).toBeNull();
  expect(backend).toHaveBeenCalledTimes(7);
});

test('one that broke off on its way goes out when it is repeated', async () => {
  const backend = vi.fn(async () => Response.json({}));
  const gateway = sentOnce(backend);
  const broken = new ReadableStream({
    start(body) {
      body.enqueue(new TextEncoder().encode('{"amou'));
      body.error(new Error('the connection broke'));
    },
  });
  const init = { method: 'POST', headers: ask('1').headers, body: broken, duplex: 'half' };
  await expect(gateway('/pay', new Request('http://gateway/api/pay', init as RequestInit))).rejects.toThrow();
  expect((await gateway('/pay', ask('1')))?.status).toBe(200);
  expect(backend).toHaveBeenCalledTimes(1);
});

test.each([
  ['long', 100_000, 250_000],
  ['empty', 0, 10_000],
])('keeps only as many %s answers as there is room for, the newest', async (_, length, room) => {
  const backend = vi.fn(async () => new Response('x'.repeat(length)));
  const gateway = sentOnce(backend, room);
  for (const id of ['1', '2', '3', '3', '2']) await gateway('/pay', ask(id));
  expect(backend).toHaveBeenCalledTimes(3);
  await gateway('/pay', ask('1'));
  expect(backend).toHaveBeenCalledTimes(4);
});

test('a flood of other requests never pushes out a payment that is under way', async () => {
  const paths: string[] = [];
  let answer = (_: null) => {};
  const paid = new Promise<null>((resolve) => (answer = resolve));
  const gateway = sentOnce(async (path) => {
    paths.push(path);
    return path === '/pay' ? paid : new Response('x'.repeat(20_000));
  }, 50_000);
  const first = gateway('/pay', ask('0'));
  for (const id of ['1', '2', '3', '4']) await gateway('/flood', ask(id));
  const second = gateway('/pay', ask('0'));
  answer(null);
  await Promise.all([first, second]);
  expect(paths.filter((path) => path === '/pay')).toHaveLength(1);
});
