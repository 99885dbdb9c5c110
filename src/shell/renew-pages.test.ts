// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember, session } from '@/api/session';
import { http } from '@/core/http-client';
import * as refresh from '@/navigation/refresh';
import { renewPages } from './renew-pages';

test.each([
  ['a customer', 'token', 1, ['WELCOME']],
  ['a guest', undefined, 1, ['WELCOME']],
  ['a guest who has the newest pages', undefined, 2, []],
  ['a first start, whose pages are all new', undefined, 0, []],
])('what the operator has changed is shown at this start, to %s', async (_, token, known, renewed) => {
  const refreshPage = vi.spyOn(refresh, 'refreshPage').mockReset();
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) =>
    ok({ status: 200, body: path === '/cache/key' ? { timestamp: '2' } : {} }),
  );
  await remember({ token, timestampUpdateCache: known });
  await renewPages();
  expect(refreshPage.mock.calls).toEqual(renewed.map((name) => [name]));
  expect(session.timestampUpdateCache).toBe(2);
});
