import { expect, test } from 'vitest';
import { formatPrice, offeredAmountOf, parseStringToDouble, toPrecision, typedAmount } from './amounts';

test.each([
  [1234567.891, '1 234 567.89'],
  [1000, '1 000'],
  [12.5, '12.5'],
  [0, '0'],
])('the price of %d', (value, expected) => {
  expect(formatPrice(value)).toBe(expected);
});

test.each([
  [2.344, 2.34],
  [1.005, 1.01],
  [2.346, 2.35],
  [-2.346, -2.35],
])('%d to two decimals', (value, expected) => {
  expect(toPrecision(value)).toBe(expected);
});

test('a text that is no number counts as 0', () => {
  expect(['4.5', '', 'abc', undefined, 'Infinity'].map(parseStringToDouble)).toEqual([4.5, 0, 0, 0, 0]);
});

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
