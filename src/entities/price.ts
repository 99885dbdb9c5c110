import * as z from 'zod/mini';
import { typedAmount, ungrouped } from '@/core/amounts';
import { isMap, opt, text, vital } from './codecs';

const price = z.object({ currency: opt(text), value: vital(text) });

/** An amount as the server formats it. Where it also tells the currency as `key`, that is the one to show. */
export const Price = z.codec(
  z.custom<z.input<typeof price> & { key?: string | null }>(isMap, 'expected an object'),
  price,
  {
    decode: ({ key, ...wire }) => ({ ...wire, currency: key || wire.currency }),
    encode: (wire) => wire,
  },
);
export type Price = z.output<typeof Price>;

/** A number that servers also write as an amount: "10 000", "50,0". What is none counts as absent. */
export const writtenAmount = z.codec(z.optional(z.custom<number | string | null>()), z.optional(z.number()), {
  decode: (value) => typedAmount(ungrouped(String(value ?? ''))),
  encode: (value) => value,
});
