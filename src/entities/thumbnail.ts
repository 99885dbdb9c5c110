import * as z from 'zod/mini';
import { lenientEnum, opt, text } from './codecs';

/** What a thumbnail's `value` holds: an address, the name of one of the app's own pictures ("LOCAL"), letters … */
export const MediaType = lenientEnum(
  ['IMAGE', 'VIDEO', 'AUDIO', 'LOCAL', 'LETTERS', 'AVATAR', '', 'EXTERNAL', 'PDF', 'DATA', 'IMAGE_DATA'],
  '',
);
export type MediaType = z.output<typeof MediaType>;

/** Its kind is its `type`, also where the server says it elsewhere, or nowhere: a file's name alone is no address. */
export const Thumbnail = z
  .object({
    type: opt(MediaType),
    mediaType: opt(MediaType),
    backgroundColor: opt(lenientEnum(['DARK', ''], '')),
    value: opt(text),
    /** `value` for the dark theme. */
    darkValue: opt(text),
  })
  .check(
    z.overwrite((thumbnail) => {
      thumbnail.type ||= thumbnail.mediaType;
      if (!thumbnail.type && /^[\w-]+\.svg$/.test(thumbnail.value ?? '')) thumbnail.type = 'LOCAL';
      return thumbnail;
    }),
  );
export type Thumbnail = z.output<typeof Thumbnail>;
