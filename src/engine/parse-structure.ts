import { isMap, type JsonMap } from '@/entities/codecs';

/** The keys of the object that the top level holds under `name`, in the order of the text. */
function keysInOrder(json: string, name: string): string[] {
  const keys: string[] = [];
  let depth = 0;
  let section = '';
  for (const [token, key] of json.matchAll(/("(?:[^"\\]|\\.)*")\s*:|"(?:[^"\\]|\\.)*"|[{}[\]]/g)) {
    if (key && depth === 1) section = JSON.parse(key);
    else if (key && depth === 2 && section === name) keys.push(JSON.parse(key));
    else if (token === '{' || token === '[') depth++;
    else if (token === '}' || token === ']') depth--;
  }
  return keys;
}

/**
 * Reads a page structure. Blocks stand in the order of the text, also where their keys look like numbers, which
 * JavaScript would put first.
 */
export function parseStructure(json: string): JsonMap {
  const structure: unknown = JSON.parse(json);
  if (!isMap(structure)) throw new TypeError('a page structure must be an object');
  for (const name of ['organisms', 'footer']) {
    const blocks = structure[name];
    if (!isMap(blocks) || !Object.keys(blocks).some((key) => /^\d+$/.test(key))) continue;
    structure[name] = Object.fromEntries(keysInOrder(json, name).map((key) => [`${key}.`, blocks[key]]));
  }
  return structure;
}
