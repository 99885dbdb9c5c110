import { expect, test } from 'vitest';
import { offeredAmountOf, typedAmount } from './amount-texts';

test.each([
  ['1 250,5', 1250.5],
  ['.5', 0.5],
  ['', undefined],
  ['.', undefined],
  ['1e3', undefined],
  ['-5', undefined],
])('%j typed is the amount %s', (text, expected) => {
  expect(typedAmount(text)).toBe(expected);
});

test.each([
  ['1 000', '1000', '1000'],
  ['12,500.50', '12500', '12500.50'],
  [undefined, '', ''],
])('a tap on %s fills in "%s", or "%s" where decimals are typed', (written, whole, exact) => {
  expect([offeredAmountOf(written), offeredAmountOf(written, true)]).toEqual([whole, exact]);
});
