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

test.each([
  ['2500.00', undefined, '2500', '2500'],
  ['2500.00', 2, '2500', '2500'],
  ['250,5', undefined, '', ''],
  ['250,5', 2, '250.5', '250,5'],
])('"%s", asked for or typed, with %s decimals, sends "%s"', async (text, decimals = 0, amount, begun) => {
  const open = (asked?: string) =>
    new AmountStep({
      read: async () => ok({}),
      boundsOf: () => ({}),
      amount: asked,
      decimalsOf: () => decimals,
    });
  expect(open(text).state).toEqual({ typed: begun, amount });
  const step = open();
  await step.load();
  step.changeAmount(text);
  expect([step.state, step.isValid]).toEqual([{ page: {}, typed: text, amount }, amount !== '']);
});
