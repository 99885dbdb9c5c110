import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { perNumberList } from './per-number-list';

/** The server may name a list of its own for some blocks. */
const favorites = (key = 'LIST_FAVORITES_IDs_KEY') =>
  perNumberList(key, 'key', z.object({ favoritesIdsList: opt(z.array(text)) }));

/** The ids of the customer's favourite services, in their order. */
export const getFavoriteServicesIds = (key?: string): string[] =>
  favorites(key).entries()[0]?.favoritesIdsList ?? [];

export const setFavoriteServicesIds = (favoritesIdsList: string[], key?: string): Promise<boolean> =>
  favorites(key).change(() => [{ favoritesIdsList }]);
