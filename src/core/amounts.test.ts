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
  expect(['4.5', '', 'abc', undefined, 'Infinity'].map(parseStringToDouble)).toEqual([4.5, 0, 0, 0, 0]);
});
