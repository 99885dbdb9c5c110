/*
 * Describes the tiles that the platform sends and the references they are asked for by. The
 * schemas check data at run time, and the types are inferred from them, so the two can't drift
 * apart. `Tile` contains the fields of a reference, and `referencesOf` builds references from bare
 * ids.
 */
import * as z from 'zod/mini';
import { opt, optOr, parseStringToInt, text, wholeNumber } from '@/entities/codecs';

/**
 * An absent list becomes an empty one, so `assetOf` can filter and map without checking first.
 */
const list = <Item extends z.ZodMiniType>(item: Item) => optOr(z.array(item), []);

/** What a tile is asked for by. */
export const TileReference = z.object({
  Id: opt(text),
  Type: opt(text),
  OriginEntityId: opt(wholeNumber),
  Codename: opt(text),
});
export type TileReference = z.output<typeof TileReference>;

/** Of ids such as "vod.12". One without a full stop names no tile, and is left out. */
export const referencesOf = (ids: (string | undefined)[]): TileReference[] =>
  ids.flatMap((Id) => {
    // "vod.12" splits into the type "vod" and the number 12, and the whole id is kept beside them.
    // "vod" alone leaves `number` undefined, as does an undefined id.
    const [Type, number] = Id?.split('.') ?? [];
    return number === undefined ? [] : { Id, Type, OriginEntityId: parseStringToInt(number) };
  });

const Season = z.object({ Id: opt(text), Title: opt(text), SeasonNumber: opt(wholeNumber) });
export type Season = z.output<typeof Season>;

const Price = z.object({ PaymentMethod: opt(text), ProductExternalIdentifier: opt(text) });
export type Price = z.output<typeof Price>;

/**
 * `Prices` has no default, unlike the lists around it, so each product has to bring its own.
 */
const PurchaseOption = z.object({
  PlatformCodename: opt(text),
  FreeAccessType: opt(wholeNumber),
  Products: list(z.object({ Prices: z.array(Price) })),
});
export type PurchaseOption = z.output<typeof PurchaseOption>;

/** A film, a series, an episode, a channel or a programme, as the platform describes it. */
export const Tile = z.object({
  ...TileReference.shape,
  Title: opt(text),
  Subtitle: opt(text),
  Description: opt(text),
  Start: opt(text),
  Stop: opt(text),
  DurationSeconds: opt(wholeNumber),
  Year: opt(wholeNumber),
  ProductionYears: opt(text),
  TileChannel: opt(
    z.object({ TileId: opt(text), Codename: opt(text), Title: opt(text), LogoUrl: opt(text) }),
  ),
  Categories: list(z.object({ Name: opt(text), TypeCodename: opt(text), ImageUrl: opt(text) })),
  Images: list(z.object({ Url: opt(text) })),
  People: list(z.object({ RoleName: opt(text), FullName: opt(text) })),
  ProductCodenames: list(text),
  PurchaseOptions: list(PurchaseOption),
  Seasons: list(Season),
  Season: opt(Season),
  Series: opt(z.object({ Title: text })),
  IsEpisode: opt(z.boolean()),
  EpisodeNumber: opt(wholeNumber),
});
export type Tile = z.output<typeof Tile>;

/**
 * Both the object and its flag may be absent, so callers have to test for a true `Success`.
 */
export const Result = opt(z.object({ Success: opt(z.boolean()) }));
