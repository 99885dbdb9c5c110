import { expect, test } from 'vitest';
import { searchContacts, sortContactsList } from './contact-search';

const contact = (name: string, phone: string[] = [], serverNames: string[] = []) => ({
  name,
  phone,
  serverNames,
});
const BOOK = [
  contact('Élan', ['07 08 08 08 08', '05-05-05-05-05'], ['2250708080808', '2250505050505']),
  contact('Fatou', ['+221 77 123 45 67'], ['221771234567']),
  contact('محل ٣'),
];

test.each([
  ['', ['Élan', 'Fatou', 'محل ٣']],
  ['محل 3', ['محل ٣']],
  ['Élan', ['Élan']],
  ['ELAN', ['Élan']],
  ['fatou ', ['Fatou']],
  ['+221', ['Fatou']],
  ['+225 07', ['Élan']],
  ['(05) 05-0', ['Élan']],
  ['5', ['Élan', 'Fatou']],
  ['1e3', []],
])('the search %j finds %j', (query, names) => {
  expect(searchContacts(BOOK, query).map(({ name }) => name)).toEqual(names);
});

test('letters come first, with or without accents; a Chinese name stands under its sound', () => {
  const names = [
    'berry',
    '3D Print',
    'Zoé',
    'apple',
    '',
    '李明',
    'Éric',
    'ياسمين',
    'Emma',
    'Apple',
    'null',
    "'Ada'",
  ];
  const sorted = sortContactsList(names.map((name) => contact(name)));
  expect(sorted.map(({ tag, name }) => `${tag} ${name}`).join()).toBe(
    `A Apple,A apple,B berry,E Emma,E Éric,L 李明,Z Zoé,ي ياسمين,# ,# 'Ada',# 3D Print,# null`,
  );
});
