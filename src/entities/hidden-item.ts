import * as z from 'zod/mini';
import { toDateTime } from '@/core/dates';
import { opt, text } from './codecs';

const moment = z.codec(text, z.date(), {
  decode: (value, context) => {
    const date = toDateTime(value);
    if (date) return date;
    context.issues.push({ code: 'custom', message: 'not a moment', input: value });
    return z.NEVER;
  },
  encode: (date) => date.toISOString(),
});

/** An item that the customer hid for a while. */
export const HiddenItem = z.object({
  itemId: opt(text),
  /** The block that lists it. */
  itemName: opt(text),
  hideUntil: opt(moment),
});
export type HiddenItem = z.output<typeof HiddenItem>;

export const isHidden = ({ hideUntil }: HiddenItem, now = new Date()) =>
  hideUntil !== undefined && now < hideUntil;
