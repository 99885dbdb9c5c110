import { expect, test } from 'vitest';
import { amountFormatter } from './input-formatters';

/** Types the keys one after another at the end of a field for so many decimals; "<" deletes. */
function type(keys: string, decimals?: number): string[] {
  const format = amountFormatter(decimals);
  const shown: string[] = [];
  let text = '';
  for (const key of keys) {
    text = format(key === '<' ? text.slice(0, -1) : text + key, text);
    shown.push(text);
  }
  return shown;
}

test.each([
  ['1234', ['1', '12', '123', '1 234']],
  ['00a7<', ['0', '0', '0', '7', '']],
  ['250.50<<<', ['2', '25', '250', '250.', '250.5', '250.50', '250.5', '250.', '250']],
  ['1500,5', ['1', '15', '150', '1 500', '1 500,', '1 500,5']],
  ['.5', ['0.', '0.5']],
  ['10.000', ['1', '10', '10.', '10.0', '10.00', '10 000']],
  ['1.500.000', expect.arrayContaining(['1 500', '1 500.0', '1 500.00', '1 500 000'])],
  ['1500,000,5', expect.arrayContaining(['1 500,000', '1 500,000,5'])],
  ['0.500', ['0', '0.', '0.5', '0.50', '0.500']],
])('typing %s', (keys, shown) => {
  expect(type(keys)).toEqual(shown);
});

test('where a currency has three decimals, they part no thousands', () => {
  expect(type('1.500', 3).at(-1)).toBe('1.500');
});

test.each([
  ['1 000.00 FCFA', '1 000.00'],
  ['1.500', '1 500'],
  ['150،00', '150,00'],
  ['1,500,000', '1 500 000'],
  ['1.234.567,5', '1 234 567,5'],
  ['90071992547409931', '90 071 992 547 409 931'],
])('%s, pasted, reads "%s"', (text, shown) => {
  expect(amountFormatter()(text, '99')).toBe(shown);
});
