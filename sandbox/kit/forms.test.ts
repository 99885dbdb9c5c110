import { expect, test } from 'vitest';
import { renderTemplate } from '@/engine/render-template';
import { dataFor, type Form, templateOfFields } from './forms';

const form: Form = { title: 'text', max: 'number', tiles: [{ title: 'text', url: 'path', blocked: 'flag' }] };
const rendered = (record: object) =>
  renderTemplate(`{"kind":"tiles"${templateOfFields(form)} }`, dataFor(record, form));

test('a record comes out of its template escaped, with the fields that the form doesn’t know', () => {
  const tiles = [{ title: `L'eau & "le feu"`, url: '/a?b&c', blocked: true, body: { to: 'a/b' } }, {}];
  expect(rendered({ title: 'Outer', max: 0, tiles })).toEqual({
    kind: 'tiles',
    title: 'Outer',
    max: 0,
    tiles: [
      { title: 'L&#x27;eau &amp; &quot;le feu&quot;', url: '/a?b&c', blocked: true, body: { to: 'a/b' } },
      { title: null, url: null, blocked: false },
    ],
  });
});

test('a value of another kind than its form says is not lost', () => {
  expect(rendered({ max: '7', tiles: [{ blocked: 'true' }] })).toMatchObject({
    max: '7',
    tiles: [{ blocked: 'true' }],
  });
});
