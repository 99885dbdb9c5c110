import Mustache from 'mustache';
import { isMap, type JsonMap, parseJson } from '@/core/parse-json';
import { UnreadBlock } from './unread-block';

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

type Token = [kind: string, text: string, start: number, end: number, children: Token[]];

const ESCAPE_OR_SPECIAL = /\\(?:["\\/bfnrt]|u[\da-fA-F]{4})|["\\\p{Cc}]/gu;

/** A value inside a JSON string: what would end or break the string is escaped, what is escaped already stays. */
const insideString = (value: string) =>
  value.replace(ESCAPE_OR_SPECIAL, (match) =>
    match.length > 1 ? match : JSON.stringify(match).slice(1, -1),
  );

/** Ordinary pages have no more blocks than this, and are read whole. */
const READ_AT_ONCE = 12;
/** In the page, its organisms, one of them. */
const BLOCK_DEPTH = 3;
/** Holds the place of a block that is set aside. */
const UNREAD = '#unread';

/** Writes a page's JSON text in one go. Where a value stands, inside a string or not, decides how it is written. */
class Page {
  #json = '';
  #insideString = false;
  #depth = 0;
  #blocks = 0;
  /** The page's text so far, while that of a block to set aside is written. */
  #beforeBlock?: string;
  readonly #unread: UnreadBlock[] = [];

  /** The library parses; its own rendering takes "" and 0 for false and calls functions, which no template means. */
  write(tokens: Token[], scope: Scope): void {
    for (const token of tokens) {
      const { 0: kind, 1: text, 4: children } = token;
      if (kind === 'text') {
        this.#writeText(text);
      } else if (kind === 'name' || kind === '&') {
        const value = textOf(lookup(text, scope));
        const written = kind === 'name' ? escapeHtml(value) : value;
        // Outside of strings only whole JSON can stand.
        this.#json += this.#insideString ? insideString(written) : written;
      } else if (kind === '#' || kind === '^') {
        const value = lookup(text, scope);
        const items = value === undefined || value === null || value === false ? [] : [value].flat();
        if (kind === '#') for (const item of items) this.write(children, { value: item, outer: scope });
        else if (!items.length) this.write(children, scope);
      }
    }
  }

  /** The template's own text alone tells where strings and blocks begin and end: no value is looked through. */
  #writeText(text: string): void {
    let written = 0;
    for (let at = 0; at < text.length; at++) {
      const character = text[at];
      if (character === '\\') at++;
      else if (character === '"') this.#insideString = !this.#insideString;
      else if (this.#insideString) continue;
      else if (character === '{' || character === '[') {
        if (++this.#depth < BLOCK_DEPTH) this.#blocks = 0;
        if (this.#depth !== BLOCK_DEPTH || character !== '{' || ++this.#blocks <= READ_AT_ONCE) continue;
        this.#beforeBlock = this.#json + text.slice(written, at);
        this.#json = '';
        written = at;
      } else if (character === '}' || character === ']') {
        if (this.#depth-- !== BLOCK_DEPTH || this.#beforeBlock === undefined) continue;
        const place = this.#unread.push(new UnreadBlock(this.#json + text.slice(written, at + 1))) - 1;
        this.#json = `${this.#beforeBlock}{"${UNREAD}":${place}}`;
        this.#beforeBlock = undefined;
        written = at + 1;
      }
    }
    this.#json += text.slice(written);
  }

  read(): unknown {
    const page = parseJson((this.#beforeBlock ?? '') + this.#json);
    for (const blocks of isMap(page) ? [page.organisms, page.footer].filter(isMap) : []) {
      for (const key in blocks) blocks[key] = this.#unread[Object(blocks[key])[UNREAD]] ?? blocks[key];
    }
    return page;
  }
}

/** The JSON that a page's template gives with this data. Raises what is wrong in the template or in that text. */
export function renderTemplate(template: string, data: JsonMap): unknown {
  const page = new Page();
  page.write(Mustache.parse(template) as unknown as Token[], { value: data });
  return page.read();
}
