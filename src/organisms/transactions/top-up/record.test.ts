import { expect, test } from 'vitest';
import { isOnlineTopUp, isValidAmount, OrgTopUpEntity } from './record';

test.each([
  [{ min: '10', max: '500' }, undefined, ['10', '500', '10,5'], ['9', '501', '', 'abc']],
  [{ max: '500' }, undefined, ['0,5'], ['0', '-5', '501']],
  [{ min: '0' }, undefined, ['1'], ['0']],
  [{ min: '500' }, 50, ['100', '1 000'], ['120', '0', '']],
])('%j with a step of %s takes %j and refuses %j', (json, step, valid, invalid) => {
  const topUp = OrgTopUpEntity.parse(json);
  expect(valid.filter((amount) => !isValidAmount(topUp, amount, step))).toEqual([]);
  expect(invalid.filter((amount) => isValidAmount(topUp, amount, step))).toEqual([]);
});

test('one wrongly typed value doesn’t take the form away', () => {
  const json = {
    balance: { walletBalance: { price: { value: {} }, action: { body: [] } } },
    max: 500,
    items: ['50'],
  };
  const topUp = OrgTopUpEntity.safeParse(json).data;
  expect([topUp?.max, topUp?.items, topUp && isOnlineTopUp(topUp)]).toEqual([500, undefined, false]);
});

test('amounts have no decimals unless the server says so', () => {
  const decimals = [{}, { disableDecimal: null }, { disableDecimal: 'false' as const }].map(
    (json) => OrgTopUpEntity.parse(json).disableDecimal,
  );
  expect(decimals).toEqual([true, true, false]);
});
