import { expect, test } from 'vitest';
import { parseJson } from './parse-json';

test('blocks keep the order of the text, also under keys that look like numbers', () => {
  const text = `{
    "title": "\\"organisms\\": {",
    "organisms": { "b": {"n": "1", "x": {"9": 0}}, "10": {"n": "2"}, "2" : {"n": "3"}, "a": {"n": "4"} },
    "footer": { "z": {}, "y": {} }
  }`;
  const { organisms, footer } = parseJson(text) as Record<string, Record<string, { n: string }>>;
  expect(Object.values(organisms ?? {}).map(({ n }) => n)).toEqual(['1', '2', '3', '4']);
  expect(Object.keys(footer ?? {})).toEqual(['z', 'y']);
});

test('an id longer than a number can be keeps its last digits', () => {
  const text = '{"id": 1788012345678901234, "text": "a \\"1788012345678901234, b", "price": [5, -2.5e3]}';
  expect(parseJson(text)).toEqual({
    id: '1788012345678901234',
    text: 'a "1788012345678901234, b',
    price: [5, -2500],
  });
});
