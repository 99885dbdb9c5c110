// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { distinctNumbers, isBlank, personLabel, plainSigns, plainText, searchable } from './text';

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

test.each([
  ['\u202a+225\u00a007\u202f08\u201109\u202c', '+225 07 08-09'],
  ['\u200e١٢٣٤\u200f', '1234'],
  ['CI\u200b\u200d–004\ufeff', 'CI-004'],
  ['12\u200c34', '1234'],
  ['می\u200cخواهم 👩\u200d👧', 'می\u200cخواهم 👩\u200d👧'],
  ['N’Guessan l’Été', 'N’Guessan l’Été'],
])('%j reads "%s"', (text, seen) => {
  expect(plainSigns(text)).toBe(seen);
});

test('numbers are the same with and without blanks', () => {
  expect(distinctNumbers([' 07 08', '0708', '09'])).toEqual(['0708', '09']);
});

test.each([
  ['Élève à Noël, reçu où île, São', 'eleve a noel, recu ou ile, sao'],
  ['Côte d’Ivoire', "cote d'ivoire "],
  ['San-Pédro', 'san pedro'],
  ['NʼGuessan  Aya', "n'guessan aya"],
  ['مـــصطفى', 'مصطفي'],
  ['فاطمة', 'فاطمه'],
  ['أحمد', 'احمد'],
])('a search takes %j and %j for the same', (text, typed) => {
  expect(searchable(text)).toBe(searchable(typed));
});
