import { expect, test } from 'vitest';
import { formatAmount, formatPrice } from './amounts';
import { setLanguage } from './texts';

test.each([
  [1234567.891, '1 234 567.89'],
  [1000, '1 000'],
  [12.5, '12.5'],
  [0, '0'],
  ['7350', '7 350'],
  ['-12500.50', '-12 500.50'],
  ['+25000', '+25 000'],
  ['15000,5', '15 000.5'],
  // What the server has written for people, and what is no amount.
  ['12 500,00', '12 500,00'],
  ['1.234', '1.234'],
  ['0707070707', '0707070707'],
  ['******', '******'],
])('the amount %j reads %s', async (value, text) => {
  await setLanguage('en');
  expect(formatPrice(value)).toBe(text);
});

test('French writes a comma before the decimals', async () => {
  await setLanguage('fr');
  expect([formatAmount(2500.5, 'FCFA'), formatAmount('2500.5', undefined)]).toEqual([
    '2 500,5\u00a0FCFA',
    '2 500,5',
  ]);
});
