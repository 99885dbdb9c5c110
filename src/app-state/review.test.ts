import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { remember } from '@/api/session';
import { countUse } from './review';

const uses = (actionName: string, count: number) => Array.from({ length: count }, () => countUse(actionName));

test('each number is asked at every third completed use, and only for the actions that the settings name', async () => {
  const globalSettings = { referenceAction: { PAY_MERCHANT: 3, TOP_UP: '1', BROKEN: 3.5 } };
  await remember({ msisdn: '2250707070707', globalSettings });
  expect(uses('PAY_MERCHANT', 7)).toEqual([false, false, true, false, false, true, false]);
  expect(uses('TOP_UP', 2)).toEqual([true, true]);
  expect([...uses('BROKEN', 4), ...uses('toString', 4)]).not.toContain(true);

  await remember({ msisdn: '2250708080808' });
  expect(uses('PAY_MERCHANT', 2)).toEqual([false, false]);
  await remember({ msisdn: '2250707070707' });
  expect(uses('PAY_MERCHANT', 2)).toEqual([false, true]);
});
