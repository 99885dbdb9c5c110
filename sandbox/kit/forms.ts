import { isMap } from '@/core/parse-json';
import type { Json } from './kit';

/**
 * How a template writes the fields of a record, one by one. A "text" is HTML-escaped, a "path" (or an address) is not;
 * a "number" and a "flag" stand outside quotes. A field that the form doesn't name goes through as ready JSON.
 */
export type Form = { [field: string]: 'text' | 'path' | 'number' | 'flag' | Form | [Form] };

function tagsOf(name: string, field: Form[string]): string {
  if (Array.isArray(field)) return `[{{#${name}}}${objectOf(field[0])}{{^last}},{{/last}}{{/${name}}}]`;
  const either = (present: string, absent = 'null') =>
    `{{#${name}}}${present}{{/${name}}}{{^${name}}}${absent}{{/${name}}}`;
  if (field === 'text') return either(`"{{${name}}}"`);
  if (field === 'path') return either(`"{{{${name}}}}"`);
  if (field === 'number') return either(`{{${name}}}`);
  if (field === 'flag') return either('true', 'false');
  return either(objectOf(field));
}

const fieldsOf = (form: Form) =>
  Object.entries(form).map(([name, field]) => `"${name}":${tagsOf(name, field)}`);

// The blanks keep the braces of JSON apart from those of the tags.
const objectOf = (form: Form) => `{ ${fieldsOf(form).join(',')}{{{members}}} }`;

/** The mustache text of a record's fields, to follow a field that the template has written itself. */
export const templateOfFields = (form: Form = {}) => `${['', ...fieldsOf(form)].join(',')}{{{members}}}`;

const TYPES = { text: 'string', path: 'string', number: 'number', flag: 'boolean' };

/** Undefined where the value is of another kind than the template writes. */
function valueFor(field: Form[string], value: unknown): unknown {
  if (typeof field === 'string') return typeof value === TYPES[field] ? value : undefined;
  if (!Array.isArray(field)) return isMap(value) ? dataFor(value, field) : undefined;
  if (!Array.isArray(value) || !value.every(isMap)) return undefined;
  return value.map((item, index) => ({ ...dataFor(item, field[0]), last: index === value.length - 1 }));
}

/** A record as the data of its template. What it lacks is null, or a tag would find the field of the record around it. */
export function dataFor(record: object, form: Form = {}): Json {
  const others: Json = { ...record };
  const data: Json = {};
  for (const [name, field] of Object.entries(form)) {
    data[name] = valueFor(field, others[name]) ?? null;
    if (data[name] !== null) delete others[name];
  }
  const members = JSON.stringify(others).slice(1, -1);
  return { ...data, members: members && `,${members}` };
}
