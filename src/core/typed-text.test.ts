import { expect, test } from 'vitest';
import { distinctNumbers, plainSigns, searchable } from './typed-text';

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
