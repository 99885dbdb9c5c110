import * as z from 'zod/mini';
import { lenientEnum, opt, text } from './codecs';

/** What a thumbnail's `value` holds: an address, the name of one of the app's own pictures ("LOCAL"), letters … */
export const MediaType = lenientEnum(
  ['IMAGE', 'VIDEO', 'AUDIO', 'LOCAL', 'LETTERS', 'AVATAR', '', 'EXTERNAL', 'PDF', 'DATA', 'IMAGE_DATA'],
  '',
);
export type MediaType = z.output<typeof MediaType>;

export const Thumbnail = z.object({
  type: opt(MediaType),
  mediaType: opt(MediaType),
  backgroundColor: opt(lenientEnum(['DARK', ''], '')),
  value: opt(text),
  /** `value` for the dark theme. */
  darkValue: opt(text),
});
export type Thumbnail = z.output<typeof Thumbnail>;
