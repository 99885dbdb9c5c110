/*
 * Flattens a parsed tile into the asset that the catalogue passes around, and answers questions
 * about one: whether it is locked, on air or over, what unlocks it and how far it was watched.
 * Data comes in through `assetOf`. A bare channel takes the same way by way of a minimal tile, so
 * it gets the same defaults, and `channelOf` leads back. Nothing here keeps state; the time checks
 * take the clock as a parameter.
 */
import { toDateTime, twoDigits } from '@/core/dates';
import { PLATFORM } from '../platform/client';
import type { ProgressItem, UserProfile } from '../platform/user';
import { type Price, type PurchaseOption, Tile } from './tile';

/**
 * The keys must stay in lower case, because `assetOf` lowers the tile's type before it compares.
 */
const TYPES = { prg: 'EPG', vod: 'VOD', live: 'LIVE', ser: 'SERIES' } as const;

export type Channel = {
  id?: string;
  codename: string;
  name: string;
  logoUrl: string;
  purchaseOptions: PurchaseOption[];
};

/**
 * Both numbers are needed, or there is no text at all. The check is against undefined, so a season
 * or episode 0 still gets one.
 */
function seasonEpisodeTextOf({ Season, EpisodeNumber }: Tile): string | undefined {
  if (Season?.SeasonNumber === undefined || EpisodeNumber === undefined) return undefined;
  return `S${twoDigits(Season.SeasonNumber)} E${twoDigits(EpisodeNumber)}`;
}

/** What cards, pages, the player and the events need of a tile. */
export function assetOf(tile: Tile) {
  const type =
    Object.entries(TYPES).find(([name]) => name === tile.Type?.toLowerCase())?.[1] ?? ('OTHER' as const);
  // Compared exactly as written, whereas the roles below are compared in lower case.
  const categories = (kind: string) => tile.Categories.filter(({ TypeCodename }) => TypeCodename === kind);
  const people = (role: string) => tile.People.filter(({ RoleName }) => RoleName?.toLowerCase() === role);
  const { TileId, Codename = '', Title = '', LogoUrl } = tile.TileChannel ?? {};
  // A tile tells nothing of its channel's purchase options, so the list starts empty. Only
  // `channelOf`, fed with the channel's own tile, has options to fill in.
  const channel: Channel = {
    id: TileId,
    codename: Codename,
    name: Title,
    logoUrl: LogoUrl ?? '',
    purchaseOptions: [],
  };
  return {
    id: tile.Id,
    codename: tile.Codename,
    type,
    title: tile.Title,
    subtitle: tile.Subtitle,
    description: tile.Description,
    imageUrl: tile.Images[0]?.Url ?? '',
    logoUrl: type === 'EPG' ? LogoUrl : categories('brands')[0]?.ImageUrl,
    categories: tile.Categories,
    genres: categories('genre').flatMap(({ Name }) => Name ?? []),
    languages: categories('language')
      .slice(0, 1)
      .flatMap(({ Name }) => Name ?? []),
    actors: people('actor').flatMap(({ FullName }) => FullName ?? []),
    director: people('director')[0]?.FullName,
    screenwriter: people('screenwriter')[0]?.FullName,
    photos: people('photos')[0]?.FullName,
    music: people('music')[0]?.FullName,
    year: tile.Year,
    productionYears: tile.ProductionYears,
    durationSeconds: tile.DurationSeconds,
    start: toDateTime(tile.Start),
    stop: toDateTime(tile.Stop),
    channel,
    isEpisode: tile.IsEpisode ?? false,
    seasons: tile.Seasons,
    seriesTitle: tile.Series?.Title,
    seasonEpisodeText: seasonEpisodeTextOf(tile),
    productCodenames: tile.ProductCodenames,
    purchaseOptions: tile.PurchaseOptions,
    isAccessFree: tile.PurchaseOptions.some(
      ({ PlatformCodename, FreeAccessType }) => PlatformCodename === PLATFORM && FreeAccessType === 1,
    ),
  };
}
/**
 * Derived from the mapping, so a field added to or removed from `assetOf` changes this type too.
 */
export type Asset = ReturnType<typeof assetOf>;

/** The channel as something to watch, for as long as its own tile isn't there. */
export const assetOfChannel = ({ id, codename, name, logoUrl, purchaseOptions }: Channel): Asset => ({
  ...assetOf(
    Tile.parse({ Id: id, Type: 'live', Codename: codename, Title: name, Images: [{ Url: logoUrl }] }),
  ),
  purchaseOptions,
});

/** The channel that a channel's own tile stands for. */
export const channelOf = ({ id, codename = '', title = '', imageUrl, purchaseOptions }: Asset): Channel => ({
  id,
  codename,
  name: title,
  logoUrl: imageUrl,
  purchaseOptions,
});

const isPaidInApp = ({ PaymentMethod }: Price) => PaymentMethod?.toLowerCase() === 'tavik-pay';

/**
 * The marketplace's ids of what unlocks one of them, first those that are paid through the app. Of a channel, no others
 * count.
 */
export function productIdsOf(...items: (Asset | Channel)[]): string[] {
  const pricesOf = ({ purchaseOptions }: Asset | Channel) =>
    purchaseOptions
      .filter(({ PlatformCodename }) => PlatformCodename?.toLowerCase() === PLATFORM)
      .flatMap(({ Products }) => Products.flatMap(({ Prices }) => Prices));
  // Two passes give the order. With prices A (paid elsewhere) and B (paid in the app), an asset
  // yields B, then A and B again, and the Set below leaves B, A. A channel with the same prices
  // yields B alone, since it has no `type` and the second pass skips it.
  const prices = [
    ...items.flatMap(pricesOf).filter(isPaidInApp),
    ...items.flatMap((item) => ('type' in item ? pricesOf(item) : [])),
  ];
  // A missing or blank identifier becomes an empty list and vanishes in `flatMap`. A Set keeps the
  // place of the first occurrence.
  return [...new Set(prices.flatMap((price) => price.ProductExternalIdentifier?.trim() || []))];
}

/**
 * One shared product is enough to unlock. Without a profile, whatever isn't free counts as locked.
 */
export const isContentLocked = (asset: Asset, profile: UserProfile | undefined) =>
  !asset.isAccessFree &&
  !profile?.Products.some(({ ProductCodename }) => asset.productCodenames.includes(ProductCodename));

/**
 * A missing start makes the difference NaN, which `sort` takes for equal; `getProgramTiles`
 * therefore drops such assets before it sorts.
 */
export const byStart = (one: Asset, other: Asset) => Number(one.start) - Number(other.start);

/**
 * The stop itself is already outside: a programme until 20:00 has ended at 20:00 sharp. Without a
 * stop, an asset never ends.
 */
export const hasEnded = ({ stop }: Asset, now = new Date()) => stop !== undefined && stop <= now;

export const isOnAir = ({ start, stop }: Asset, now = new Date()) =>
  start !== undefined && stop !== undefined && start < now && now < stop;

export function getContinueProgressPercent({ id }: Asset, items: ProgressItem[] | undefined) {
  // Without this check, an asset that has no id would match a progress item that has none either.
  const item = id === undefined ? undefined : items?.find((item) => item.DenormalizedId === id);
  // Watched counts as 100 whatever percentage was stored. No item gives undefined, not 0.
  return item?.IsWatched ? 100 : item?.ProgressPercent;
}
