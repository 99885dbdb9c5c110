// @vitest-environment jsdom
import { renderToStaticMarkup } from 'react-dom/server';
import { afterEach, expect, test } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import { readable, withNumbersInOrder } from './readable';
import { BasicRichText } from './text';

test('no line ends inside a number or before a French sign', () => {
  expect(readable('Payer 12 500 FCFA à « Tantie » ?')).toBe(
    'Payer 12\u00a0500 FCFA à «\u00a0Tantie\u00a0»\u00a0?',
  );
});

test('amounts and phone numbers that the server writes without spaces are grouped, and no other numbers', () => {
  applyConfiguration({ currency_names: ['FCFA'], country: 'CI' });
  const written = (text: string) => String(readable(text)).replaceAll('\u00a0', ' ');
  expect(written('15000 FCFA, 1234567.5 FCFA')).toBe('15 000 FCFA, 1 234 567.5 FCFA');
  expect(written('Awa · 2250708080808')).toBe('Awa · 07 08 08 08 08');
  const others = 'CAN 2025 LIVE, réf. 225070, BM2250708080808, 2251227160512, +2250708080808, 22507080808081';
  expect(written(others)).toBe(others);
  expect(
    renderToStaticMarkup(
      <BasicRichText textType="bodyLarge" text="25000" secondTextType="bodySmall" secondText="FCFA" />,
    ),
  ).toContain('25\u00a0000');
});

test('what the server calls “null” is no text', () => {
  expect(readable('null')).toBe('');
});

afterEach(() => {
  document.dir = '';
});

test.each([
  ['ltr', 'Solde : <b>12 500</b> MAD', 'Solde : 12 500 MAD'],
  ['rtl', 'رصيدك 12 500.50 درهم', 'رصيدك <bdi dir="ltr">12 500.50</bdi> درهم'],
  ['rtl', '-12 500 FCFA', '<bdi dir="ltr">−12 500 FCFA</bdi>'],
  ['rtl', 'من 5 EUR إلى 1 000 EUR', 'من <bdi dir="ltr">5 EUR</bdi> إلى <bdi dir="ltr">1 000 EUR</bdi>'],
  ['rtl', '+225 07 08 09', '<bdi dir="ltr">+225 07 08 09</bdi>'],
  ['rtl', '#144*82#', '<bdi dir="ltr">#144*82#</bdi>'],
  ['rtl', 'السبت 14/06، 20:30', 'السبت <bdi dir="ltr">14/06</bdi>، <bdi dir="ltr">20:30</bdi>'],
  ['rtl', '-40 %', '<bdi dir="ltr">−40 %</bdi>'],
  ['rtl', 'Pass 10 Go', '<bdi dir="ltr" data-foreign="true">Pass 10 Go</bdi>'],
  ['rtl', 'Awa K.', '<bdi dir="ltr" data-foreign="true">Awa K.</bdi>'],
])('in a page that reads %s, "%s" keeps its numbers in order', (dir, text, markup) => {
  document.dir = dir;
  expect(renderToStaticMarkup(readable(text)).replaceAll('\u00a0', ' ')).toBe(markup);
});

test('a text that can hold no elements keeps its amounts in order by signs', () => {
  const text = 'عرض: 1 FCFA للثانية، و25 FCFA للرسالة';
  expect(withNumbersInOrder(text)).toBe(text);
  document.dir = 'rtl';
  expect(withNumbersInOrder(text)).toBe('عرض: \u20661 FCFA\u2069 للثانية، و\u206625 FCFA\u2069 للرسالة');
});

test.each([
  ['12 500', 'FCFA', true],
  ['******', 'FCFA', true],
  ['12 500', 'درهم', false],
  ['المرجع', 'T1042', false],
])('in Arabic, "%s" and "%s" in two styles read from the left: %s', (text, secondText, isFromLeft) => {
  document.dir = 'rtl';
  const holder = document.createElement('div');
  holder.innerHTML = renderToStaticMarkup(
    <BasicRichText textType="bodyLarge" text={text} secondTextType="bodySmall" secondText={secondText} />,
  );
  expect(holder.querySelector('[dir=ltr]')?.textContent === holder.textContent).toBe(isFromLeft);
});
