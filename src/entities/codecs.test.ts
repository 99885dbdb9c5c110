import { expect, test } from 'vitest';
import * as z from 'zod/mini';
import {
  AS_WRITTEN,
  colour,
  flag,
  integerText,
  jsonMap,
  lenientEnum,
  opt,
  optOr,
  strictEnum,
  text,
  vital,
} from './codecs';

const Sample = z.object({
  name: opt(text),
  kind: optOr(strictEnum('', 'ROUTE'), ''),
  mood: opt(lenientEnum(['HAPPY', 'SAD'], 'SAD')),
  shown: flag,
  index: integerText,
  tint: colour,
});

test('an empty object reads as a record with its defaults, and null as absent', () => {
  const empty = {
    name: undefined,
    kind: '',
    mood: undefined,
    shown: false,
    index: undefined,
    tint: undefined,
  };
  expect(z.decode(Sample, {})).toEqual(empty);
  expect(
    z.decode(Sample, { name: null, kind: null, mood: null, shown: null, index: null, tint: null }),
  ).toEqual(empty);
});

test('what is read is written back in wire form', () => {
  const record = z.decode(Sample, {
    name: 'a',
    kind: 'ROUTE',
    shown: 'true',
    index: '42',
    tint: '#801A2B3C',
  });
  expect(record).toMatchObject({ kind: 'ROUTE', shown: true, index: 42, tint: '#1a2b3c80' });
  expect(JSON.parse(JSON.stringify(z.encode(Sample, record)))).toEqual({
    name: 'a',
    kind: 'ROUTE',
    shown: 'true',
    index: '42',
    tint: '#801a2b3c',
  });
});

test.each([
  [{ name: 5 }, '"expected": "string"'],
  [{ kind: 'PAGE' }, '`PAGE` is not one of the supported values: , ROUTE'],
  [{ tint: '#GGGGGG' }, 'not a colour'],
])('%j is not as it should be written', (json, message) => {
  const { error } = Sample.safeParse(json, AS_WRITTEN);
  expect(error?.message).toContain(message);
});

test.each([
  [{ shown: 'TRUE' }, { shown: false }],
  [{ shown: 1 }, { shown: false }],
  [{ index: '4.0' }, { index: undefined }],
  [{ index: '99999999999999999999' }, { index: undefined }],
  [{ mood: 'ANGRY' }, { mood: 'SAD' }],
  [{ tint: '#fff' }, { tint: undefined }],
  [{ tint: '1a2b3c' }, { tint: undefined }],
])('%j reads leniently', (json, expected) => {
  expect(Sample.parse(json)).toMatchObject(expected);
});

const Page = z.object({
  title: opt(text),
  isNew: opt(z.boolean()),
  rows: opt(z.array(Sample)),
  first: opt(Sample),
  count: opt(z.number()),
  body: opt(jsonMap),
  offers: opt(z.array(z.object({ name: text, rule: vital(Sample) }))),
});

test.each([
  [{ title: 5 }, { title: '5' }],
  [{ title: 2 ** 60 }, { title: undefined }],
  [
    { title: {}, first: { name: 'a' } },
    { title: undefined, first: { name: 'a' } },
  ],
  [
    { title: 'a', first: 'none' },
    { title: 'a', first: undefined },
  ],
  [{ first: { name: true, kind: 'PAGE', tint: '#GGGGGG', index: '4' } }, { first: { kind: '', index: 4 } }],
  [{ rows: [{ name: 'a' }, 'b', null, { name: 3 }] }, { rows: [{ name: 'a' }, { name: '3' }] }],
  [{ rows: {} }, { rows: undefined }],
  [
    { title: ['a'], isNew: 'true', count: '1.5', body: [] },
    { title: undefined, isNew: true, count: 1.5, body: {} },
  ],
  [
    {
      offers: [
        { name: 5, rule: null },
        { name: 'a', rule: 'members' },
        { name: 'b', rule: { name: {} } },
        { name: 'c', rule: '' },
      ],
    },
    {
      offers: [
        { name: '5', rule: undefined },
        { name: 'b', rule: { name: undefined } },
        { name: 'c', rule: undefined },
      ],
    },
  ],
])('where one odd value may cost no more than itself, %j reads as %j', (json, expected) => {
  expect(Page.parse(json)).toMatchObject(expected);
  expect(Page.safeParse(json, AS_WRITTEN).success).toBe(false);
});
