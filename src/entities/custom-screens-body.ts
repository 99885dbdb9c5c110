import * as z from 'zod/mini';
import { jsonMap, opt, text } from './codecs';

/** Fields that a finished payment adds to later data requests of the named screens. */
export const CustomScreensBodyData = z.object({
  screenNames: opt(z.array(text)),
  body: opt(jsonMap),
  msisdn: opt(text),
});
export type CustomScreensBodyData = z.output<typeof CustomScreensBodyData>;
