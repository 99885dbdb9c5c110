import { expect, test, vi } from 'vitest';
import { type Call, jsonReply, noAnswer, type Reply } from './backend';
import { claimsInMemory } from './claims';
import { sentOnce } from './sent-once';

const ask = (
  id: string | undefined,
  { path = '/pay', session = 'a', body = '{"amount":"500"}' } = {},
): Call => ({
  method: 'POST',
  path,
  headers: { authorization: session, ...(id && { 'x-request-id': id }) },
  body: Buffer.from(body),
});

const answerOf = (length: number): Reply => ({ status: 200, body: Buffer.alloc(length) });

test('a request that the browser repeats reaches the backend once, and gets the same answer', async () => {
  let answer = (_: Reply) => {};
  const backend = vi.fn((_: Call) => new Promise<Reply>((resolve) => (answer = resolve)));
  const gateway = sentOnce(backend, claimsInMemory());
  const first = gateway(ask('1'));
  const second = gateway(ask('1'));
  await vi.waitFor(() => expect(backend).toHaveBeenCalledWith(ask('1')));
  const paid = jsonReply({ paid: true }, 201);
  answer(paid);
  expect([await first, await second, await gateway(ask('1'))]).toEqual([paid, paid, paid]);
  expect(backend).toHaveBeenCalledTimes(1);
});

test('other requests, sessions and paths have answers of their own', async () => {
  const backend = vi.fn(async () => null);
  const gateway = sentOnce(backend, claimsInMemory());
  await gateway(ask(undefined));
  await gateway(ask(undefined));
  await gateway(ask('1'));
  await gateway(ask('2'));
  await gateway(ask('1', { session: 'b' }));
  await gateway(ask('1', { path: '/other' }));
  await gateway(ask('1', { body: '{}' }));
  expect(await gateway(ask('1'))).toBeNull();
  expect(backend).toHaveBeenCalledTimes(7);
});

test.each([
  ['long', 100_000, 250_000],
  ['empty', 0, 20_000],
])(
  'keeps only as many %s answers as there is room for, and still sends nothing twice',
  async (_, length, room) => {
    const backend = vi.fn(async () => answerOf(length));
    const gateway = sentOnce(backend, claimsInMemory(), room);
    for (const id of ['1', '2', '3', '3', '2']) expect((await gateway(ask(id)))?.status).toBe(200);
    expect(await gateway(ask('1'))).toEqual(noAnswer('timeout'));
    expect(backend).toHaveBeenCalledTimes(3);
  },
);

test('a flood of other requests never pushes out a payment that is under way', async () => {
  let answer = (_: Reply) => {};
  const paid = new Promise<Reply>((resolve) => (answer = resolve));
  const gateway = sentOnce(
    async ({ path }) => (path === '/pay' ? paid : answerOf(20_000)),
    claimsInMemory(),
    50_000,
  );
  const first = gateway(ask('0'));
  for (const id of ['1', '2', '3', '4']) await gateway(ask(id, { path: '/flood' }));
  const second = gateway(ask('0'));
  answer(answerOf(1));
  expect(await Promise.all([first, second])).toEqual([answerOf(1), answerOf(1)]);
});
