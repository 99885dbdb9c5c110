import { isMap } from '@/core/parse-json';
import type { Json } from './kit';

/**
 * The fields of a record that its template writes one by one, each as a text: "" where there is none. A field that the
 * form doesn't name goes through as ready JSON.
 */
export type Form = { [field: string]: 'text' | Form | [Form] };

function tagsOf(name: string, field: Form[string]): string {
  if (field === 'text') return `"{{{${name}}}}"`;
  if (Array.isArray(field)) return `[{{#${name}}}${objectOf(field[0])}{{^last}},{{/last}}{{/${name}}}]`;
  return `{{#${name}}}${objectOf(field)}{{/${name}}}{{^${name}}}null{{/${name}}}`;
}

const fieldsOf = (form: Form) =>
  Object.entries(form).map(([name, field]) => `"${name}":${tagsOf(name, field)}`);

// The blanks keep the braces of JSON apart from those of the tags.
const objectOf = (form: Form) => `{ ${fieldsOf(form).join(',')}{{{members}}} }`;

/** The mustache text of a record's fields, to follow a field that the template has written itself. */
export const templateOfFields = (form: Form = {}) => `${['', ...fieldsOf(form)].join(',')}{{{members}}}`;

/** Undefined where the value is of another kind than the template writes. */
function valueFor(field: Form[string], value: unknown): unknown {
  if (field === 'text') return typeof value === 'object' ? undefined : value;
  if (!Array.isArray(field)) return isMap(value) ? dataFor(value, field) : undefined;
  if (!Array.isArray(value) || !value.every(isMap)) return undefined;
  return value.map((item, index) => ({ ...dataFor(item, field[0]), last: index === value.length - 1 }));
}

/** A record as the data of its template. What it lacks is null, or a tag would find the field of the record around it. */
export function dataFor(record: object, form: Form = {}): Json {
  const others: Json = { ...record };
  const data: Json = {};
  for (const [name, field] of Object.entries(form)) {
    data[name] = valueFor(field, others[name] ?? undefined) ?? null;
    if (data[name] !== null || !others[name]) delete others[name];
  }
  const members = JSON.stringify(others).slice(1, -1);
  return { ...data, members: members && `,${members}` };
}
