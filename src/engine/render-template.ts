import Mustache from 'mustache';
import type { JsonMap } from '@/entities/codecs';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#x27;',
  '/': '&#x2F;',
};

const escapeHtml = (text: string) =>
  text.replace(/[&<>"'/]/g, (character) => ENTITIES[character] ?? character);

const textOf = (value: unknown) =>
  value === undefined || value === null
    ? ''
    : typeof value === 'object'
      ? JSON.stringify(value)
      : String(value);

// Inserted values stand between these in the rendered text until `toJsonText` has made them safe.
const START = '\uE000';
const END = '\uE001';
const mark = (text: string) => START + text.replace(/[\uE000\uE001]/g, '') + END;

/** One step into a value; `found` tells a key that holds nothing from no such key. */
function step(value: unknown, part: string): { found: boolean; value?: unknown } {
  if (Array.isArray(value)) {
    return /^\d+$/.test(part) && Number(part) < value.length
      ? { found: true, value: value[Number(part)] }
      : { found: false };
  }
  if (typeof value !== 'object' || value === null) return { found: false };
  // Blocks whose keys look like numbers have come with a full stop behind them.
  const key = Object.hasOwn(value, part) ? part : `${part}.`;
  return Object.hasOwn(value, key) ? { found: true, value: (value as JsonMap)[key] } : { found: false };
}

/** The values in force, innermost first. */
type Scope = { value: unknown; outer?: Scope };

/** A dotted name finds its first part from the innermost value outward, the others inside what was found. */
function lookup(name: string, scope: Scope): unknown {
  if (name === '.') return scope.value;
  const [first = '', ...rest] = name.split('.');
  for (let place: Scope | undefined = scope; place; place = place.outer) {
    let result = step(place.value, first);
    if (!result.found) continue;
    for (const part of rest) result = step(result.value, part);
    return result.value;
  }
  return undefined;
}

type Token = [kind: string, name: string, start: number, end: number, children: Token[]];

/** The library parses; its own rendering takes "" and 0 for false and calls functions, which no template means. */
function render(tokens: Token[], scope: Scope): string {
  let output = '';
  for (const [kind, name, , , children] of tokens) {
    if (kind === 'text') output += name;
    else if (kind === 'name') output += mark(escapeHtml(textOf(lookup(name, scope))));
    else if (kind === '&') output += mark(textOf(lookup(name, scope)));
    else if (kind === '#' || kind === '^') {
      const value = lookup(name, scope);
      const items = value === undefined || value === null || value === false ? [] : [value].flat();
      if (kind === '#') for (const item of items) output += render(children, { value: item, outer: scope });
      else if (!items.length) output += render(children, scope);
    }
  }
  return output;
}

const ESCAPE_OR_SPECIAL = /\\(?:["\\/bfnrt]|u[\da-f]{4})|["\\\p{Cc}]/giu;

/** A value inside a JSON string: what would end or break the string is escaped, what is escaped already stays. */
const insideString = (value: string) =>
  value.replace(ESCAPE_OR_SPECIAL, (match) =>
    match.length > 1 ? match : JSON.stringify(match).slice(1, -1),
  );

const endsInsideString = (text: string, inside: boolean) =>
  (text.replace(/\\./gs, '').split('"').length - 1) % 2 ? !inside : inside;

function toJsonText(rendered: string): string {
  let inside = false;
  let json = '';
  for (const piece of rendered.split(START)) {
    const end = piece.indexOf(END);
    const value = end < 0 ? '' : piece.slice(0, end);
    const text = piece.slice(end + 1);
    // Outside of strings only whole JSON can stand, which opens no string that it doesn't close.
    json += (inside ? insideString(value) : value) + text;
    inside = endsInsideString(text, inside);
  }
  return json;
}

/** The JSON text that a page's template gives with this data. Raises what is wrong in the template. */
export const renderTemplate = (template: string, data: JsonMap): string =>
  toJsonText(render(Mustache.parse(template) as unknown as Token[], { value: data }));
