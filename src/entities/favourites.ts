import * as z from 'zod/mini';
import { opt, text } from './codecs';
import { DestinationModel } from './destination';
import { Thumbnail } from './thumbnail';

export const Service = z.object({
  id: opt(text),
  label: opt(text),
  thumbnail: opt(Thumbnail),
  destinationModel: opt(DestinationModel),
  categoryId: opt(text),
});
export type Service = z.output<typeof Service>;

/** A category of services. */
export const Structure = z.object({
  categoryName: opt(text),
  id: opt(text),
  services: opt(z.array(Service)),
});
export type Structure = z.output<typeof Structure>;

/** How many favourites are allowed: whole numbers as texts. */
const Range = z.object({ min: opt(text), max: opt(text) });

/** The data of the page where the favourite services are chosen. */
export const ItemDataCardFavorites = z.object({
  destinationModel: opt(DestinationModel),
  range: opt(Range),
  structures: opt(z.array(Structure)),
  favorites: opt(z.array(Service)),
  services: opt(z.array(Service)),
  screenName: opt(text),
  subTitle1: opt(text),
  subTitle2: opt(text),
  title: opt(text),
  /** Where the device keeps the chosen ids. */
  keyFavoritesIdsKey: opt(text),
  /** The screen to load again once they are saved. */
  cachedKey: opt(text),
});
export type ItemDataCardFavorites = z.output<typeof ItemDataCardFavorites>;
