import { expect, test } from 'vitest';
import {
  currencyTextInputFormatter,
  decimalTextInputFormatter,
  getExceptionInputFormattedValueLength,
  groupingFormatter,
  type InputFormatter,
  inputNumberFormatter,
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
  ['98765<', currencyTextInputFormatter(2), ['0.09', '0.98', '9.87', '98.76', '987.65', '98.76']],
  ['1234567', currencyTextInputFormatter(2), expect.arrayContaining(['12 345.67'])],
  ['5<', currencyTextInputFormatter(2), ['0.05', '']],
  ['1500', currencyTextInputFormatter(3), ['0.001', '0.015', '0.150', '1.500']],
  ['.5', decimalTextInputFormatter(2), ['0.', '0.5']],
  ['1.239.', decimalTextInputFormatter(2), ['1', '1.', '1.2', '1.23', '1.23', '1.23']],
])('typing %s', (keys, format, shown) => {
  expect(type(keys, format)).toEqual(shown);
});

test.each([
  ['1234567.5', '1 234 567.5'],
  ['9876,54', '9 876,54'],
  ['1.2.3', '1.2'],
  ['12.', '12.'],
  ['007', '007'],
  ['1 2345', '12 345'],
])('%s is grouped as %s', (text, shown) => {
  expect(inputNumberFormatter(text, '')).toBe(shown);
});

test.each([
  ['1 000.00 FCFA', '1 000'],
  ['1.500', '1 500'],
  ['250,5', '99'],
  ['1000', '1 000'],
])('%s, pasted over a whole amount of 99, gives %s', (text, shown) => {
  expect(groupingFormatter(text, '99')).toBe(shown);
});

test('a pasted amount keeps no float error', () => {
  expect(currencyTextInputFormatter(2)('90071992547409931', '')).toBe('900 719 925 474 099.31');
});

test.each([
  [2, 123456, 10],
  [undefined, 7500, 5],
  [0, 999, 4],
  [2, undefined, undefined],
])('with %s decimals and the maximum %s an amount takes %s characters', (decimals, maximum, length) => {
  expect(getExceptionInputFormattedValueLength(decimals, maximum)).toBe(length);
});
