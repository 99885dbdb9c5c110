import * as z from 'zod/mini';
import { opt, text, vital } from './codecs';

/** An amount as the server formats it. */
export const Price = z.object({ currency: opt(text), value: vital(text) });
export type Price = z.output<typeof Price>;
