import { expect, test } from 'vitest';
import { findEntries } from './reference-input';

const names = [
  'Ivoirienne',
  'Nigériane',
  'Nigérienne',
  'Guinée',
  'Guinée-Bissau',
  'Côte d’Ivoire',
  'إيفوارية',
];
const list = names.map((name) => ({ id: name, name }));

test.each([
  ['Ivoirien', ['Ivoirienne'], 'Ivoirienne'],
  ['nigérian', ['Nigériane'], 'Nigériane'],
  ['guinée ', ['Guinée', 'Guinée-Bissau'], 'Guinée'],
  ["cote d'ivoire", ['Côte d’Ivoire'], 'Côte d’Ivoire'],
  ['إيفواري', ['إيفوارية'], 'إيفوارية'],
  ['Ni', ['Nigériane', 'Nigérienne'], undefined],
  ['Atlante', [], undefined],
  [' ', [], undefined],
])('%j finds %j, and names %s', (typed, found, named) => {
  const entries = findEntries(list, typed);
  expect([entries.found.map(({ id }) => id), entries.named?.id]).toEqual([found, named]);
});
