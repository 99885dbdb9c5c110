import { expect, test } from 'vitest';
import {
  currencyTextInputFormatter,
  decimalTextInputFormatter,
  groupingFormatter,
  type InputFormatter,
  noLongerThan,
} from './input-formatters';

/** Types the keys one after another at the end of the field; "<" deletes. */
function type(keys: string, format: InputFormatter): string[] {
  const shown: string[] = [];
  let text = '';
  for (const key of keys) {
    text = format(key === '<' ? text.slice(0, -1) : text + key, text);
    shown.push(text);
  }
  return shown;
}

test.each([
  ['1234', groupingFormatter, ['1', '12', '123', '1 234']],
  ['00a7<', groupingFormatter, ['0', '0', '0', '7', '']],
  ['250.50<<<', groupingFormatter, ['2', '25', '250', '250.', '250.5', '250.50', '250.5', '250.', '250']],
  ['2500.0000', groupingFormatter, expect.not.arrayContaining(['2 500 000'])],
  ['10.000', groupingFormatter, ['1', '10', '10.', '10.0', '10.00', '10 000']],
  ['1.000.000', groupingFormatter, expect.arrayContaining(['1 000', '1 000.00', '1 000.000'])],
  ['98765<', currencyTextInputFormatter(2), ['0.09', '0.98', '9.87', '98.76', '987.65', '98.76']],
  ['1234567', currencyTextInputFormatter(2), expect.arrayContaining(['12 345.67'])],
  ['5<', currencyTextInputFormatter(2), ['0.05', '']],
  ['1500', currencyTextInputFormatter(3), ['0.001', '0.015', '0.150', '1.500']],
  ['.5', decimalTextInputFormatter(2), ['0.', '0.5']],
  ['1.239.<<<', decimalTextInputFormatter(2), ['1', '1.', '1.2', '1.23', '1.23', '1.23', '1.2', '1.', '1']],
  ['1234,5', decimalTextInputFormatter(2), ['1', '12', '123', '1 234', '1 234,', '1 234,5']],
])('typing %s', (keys, format, shown) => {
  expect(type(keys, format)).toEqual(shown);
});

test.each([
  ['1 000.00 FCFA', '1 000.00', '1 000.00'],
  ['1.500', '1 500', '99'],
  ['250,5', '250,5', '250,5'],
  ['1.234.567', '1 234 567', '99'],
])('%s, pasted over 99, reads "%s" as a whole amount, "%s" as one with decimals', (text, whole, exact) => {
  expect(groupingFormatter(text, '99')).toBe(whole);
  expect(decimalTextInputFormatter(2)(text, '99')).toBe(exact);
});

test('a pasted amount keeps no float error', () => {
  expect(currencyTextInputFormatter(2)('90071992547409931', '')).toBe('900 719 925 474 099.31');
});

test.each([
  ['7 500', '750', '7 500'],
  ['7 500.00', '', '7 500.00'],
  ['75 000', '7 500', '7 500'],
  ['75 00', '75 000', '75 00'],
  ['100 000', '100.00', '100 000'],
])('up to 9999, "%s" after "%s" gives "%s"', (text, previous, shown) => {
  expect(noLongerThan(9999)(text, previous)).toBe(shown);
});
