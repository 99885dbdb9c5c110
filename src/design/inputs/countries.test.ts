import { expect, test } from 'vitest';
import { countries, findCountries, flagOf, formatAsTyped } from './countries';

test.each([
  ['ivoire', ['CI']],
  ['+22', expect.arrayContaining(['CI', 'SN'])],
  ['00 225', ['CI']],
  ['(225)', ['CI']],
  ['  morocco ', ['MA']],
  ['qwerty', []],
])('searching "%s"', (search, found) => {
  expect(findCountries(countries(), search).map(({ isoCode }) => isoCode)).toEqual(found);
});

test.each([
  ['CI', '0708091011', '07 08 09 10 11'],
  ['CI', '07 08 09 101', '07 08 09 10 1'],
  ['CI', '+225 07 08 09 10 11', '07 08 09 10 11'],
  ['CI', '002250708091011', '07 08 09 10 11'],
  ['CI', '+33612345678', '+33 6 12 34 56 78'],
  ['US', '2133', '(213) 3'],
])('a %s number typed as %s', (isoCode, text, shown) => {
  expect(formatAsTyped(isoCode, text)).toBe(shown);
});

test('every country has its flag', () => {
  expect(countries().filter(({ isoCode }) => !flagOf(isoCode))).toEqual([]);
});
