import { expect, test } from 'vitest';
import { amountOf, offeredAmountOf } from './amount-texts';

test.each([
  // As it is written, as a whole amount, and where decimals are taken.
  ['1500', '1500', '1500'],
  ['1.500', '1500', '1500'],
  ['1 500,5', '', '1500.5'],
  ['1\u202f500', '1500', '1500'],
  ['150.000', '150000', '150000'],
  ['1,500,000', '1500000', '1500000'],
  ['1.500,00', '1500', '1500'],
  ['١٥٠،٠٠', '150', '150'],
  ['١٬٥٠٠٫٥', '', '1500.5'],
  ['0,5', '', '0.5'],
  ['0500', '500', '500'],
  ['2500.', '2500', '2500'],
  ['0.500', '', ''],
  ['2500.500', '', ''],
  ['1.500.5', '', ''],
  ['1,2,3', '', ''],
  ['2500 250', '', ''],
  ['-5', '', ''],
  ['1e3', '', ''],
])('"%s" is the amount "%s", or "%s"', (text, whole, exact) => {
  expect([amountOf(text), amountOf(text, 2)]).toEqual([whole, exact]);
});

test('where a currency has three decimals, "1.500" is one and a half', () => {
  expect([amountOf('1.500', 3), amountOf('1.500.000', 3)]).toEqual(['1.500', '1500000']);
});

test.each([
  ['1 000', '1000', '1000'],
  ['12,500.50', '12500', '12500.50'],
  ['500.00 FCFA', '500', '500'],
  ['-500', '', ''],
  [undefined, '', ''],
])('a tap on %s fills in "%s", or "%s" where decimals are typed', (written, whole, exact) => {
  expect([offeredAmountOf(written), offeredAmountOf(written, true)]).toEqual([whole, exact]);
});
