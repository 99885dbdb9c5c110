import { expect, test } from 'vitest';
import { parseStringToDouble, toPrecision } from './amounts';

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
