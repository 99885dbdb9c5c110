import { isMap } from '@/core/parse-json';
import type { Json } from './kit';

/**
 * Every answer of the sandbox's backend leaves through `strictly`, as a server may write it that sends no more than it
 * must: what works here works with any. The place of a value alone decides which form it takes, so each run meets the
 * same.
 */
export function strictly(value: unknown, place: string): unknown {
  if (typeof value === 'string') return textAt(place, value);
  if (typeof value === 'number' || typeof value === 'boolean') return oneOf(place, value, String(value));
  if (Array.isArray(value))
    return value.length ? value.map((item, index) => strictly(item, `${place}.${index}`)) : null;
  if (!isMap(value) || value instanceof Date) return value;
  return Object.keys(value).length ? mapAt(place, value) : [];
}

function oneOf<const Forms extends unknown[]>(place: string, ...forms: Forms): Forms[number] {
  const sum = [...place].reduce((total, character) => total + character.charCodeAt(0), 0);
  return forms[sum % forms.length];
}

/** The app sends these back as they came. */
const SENT_BACK = ['body', 'requestParams', 'devozeBody', 'requestPaymentStatus', 'properties'];

function mapAt(place: string, map: Json): Json {
  const fields = Object.entries(withoutExtras(place, map)).map(([name, value]) => {
    const at = `${place}.${name}`;
    if (value === undefined || value === null || value === '') return [name, oneOf(at, undefined, null, '')];
    // Whether the operator has activated something is never told in a text.
    const isFixed = SENT_BACK.includes(name) || name.endsWith('Activated');
    return [name, isFixed ? value : strictly(value, at)];
  });
  return { ...Object.fromEntries(fields), nextRelease: { since: 7 } };
}

/** Without what pictures and destinations needn't say. */
function withoutExtras(place: string, map: Json): Json {
  const { type, routeName = '', screenName, body, ...others } = map;
  if ((type === 'LOCAL' || type === 'IMAGE') && 'value' in map)
    return { ...others, ...oneOf(place, {}, { type }, { mediaType: type }) };
  if (typeof routeName !== 'string' || !isMap(body) || !screenName || body.screenName !== screenName)
    return map;

  const { screenName: _, ...request } = body;
  const besideRequest = { screenName, body: request };
  // What only loads a page again, such as a filter, says beside its request which one that is.
  if (!routeName) return { ...others, ...besideRequest };
  const path = routeName.replace(/^\/?/, oneOf(place, '/', ''));
  return { ...others, routeName: path, ...oneOf(place, { body }, besideRequest) };
}

const AMOUNT = /^[+-]?\d{1,3}( \d{3})+$/;
const REFERENCES: Record<string, string> = { '&': '&amp;', '"': '&quot;', "'": '&#x27;', '/': '&#x2F;' };

function textAt(place: string, text: string): unknown {
  if (text === 'true' || text === 'false') return oneOf(place, text, text === 'true');
  // One that begins with 0 is a code, an id or a phone number.
  if (String(Number(text)) === text) return oneOf(place, text, Number(text));
  if (AMOUNT.test(text)) return text.replaceAll(' ', oneOf(place, ' ', '\u00a0', ''));
  // Markup, pictures and documents are no texts of a template.
  if (/<|^data:|^[\w+/=]{200,}$/.test(text)) return text;
  const address = /^https?:/.test(text)
    ? `${text}${text.includes('?') ? '&' : '?'}lang=fr&currency=XOF&region=CI`
    : text;
  return address.replace(/[&"'/]/g, (character) => REFERENCES[character] ?? character);
}
