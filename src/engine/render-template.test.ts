import { expect, test } from 'vitest';
import { parseJson } from '@/core/parse-json';
import type { JsonMap } from '@/entities/codecs';
import { renderTemplate } from './render-template';
import { readBlock } from './unread-block';

const inString = (tag: string) => `{"value":"${tag}"}`;

test.each([
  [
    'escapes with its own table',
    inString('{{a}}'),
    { a: `Transfert d'argent <a/b> = "1"` },
    'Transfert d&#x27;argent &lt;a&#x2F;b&gt; = &quot;1&quot;',
  ],
  ['leaves triple braces as they are', inString('{{{a}}}'), { a: '/app?x=1&y=2' }, '/app?x=1&y=2'],
  [
    'keeps the page whole over line breaks, quotes and backslashes',
    inString('{{{a}}}'),
    { a: 'C:\\dir "x"\r\nend\\' },
    'C:\\dir "x"\r\nend\\',
  ],
  [
    'takes no capital letter for an escape',
    inString('{{a}}'),
    { a: 'A\\B C:\\Temp \\U00e9' },
    'A\\B C:\\Temp \\U00e9',
  ],
  ['keeps what is escaped already', inString('{{{a}}}'), { a: 'one\\ntwo \\"three\\"' }, 'one\ntwo "three"'],
  ['inserts nothing for what is absent', inString('[{{a}}{{b.c}}{{d}}]'), { a: null, b: 1 }, '[]'],
  [
    'takes a dotted name from the nearest map that has its first part',
    inString('{{#in}}{{a.b}}{{/in}}'),
    { a: { b: 'outer' }, in: { a: {} } },
    '',
  ],
  ['reads list elements by number', inString('{{a.1.b}}{{a.2.b}}'), { a: [{ b: 'x' }, { b: 'y' }] }, 'y'],
  [
    'draws sections for "", 0 and "false"',
    inString('{{#a}}a{{/a}}{{#b}}b{{/b}}{{#c}}c{{/c}}{{#d}}d{{/d}}'),
    { a: '', b: 0, c: 'false', d: false },
    'abc',
  ],
  [
    'repeats sections over lists',
    inString('{{#a}}{{.}}{{^last}},{{/last}}{{/a}}{{^none}}!{{/none}}'),
    { a: [1, 2], none: [] },
    '1,2,!',
  ],
])('%s', (_, template, data, expected) => {
  expect(renderTemplate(template, data)).toEqual({ value: expected });
});

test('ready JSON members stand outside of strings, and strings after them are still safe', () => {
  const template = '{"kind":"x"{{{members}}},"title":"{{{title}}}"}';
  const json = renderTemplate(template, { members: ',"items":["a\\"b",{"c":1}]', title: 'say "hi"\n' });
  expect(json).toEqual({ kind: 'x', items: ['a"b', { c: 1 }], title: 'say "hi"\n' });
});

test('blocks whose keys look like numbers find their data', () => {
  const answer = parseJson('{"organisms":{"20":{"title":"first"},"3":{"title":"second"}}}') as JsonMap;
  const json = renderTemplate(inString('{{organisms.20.title}}, {{organisms.3.title}}'), answer);
  expect(json).toEqual({ value: 'first, second' });
});

test('the blocks far down a long page are read one by one, in order, and a broken one fails alone', () => {
  const keys = Array.from({ length: 40 }, (_, index) => 40 - index);
  const block = (key: number) =>
    `"${key}":{"title":"{ \\"[ {{{title}}}","rows":[{{#rows}}{"n":{{.}} },{{/rows}}{}]{{{more.${key}}}} }`;
  const page = renderTemplate(`{"organisms":{ ${keys.map(block)} },"footer":{"pay":{"label":"Pay"} } }`, {
    title: '}"',
    rows: [1, 2],
    more: { 2: ',"tags":[{}]', 5: ',broken' },
  }) as { organisms: JsonMap; footer: JsonMap };

  expect(Object.keys(page.organisms)).toEqual(keys.map((key) => `${key}.`));
  expect(page.footer).toEqual({ pay: { label: 'Pay' } });
  const whole = { title: '{ "[ }"', rows: [{ n: 1 }, { n: 2 }, {}] };
  expect(Object.values(page.organisms).map(readBlock)).toEqual(
    keys.map((key) => (key === 5 ? undefined : key === 2 ? { ...whole, tags: [{}] } : whole)),
  );
  // A view reads its record again whenever it is given another object.
  expect(readBlock(page.organisms['1.'])).toBe(readBlock(page.organisms['1.']));
});

test('a page of ordinary length fails as a whole when one of its blocks is broken', () => {
  expect(() => renderTemplate('{"organisms":{"a":{},"b":{"n":{{n}} } } }', {})).toThrow(SyntaxError);
});
