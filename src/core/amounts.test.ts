import { expect, test } from 'vitest';
import { parseStringToDouble, toPrecision, typedAmount } from './amounts';

test.each([
  [2.344, 2.34],
  [1.005, 1.01],
  [2.346, 2.35],
  [-2.346, -2.35],
])('%d to two decimals', (value, expected) => {
  expect(toPrecision(value)).toBe(expected);
});

test('a text that is no number counts as 0', () => {
  const texts = ['4.5', '12\u00a0500', '', 'abc', undefined, 'Infinity'];
  expect(texts.map(parseStringToDouble)).toEqual([4.5, 12500, 0, 0, 0, 0]);
});

test.each([
  ['1 250,5', 1250.5],
  ['.5', 0.5],
  ['', undefined],
  ['.', undefined],
  ['1e3', undefined],
  ['-5', undefined],
])('%j typed is the number %s', (text, expected) => {
  expect(typedAmount(text)).toBe(expected);
});
