// @vitest-environment jsdom
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { AmountInput } from './amount-input';

test.each([
  ['1000', 2, '1 000.00'],
  ['12.5', 2, '12.50'],
  ['0.09', 2, '0.09'],
  ['1000', undefined, '1 000'],
  ['250.5', undefined, '250.5'],
  ['1000', 0, '1 000'],
  ['', 2, ''],
])('the amount "%s", brought with %s decimals, reads "%s"', (value, decimalDigits, shown) => {
  const page = document.createElement('div');
  page.innerHTML = renderToStaticMarkup(
    <AmountInput value={value} decimalDigits={decimalDigits} isValid onChanged={() => {}} />,
  );
  expect(page.querySelector('input')?.value).toBe(shown);
});
