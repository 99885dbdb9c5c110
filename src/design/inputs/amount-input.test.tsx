// @vitest-environment jsdom
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { AmountInput } from './amount-input';

test.each([
  ['1000', 2, '1 000'],
  ['12.5', 2, '12.5'],
  ['1000', undefined, '1 000'],
  ['250.5', undefined, '250.5'],
  ['1000', 0, '1 000'],
  ['', 2, ''],
])('the amount "%s", brought with %s decimals, reads "%s"', (value, decimals, shown) => {
  const page = document.createElement('div');
  page.innerHTML = renderToStaticMarkup(
    <AmountInput value={value} decimals={decimals} isValid onChanged={() => {}} />,
  );
  expect(page.querySelector('input')?.value).toBe(shown);
});
