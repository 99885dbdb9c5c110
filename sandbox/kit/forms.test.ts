/*
 * Renders records through the template and the data that one form yields, and compares the
 * resulting objects.
 */
import { expect, test } from 'vitest';
import { renderTemplate } from '@/engine/render-template';
import { dataFor, type Form, templateOfFields } from './forms';

const form: Form = { title: 'text', max: 'text', tiles: [{ title: 'text', blocked: 'text' }] };
const rendered = (record: object) =>
  renderTemplate(`{"kind":"tiles"${templateOfFields(form)} }`, dataFor(record, form));

test('a record comes out of its template in texts, with the fields that the form doesn’t know', () => {
  // The empty tile must not pick up "Outer" from the record around it; `dataFor` sets null there.
  const tiles = [{ title: 'L&#x27;eau & "le feu"', blocked: true, body: { to: 'a/b' } }, {}];
  expect(rendered({ title: 'Outer', max: 0, tiles })).toEqual({
    kind: 'tiles',
    title: 'Outer',
    max: '0',
    tiles: [
      { title: 'L&#x27;eau & "le feu"', blocked: 'true', body: { to: 'a/b' } },
      { title: '', blocked: '' },
    ],
  });
});

test('a value of another kind than its form says is not lost', () => {
  // `max` is written twice, as "" by its tag and then as [7] from `members`; the later one wins.
  expect(rendered({ max: [7], tiles: [{ title: { fr: 'Eau' } }] })).toMatchObject({
    max: [7],
    tiles: [{ title: { fr: 'Eau' } }],
  });
});
