import * as z from 'zod/mini';
import { opt, text, vital, wholeNumber } from './codecs';

/** What opens a partner's service. */
export const ExternalSpecificTokenEntity = z.object({
  key: opt(text),
  expiresIn: opt(wholeNumber),
  accessLink: vital(text),
});
