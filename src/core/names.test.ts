import { expect, test } from 'vitest';
import { initialsOf, inOperatorsLetters } from './names';

test.each([
  ['jean dupont', 'JD'],
  ['jean paul dupont', 'JP'],
  ['jean', 'J'],
  ['jean  dupont', 'J'],
  ['ياسمين حداد', 'يح'],
  ['', '#'],
  [' jean', ''],
  [undefined, ''],
])('the initials of %j are %j', (name, letters) => {
  expect(initialsOf(name)).toBe(letters);
});

test.each([
  ['Adéṣọlá', 'Adésolá'],
  ['Ade\u0301 N’Guessan-Yao 2', "Adé N'Guessan-Yao "],
  ['Kɔffi Ɛdoh', 'Koffi Ɛdoh'],
  ['Müller (Jr.)', 'Müller Jr'],
  ['عائشة', 'عائشة'],
])('the operator takes %j as %j', (name, taken) => {
  expect(inOperatorsLetters(name)).toBe(taken);
});
