import * as z from 'zod/mini';
import { post } from '@/api/post';
import { settings } from '@/core/settings';
import { opt, rows, text } from '@/entities/codecs';
import { language } from '@/l10n/texts';
import type { Point } from '@/platform/position';

/** A store, a city or a kind of service. */
const Named = z.object({ id: opt(text), name: opt(z.array(z.object({ value: opt(text) }))) });
export type Named = z.output<typeof Named>;

const Store = z.extend(Named, {
  address: opt(
    z.object({
      city: opt(Named),
      geoLocation: opt(z.object({ lat: opt(z.number()), lon: opt(z.number()) })),
      region: opt(z.unknown()),
      street: opt(text),
      zipCode: opt(text),
    }),
  ),
  isClosed: opt(z.boolean()),
  /** As the server words it, with its unit. */
  distance: opt(text),
});
export type Store = z.output<typeof Store>;

/** The server puts the language that it was asked for first. */
export const nameOf = ({ name }: Named) => name?.[0]?.value ?? '';

export function addressLineOf({ address: { city, region, street, zipCode } = {} }: Store): string {
  const parts = [...(city?.name?.slice(0, 1) ?? []).map(({ value }) => value), region, street, zipCode];
  return parts.filter((part) => typeof part === 'string' || typeof part === 'number').join(' ');
}

/** Nothing for a store that has no place on a map. */
export function pointOf({ address }: Store): Point | undefined {
  const { lat, lon } = address?.geoLocation ?? {};
  return lat === undefined || lon === undefined || Math.abs(lat) > 90 ? undefined : { lat, lon };
}

export interface StoreFilter {
  isOpen: boolean;
  /** Its name. */
  city: string;
  /** The ids of kinds of service. */
  hasServices: string[];
}

/** In metres: half the way around the world. The position only sorts. */
const ANY_DISTANCE = 20_000_000;

export function getListStores(offset: number, filter: StoreFilter, location?: Point) {
  const geoDistance = location ? { distance: ANY_DISTANCE, location } : null;
  const body = { offset, limit: 50, lang: language(), tenantId: settings.tenantId, ...filter, geoDistance };
  return post(rows(Store), '/store/stores', body, { guests: true });
}

export const getAllCity = () => post(rows(Named), '/city/cities', { 'x-lang': language() });

export type ServiceGroup = 'BRIVON_TELCO' | 'BRIVON_MONEY';

export function getAllStoreServices(type: ServiceGroup) {
  const body = { offset: 0, limit: 10, 'x-lang': language(), 'x-tenantId': settings.tenantId, type };
  return post(rows(Named), '/store/services', body);
}
