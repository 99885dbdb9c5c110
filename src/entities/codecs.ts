import * as z from 'zod/mini';
import { isMap, type JsonMap, parseWhole } from '@/core/parse-json';

export { isMap, type JsonMap };

/** Whatever the server sends, typed as what it should be. */
const wire = <Value>() => z.unknown() as unknown as z.ZodMiniCustom<Value, Value>;

/** `schema.safeParse(json, AS_WRITTEN)` fails at the first odd value, and names it. */
export const AS_WRITTEN: object = { isStrict: true };

/** What a server means that writes numbers and truth values as texts, texts as numbers, or an empty map as an empty list. */
function meaningOf(given: unknown): unknown {
  // A longer one has lost its last digits on the way: it would name another bill, or another paper.
  if (typeof given === 'number')
    return Math.abs(given) <= Number.MAX_SAFE_INTEGER ? String(given) : undefined;
  if (Array.isArray(given) && !given.length) return {};
  const isWrittenAsText = /^(true|false|-?(0|[1-9]\d*)(\.\d+)?)$/.test(String(given));
  return typeof given === 'string' && isWrittenAsText ? JSON.parse(given) : undefined;
}

/** Also reads what the server means by an odd value. What can't be read even so is as if it were absent, unless it `isVital`. */
function forgiving<Field extends z.ZodMiniType>(field: Field, isVital = false): Field {
  const { run } = field._zod;
  field._zod.run = (payload, context) => {
    const given = payload.value;
    const result = run(payload, context) as typeof payload;
    if (!result.issues.length) return result;
    const read = (value: unknown) => run({ value, issues: [] }, context) as typeof payload;
    const canRead = (value: unknown) => !read(value).issues.length;
    // Where a template has no value, it leaves an empty text.
    if (given === '' && canRead(undefined)) return read(undefined);
    if ('isStrict' in context) return result;
    const meant = meaningOf(given);
    if (meant !== undefined && canRead(meant)) return read(meant);
    if (isVital) return result;
    const rows = Array.isArray(given) ? given.filter((row) => canRead([row])) : undefined;
    return read(rows?.length && canRead(rows) ? rows : undefined);
  };
  return field;
}

export const text = forgiving(z.string(), true);

/** The list that an answer is about: odd rows are left out, but what is no list is no empty one. */
export const rows = <Row extends z.ZodMiniType>(row: Row) => forgiving(z.array(row));

type Absent<Value> = Value | null | undefined;
type Optional<Schema extends z.ZodMiniType> = z.ZodMiniCodec<
  z.ZodMiniOptional<z.ZodMiniCustom<Absent<z.input<Schema>>, Absent<z.input<Schema>>>>,
  z.ZodMiniOptional<Schema>
>;

function absentOr<Schema extends z.ZodMiniType>(schema: Schema, isVital: boolean): Optional<Schema> {
  const field = z.optional(schema);
  // Pages hold tens of thousands of these, nearly all of them absent: a codec would take five steps for each.
  field._zod.run = (payload, context) => {
    if (payload.value !== undefined && payload.value !== null) return schema._zod.run(payload, context);
    payload.value = undefined;
    return payload;
  };
  return forgiving(field, isVital) as unknown as Optional<Schema>;
}

/** An optional field. An absent key and null are the same, and neither is written. */
export const opt = <Schema extends z.ZodMiniType>(schema: Schema) => absentOr(schema, false);

/**
 * The same for what says who may do something, what it costs, or what is sent to do it. Read as absent it would let
 * everybody in, or cost nothing: one that can't be read costs the record that it stands in.
 */
export const vital = <Schema extends z.ZodMiniType>(schema: Schema) => absentOr(schema, true);

const orElse = <Schema extends z.ZodMiniType>(schema: Schema, fallback: z.input<Schema>, isVital: boolean) =>
  forgiving(
    z.codec(z.optional(wire<z.input<Schema> | null | undefined>()), schema, {
      decode: (value) => value ?? fallback,
      encode: (value) => value,
    }),
    isVital,
  );

/** An optional field with a value of its own when the server sends none. */
export const optOr = <Schema extends z.ZodMiniType>(schema: Schema, fallback: z.input<Schema>) =>
  orElse(schema, fallback, false);

/** The same for what is `vital`, and for an answer that may be empty: one that can't be read is no empty one. */
export const vitalOr = <Schema extends z.ZodMiniType>(schema: Schema, fallback: z.input<Schema>) =>
  orElse(schema, fallback, true);

/**
 * True for true and "true"; anything else, absent included, is false. Written as text.
 * Optional in the type alone, so that records made in code name only the flags they raise.
 */
export const flag = z.codec(
  z.optional(wire<boolean | 'true' | 'false' | null | undefined>()),
  wire<boolean | undefined>() as unknown as z.ZodMiniOptional<z.ZodMiniBoolean>,
  {
    decode: (value) => value === true || value === 'true',
    encode: (value) => (value ? ('true' as const) : ('false' as const)),
  },
);

/** Decimal text to an integer; undefined for anything that isn't exactly one. */
export function parseStringToInt(value: string): number | undefined {
  if (!/^[+-]?\d+$/.test(value)) return undefined;
  const number = Number(value);
  return Number.isSafeInteger(number) ? number : undefined;
}

export function intFromString(value: unknown): number | undefined {
  if (typeof value === 'string') return parseStringToInt(value);
  return Number.isInteger(value) ? (value as number) : undefined;
}

/** An integer that also comes as decimal text; unreadable counts as absent. Written as text. */
export const integerText = z.codec(
  z.optional(wire<number | string | null | undefined>()),
  z.optional(z.int()),
  { decode: intFromString, encode: (value) => (value === undefined ? undefined : String(value)) },
);

/** Any JSON number, cut to an integer toward zero. */
export const wholeNumber = forgiving(
  z.codec(z.number(), z.int(), { decode: Math.trunc, encode: (value) => value }),
  true,
);

export const jsonMap = z.custom<JsonMap>(isMap, 'expected an object');

/** An enumeration whose unknown wire texts can't be read. Members are their wire texts. */
export const strictEnum = <const Texts extends readonly [string, ...string[]]>(...texts: Texts) =>
  z.enum(texts, {
    error: (issue) => `\`${issue.input}\` is not one of the supported values: ${texts.join(', ')}`,
  });

/** An enumeration whose unknown wire texts count as `fallback`. */
export const lenientEnum = <const Texts extends readonly [string, ...string[]]>(
  texts: Texts,
  fallback: Texts[number],
) =>
  z.codec(wire<Texts[number]>(), wire<Texts[number]>(), {
    decode: (value) => (texts.includes(value) ? value : fallback),
    encode: (value) => value,
  });

/** "#rrggbb" or "#aarrggbb" on the wire, a CSS colour in the app; without "#" or of another length it counts as absent. */
export const colour = forgiving(
  z.codec(z.optional(wire<string | null | undefined>()), z.optional(text), {
    decode: (value, context) => {
      if (typeof value !== 'string' || !value.startsWith('#')) return undefined;
      const digits = value.slice(1);
      if (!/^[\da-f]+$/i.test(digits)) {
        context.issues.push({ code: 'custom', message: 'not a colour', input: value });
        return z.NEVER;
      }
      if (digits.length !== 6 && digits.length !== 8) return undefined;
      const [alpha, rgb] = digits.length === 8 ? [digits.slice(0, 2), digits.slice(2)] : ['ff', digits];
      return `#${rgb}${alpha}`.toLowerCase();
    },
    encode: (value) => value && `#${value.slice(7)}${value.slice(1, 7)}`,
  }),
);

/** JSON text holding an object, read as that object; anything else counts as absent. */
export function stringToMap(value: string): JsonMap | undefined {
  try {
    return jsonMap.safeParse(parseWhole(value)).data;
  } catch {
    return undefined;
  }
}

type WireNames<Record extends object, Names extends Partial<{ [Key in keyof Record]: string }>> = {
  [Key in keyof Record as Names[Key] extends string ? Names[Key] : Key]: Record[Key];
};

/** A record some of whose fields have other names on the wire: `renamed(z.object({ pinPad }), { pinPad: 'pin_pad' })`. */
export function renamed<
  Schema extends z.ZodMiniObject,
  const Names extends { [Key in keyof z.input<Schema>]?: string },
>(schema: Schema, names: Names) {
  const pairs = Object.entries(names) as [string, string][];
  return z.codec(z.custom<WireNames<z.input<Schema>, Names>>(isMap, 'expected an object'), schema, {
    decode: (wire) => {
      const { ...record } = wire as JsonMap;
      for (const [name] of pairs) delete record[name];
      for (const [name, wireName] of pairs) record[name] = (wire as JsonMap)[wireName];
      return record as z.input<Schema>;
    },
    encode: (record) => {
      const { ...wire } = record as JsonMap;
      for (const [name] of pairs) delete wire[name];
      for (const [name, wireName] of pairs) wire[wireName] = (record as JsonMap)[name];
      return wire as WireNames<z.input<Schema>, Names>;
    },
  });
}
