import * as z from 'zod/mini';
import { flag, opt, text } from './codecs';
import { DestinationModel } from './destination';
import { Thumbnail } from './thumbnail';

export const ItemStory = z.object({
  /** The story's picture in the strip. */
  thumbnail: opt(Thumbnail),
  seen: flag,
  /** Its own pictures. */
  items: opt(z.array(Thumbnail)),
  title: opt(text),
  url: opt(text),
  itemId: opt(text),
  destinationModel: opt(DestinationModel),
});
export type ItemStory = z.output<typeof ItemStory>;

const Picto = z.object({
  /** Paths below the address of the app's pictures, one for each language. */
  image: opt(z.array(z.object({ isoCode: opt(text), value: opt(text) }))),
});

/** A story as the server's editors wrote it. */
export const ItemStoryDto = z.object({ picto: opt(Picto), galery: opt(z.array(Picto)) });
export type ItemStoryDto = z.output<typeof ItemStoryDto>;

/** That story as the app shows it, in this language where it has it. `base` is the address of its pictures. */
export function itemStoryOf({ picto, galery = [] }: ItemStoryDto, base: string, language: string): ItemStory {
  const pictureOf = ({ image = [] }: z.output<typeof Picto>) =>
    image.find(({ isoCode }) => isoCode?.toLowerCase().startsWith(language)) ?? image[0];
  const thumbnail = (path = ''): Thumbnail => ({ type: 'IMAGE', value: base + path });
  return {
    thumbnail: thumbnail(picto && pictureOf(picto)?.value),
    items: galery.flatMap((picture) => pictureOf(picture)?.value ?? []).map(thumbnail),
  };
}
