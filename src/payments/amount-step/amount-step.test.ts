import { err, ok } from 'neverthrow';
import { expect, test } from 'vitest';
import { RemoteException } from '@/core/failures';
import { AmountStep, type Bounds, isAmountWithin } from './amount-step';

test.each<[Bounds, string[], string[]]>([
  [{ min: 100, max: 5000 }, ['100', '5000', '150.5', '150,5'], ['', 'null', '99', '5001', '5000.1', '1,2,3']],
  [{ max: 500 }, ['0', '500'], ['501', '-1']],
  [{}, ['0', '1000000'], ['', '1e3']],
])('between %j', (bounds, amounts, others) => {
  expect([...amounts, ...others].filter((amount) => isAmountWithin(amount, bounds))).toEqual(amounts);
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

const open = (amount?: string, keepsDecimals?: boolean) =>
  new AmountStep({ read: async () => ok({}), boundsOf: () => ({}), amount, keepsDecimals });

test.each([
  ['2500', '2500', '2500'],
  [' 0500 ', '500', '500'],
  ['12\u00a0500', '12500', '12500'],
  ['2500 250', '', ''],
  ['500.00', '500', '500.00'],
  ['250,5', '', '250,5'],
  ['10.000', '', ''],
  ['1,2,3', '', ''],
  ['-5', '', ''],
])('a link that asks for "%s" fills in "%s", or "%s" where decimals are kept', (asked, whole, exact) => {
  expect([open(asked).state.amount, open(asked, true).state.amount]).toEqual([whole, exact]);
});

test.each([
  ['2500.00', '2500', '2500.00'],
  ['2500.', '2500', '2500.'],
  ['250,5', '', '250,5'],
])('of "%s", typed, "%s" is sent, or "%s" where decimals are kept', async (typed, whole, exact) => {
  for (const [keepsDecimals, amount] of [
    [false, whole],
    [true, exact],
  ] as const) {
    const step = open('', keepsDecimals);
    await step.load();
    step.changeAmount(typed);
    expect([step.state, step.isValid]).toEqual([{ page: {}, typed, amount }, amount !== '']);
  }
});
