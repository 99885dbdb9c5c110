import { err, ok } from 'neverthrow';
import { expect, test } from 'vitest';
import { RemoteException } from '@/core/failures';
import { AmountStep, type Bounds, isAmountWithin, wholeAmountOf } from './amount-step';

test.each<[Bounds, string[], string[]]>([
  [{ min: 100, max: 5000 }, ['100', '5000', '150.5', '150,5'], ['', 'null', '99', '5001', '5000.1', '1,2,3']],
  [{ max: 500 }, ['0', '500'], ['501', '-1']],
  [{}, ['0', '1000000'], ['', '1e3']],
])('between %j', (bounds, amounts, others) => {
  expect([...amounts, ...others].filter((amount) => isAmountWithin(amount, bounds))).toEqual(amounts);
});

test.each([
  ['2500', '2500'],
  [' 0500 ', '500'],
  ['500.00', '500'],
  ['150,5', ''],
  ['-5', ''],
  [undefined, ''],
])('a link that asks for %s fills in "%s"', (asked, amount) => {
  expect(wholeAmountOf(asked)).toBe(amount);
});

test('the amount of a link counts once the bounds are known, and only within them', async () => {
  const answers = [err(new RemoteException('timeout')), ok<Bounds>({ max: 1000 })];
  const step = new AmountStep<Bounds>({
    read: async () => answers.shift() ?? ok({}),
    boundsOf: (page) => page,
    amount: '1500',
  });
  await step.load();
  expect([step.isValid, step.state.failure?.type]).toEqual([false, 'remote']);
  await step.load();
  expect([step.isValid, step.state.failure]).toEqual([false, undefined]);
  step.changeAmount('1000');
  expect(step.isValid).toBe(true);
});

test.each([
  ['250,5', '250,5'],
  ['500.00', '500'],
  ['1,2,3', ''],
])('where decimals are kept, a link that asks for %s fills in "%s"', (amount, filledIn) => {
  const step = new AmountStep({
    read: async () => ok({}),
    boundsOf: () => ({}),
    amount,
    keepsDecimals: true,
  });
  expect(step.state.amount).toBe(filledIn);
});
