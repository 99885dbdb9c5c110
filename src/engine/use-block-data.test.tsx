// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { http } from '@/core/http-client';
import { type JsonMap, opt, text } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { setLanguage } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { loadsItself, type Plan, takeFields, useBlockData } from './use-block-data';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const Entity = z.object({ title: opt(text), screenName: opt(text), request: opt(RequestOrgEntity) });

function Block({ json }: { json: JsonMap }) {
  const { entity, isAsking, hasFailed } = useBlockData(Entity, json, {
    ...loadsItself(Entity, { more: ({ screenName }) => ({ screenName }) }),
    on: 'CHANGED',
  });
  return isAsking ? 'inProgress' : hasFailed ? 'failure' : entity?.title;
}

const send = vi.spyOn(http, 'send');
const answers = (body: unknown) => send.mockResolvedValueOnce(ok({ status: 200, body }));
const place = document.createElement('div');
const root = createRoot(place);
const show = (json: JsonMap) => act(async () => root.render(<Block json={json} />));
const signal = () => act(async () => refreshPage('CHANGED'));
const request = { selfCall: 'true', path: '&#x2F;own', requestParams: { line: 1 } };

beforeEach(async () => {
  send.mockReset();
  await act(async () => root.render(null));
});

test('a block asks as it was first told to, also after an answer without a request or an unreadable one', async () => {
  answers({ title: 'first' });
  await show({ request, screenName: 'LINE' });
  await show({ request, screenName: 'LINE' });
  expect(place.textContent).toBe('first');
  for (const [answer, shown] of [
    [[], 'first'],
    [null, 'first'],
    [{ title: 'next', request: null, screenName: null }, 'next'],
    [{ title: 'later', request: { selfCall: 'false', path: null } }, 'later'],
    [{ title: 'last' }, 'last'],
  ]) {
    answers(answer);
    await signal();
    expect(place.textContent).toBe(shown);
  }
  const asked = { path: '/own', body: { line: 1, screenName: 'LINE' } };
  expect(send.mock.calls).toMatchObject(Array(6).fill([asked]));
});

test('a block that couldn’t be had asks again when the network is back, and only then', async () => {
  answers([]);
  await show({ request });
  expect(place.textContent).toBe('failure');
  answers({ title: 'late' });
  for (let times = 0; times < 2; times++) await act(async () => dispatchEvent(new Event('online')));
  expect(place.textContent).toBe('late');
  expect(send).toHaveBeenCalledTimes(2);
});

test('a block asks again in another language, though the page brings the same request', async () => {
  answers({ title: 'Balance' });
  await show({ request });
  answers({ title: 'Solde' });
  await act(() => setLanguage('fr'));
  expect(place.textContent).toBe('Solde');
});

test('a block that its page has filled stays while it asks for newer data, also in vain', async () => {
  let answer = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve(ok({ status: 200, body: [] }));
    }),
  );
  await show({ title: 'given', request: { path: '/own' } });
  await signal();
  expect(place.textContent).toBe('given');
  await act(async () => answer());
  expect(place.textContent).toBe('given');
});

test('a block without a path stays as it came', async () => {
  await show({ title: 'given', request: { selfCall: 'true' } });
  await signal();
  expect([place.textContent, send.mock.calls]).toEqual(['given', []]);
});

test('a late answer doesn’t replace a newer one', async () => {
  let answerLate = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      answerLate = () => resolve(ok({ status: 200, body: { title: 'old' } }));
    }),
  );
  await show({ request });
  answers({ title: 'new' });
  await signal();
  await act(async () => answerLate());
  expect(place.textContent).toBe('new');
});

const Balance = z.object({ amount: opt(text), last: opt(text), action: z.object({ path: text }) });
const PLAN: Plan<z.output<typeof Balance>> = {
  asksFirst: () => true,
  request: ({ action }) => action,
  take: takeFields(Balance, 'amount'),
};
const Card = ({ json }: { json: JsonMap }) => useBlockData(Balance, json, PLAN).entity?.amount;
const balance = (amount?: string) => ok({ status: 200, body: { organisms: { org1: { amount, action } } } });
const action = { path: '/balance' };

test.each([
  ['names no amount: the last one stays until the newer is there', '', '125', '122', '122'],
  ['names another amount: that one counts until the newer is there', '123', '123', '122', '122'],
  ['names no amount, and the newer can’t be had: the last one stays', '', '125', undefined, '125'],
  ['names another amount, and the newer can’t be had: that one counts', '123', '123', undefined, '123'],
])('a page brings other data and %s', async (_, amount, meanwhile, answered, then) => {
  const showCard = (json: JsonMap) => act(async () => root.render(<Card json={json} />));
  send.mockResolvedValueOnce(balance('125'));
  await showCard({ amount: '', last: 'Top-up', action });
  expect(place.textContent).toBe('125');
  let answer = () => {};
  send.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(balance(answered)))));
  await showCard({ amount, last: 'Transfer', action });
  expect(place.textContent).toBe(meanwhile);
  await act(async () => answer());
  expect(place.textContent).toBe(then);
});
