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
