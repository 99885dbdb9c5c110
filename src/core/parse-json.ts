export type JsonMap = Record<string, unknown>;

export const isMap = (value: unknown): value is JsonMap =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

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

const TEXT_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g;
const whole = (token: string) =>
  /^-?\d+$/.test(token) && !Number.isSafeInteger(Number(token)) ? `"${token}"` : token;

/** `JSON.parse`, except that ids longer than JavaScript's numbers come as texts: rounded, they would name another thing. */
export const parseWhole = (json: string): unknown =>
  JSON.parse(/\d{16}/.test(json) ? json.replace(TEXT_OR_NUMBER, whole) : json);

/**
 * `JSON.parse`, except that the blocks of a page stand in the order of the text also where their keys look like
 * numbers, which JavaScript would put first. Such keys get a full stop behind them.
 */
export function parseJson(json: string): unknown {
  const value = parseWhole(json);
  if (!isMap(value)) return value;
  for (const name of ['organisms', 'footer']) {
    const blocks = value[name];
    if (!isMap(blocks) || !Object.keys(blocks).some((key) => /^\d+$/.test(key))) continue;
    value[name] = Object.fromEntries(keysInOrder(json, name).map((key) => [`${key}.`, blocks[key]]));
  }
  return value;
}
