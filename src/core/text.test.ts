// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { isBlank, personLabel, plainText } from './text';

test.each([undefined, null, '', 'null', 'NULL'])('%j is blank', (value) => {
  expect(isBlank(value)).toBe(true);
});

test.each([' ', 'Null', 'nullable', '0'])('%j is not blank', (value) => {
  expect(isBlank(value)).toBe(false);
});

test.each([
  [undefined, ''],
  ['20 000 F', '20 000 F'],
  ['Re&ccedil;u n&#xB0; 4&#x2F;7', 'Reçu n° 4/7'],
  ['<b>Solde</b> &lt; 5', 'Solde < 5'],
  ['Th&eacute &amp caf&eacute', 'Thé & café'],
  ['https://a.example/?a=1&amp;b=2&currency=XOF', 'https://a.example/?a=1&b=2&currency=XOF'],
  ['<img src=x onerror=alert(1)>Bonjour', 'Bonjour'],
])('plain text of %j', (html, expected) => {
  expect(plainText(html)).toBe(expected);
});

test('names written with slashes read as names', () => {
  expect(personLabel('Awa/Kon&eacute;')).toBe('Awa Koné');
});
