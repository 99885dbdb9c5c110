// @vitest-environment jsdom
import { renderToStaticMarkup } from 'react-dom/server';
import { afterEach, expect, test } from 'vitest';
import { readable } from './readable';

test('no line ends inside a number or before a French sign', () => {
  expect(readable('Payer 12 500 FCFA à « Tantie » ?')).toBe(
    'Payer 12\u00a0500 FCFA à «\u00a0Tantie\u00a0»\u00a0?',
  );
});

afterEach(() => {
  document.dir = '';
});

test.each([
  ['ltr', 'Solde : <b>12 500</b> MAD', 'Solde : 12 500 MAD'],
  ['rtl', 'رصيدك 12 500.50 درهم', 'رصيدك <bdi dir="ltr">12 500.50</bdi> درهم'],
  ['rtl', '+225 07 08 09', '<bdi dir="ltr">+225 07 08 09</bdi>'],
  ['rtl', '#144*82#', '<bdi dir="ltr">#144*82#</bdi>'],
  ['rtl', 'السبت 14/06، 20:30', 'السبت <bdi dir="ltr">14/06</bdi>، <bdi dir="ltr">20:30</bdi>'],
  ['rtl', '-40 %', '<bdi dir="ltr">-40 %</bdi>'],
  ['rtl', 'Pass 10 Go', '<bdi dir="ltr" data-foreign="true">Pass 10 Go</bdi>'],
  ['rtl', 'Awa K.', '<bdi dir="ltr" data-foreign="true">Awa K.</bdi>'],
])('in a page that reads %s, "%s" keeps its numbers in order', (dir, text, markup) => {
  document.dir = dir;
  expect(renderToStaticMarkup(readable(text)).replaceAll('\u00a0', ' ')).toBe(markup);
});
