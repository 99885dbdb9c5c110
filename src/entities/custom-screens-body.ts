import * as z from 'zod/mini';
import { jsonMap, opt, text, vital } from './codecs';

/** Fields that a finished payment adds to later data requests of the named screens. */
export const CustomScreensBodyData = z.object({
  screenNames: vital(z.array(text)),
  body: vital(jsonMap),
  msisdn: opt(text),
});
export type CustomScreensBodyData = z.output<typeof CustomScreensBodyData>;
