/*
 * Reads the platform's pages and shapes their sections into rows. Content is fetched first, then
 * the tiles it refers to, and last the builders match the two by id. `listSection`, `guideSection`
 * and `brandsOf` serve the home as well; `getSections` runs the whole path for a brand's page or
 * the guide. The guide is first put into the form of a page, so the same builders work on it.
 * `getAllAssetsForSection` gives the full list behind a shortened row.
 */
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { asksQuietly, quietly } from '@/core/http-client';
import { opt, optOr, text, wholeNumber } from '@/entities/codecs';
import { platform, refusal } from '../platform/client';
import { reportAs } from '../platform/events';
import { ProgressItem } from '../platform/user';
import { type Asset, byStart, type Channel, channelOf } from './asset';
import { getTvGuide } from './guide';
import { referencesOf, TileReference } from './tile';
import { getAssets, idsOf, pick } from './tiles';

/** The page that the platform doesn't have: the app makes it of the guide. */
export const TV_GUIDE_PAGE = 'TvGuidePageCodename';
/**
 * Both the length of a list's row and the number above which it gets `more`.
 */
const ROW_LENGTH = 12;

const SlotBanner = z.object({
  Name: opt(text),
  Text: optOr(text, ''),
  TileId: opt(text),
  ImageUrl: optOr(text, ''),
  /** Of a brand, the codename of its page; of a banner, its logo, and its link where it has no tile. */
  LinkUrl: opt(text),
});
type SlotBanner = z.output<typeof SlotBanner>;

/**
 * Every field is optional, since one shape serves lists, slots and the sections that
 * `fetchGuideContent` makes, which have only a type and tile ids.
 */
const SectionContent = z.object({
  SectionType: opt(text),
  PortalName: opt(text),
  SectionContentCodename: opt(text),
  TilesIds: opt(z.array(TileReference)),
  Items: opt(z.array(ProgressItem)),
  Pagination: opt(z.object({ TotalItems: opt(wholeNumber) })),
  GetBannersResponse: opt(
    z.object({ Slot: opt(z.object({ Template: opt(text) })), Banners: optOr(z.array(SlotBanner), []) }),
  ),
});
export type SectionContent = z.output<typeof SectionContent>;

export type Banner = SlotBanner & { asset?: Asset };
/**
 * The channel is missing where the brand's tile wasn't found.
 */
export type Brand = SlotBanner & { channel?: Channel };

export type AssetSection = {
  kind: 'assets' | 'continueWatching';
  name?: string;
  items: Asset[];
  /** Where "See more" finds the rest; only a row that has more has it. */
  more?: { codename?: string };
};

/** One row of a page. */
export type Section =
  | AssetSection
  | { kind: 'banners' | 'highlights'; items: Banner[] }
  | { kind: 'brands' | 'liveChannels'; name?: string; items: Brand[] }
  | { kind: 'genres' };

const PageContent = z.object({ SectionContents: optOr(z.array(SectionContent), []) });

export const fetchPageContent = async (pageCodename: string): Promise<Outcome<SectionContent[]>> =>
  (
    await platform.get(PageContent, {
      path: '/v1/RevadGoPage/GetPageContent',
      query: { pageCodename, page: 1 },
      failing: 'Error fetching page content',
    })
  ).map(({ SectionContents }) => SectionContents);

/** The guide in the form of a page, with a section for each channel. */
export const fetchGuideContent = async (): Promise<Outcome<SectionContent[]>> =>
  (await getTvGuide()).map((channels) => channels.map((TilesIds) => ({ SectionType: 'TvGuide', TilesIds })));

export const bannersOf = (content: SectionContent) => content.GetBannersResponse?.Banners ?? [];
export const templateOf = (content: SectionContent) => content.GetBannersResponse?.Slot?.Template;

/**
 * `TilesIds` wins wherever it is present; progress items count only without it, and those that
 * have no id are skipped.
 */
const tileIdsOf = ({ TilesIds, Items = [] }: SectionContent) =>
  TilesIds ? idsOf(TilesIds) : Items.flatMap((item) => item.DenormalizedId ?? []);

/**
 * Ids are cut to the row's length before assets are looked up, so a tile that can't be found
 * leaves the row shorter and isn't replaced by the thirteenth.
 */
export function listSection(content: SectionContent, assets: Asset[]): AssetSection {
  const ids = tileIdsOf(content);
  // A total of 40 gives `more` even if only 12 ids came along. Without a total the ids themselves
  // are counted: 12 give none, 13 do.
  const hasMore = (content.Pagination?.TotalItems ?? ids.length) > ROW_LENGTH;
  return {
    kind: 'assets',
    name: content.PortalName,
    items: pick(assets, ids.slice(0, ROW_LENGTH)),
    more: hasMore ? { codename: content.SectionContentCodename } : undefined,
  };
}

export function guideSection(content: SectionContent, assets: Asset[]): AssetSection {
  // Takes all the ids, not just a row's length, and orders them by start.
  const items = pick(assets, tileIdsOf(content)).sort(byStart);
  // The spread has to come first, as `name` and `items` replace those of the plain list. The name
  // is that of the first programme's channel, so an empty section has none.
  return { ...listSection(content, assets), name: items[0]?.channel.name, items };
}

/**
 * Each banner gives one brand, in the same order, whether or not its tile was found.
 */
export const brandsOf = (content: SectionContent, assets: Asset[]): Brand[] =>
  bannersOf(content).map((banner) => {
    const [asset] = pick(assets, [banner.TileId]);
    return { ...banner, channel: asset && channelOf(asset) };
  });

/** Unlike the home, such a page keeps banners without a tile. */
function sectionOfList(content: SectionContent, assets: Asset[]): Section | [] {
  if (content.SectionType === 'List') return listSection(content, assets);
  // Types other than lists and slots have no row on such a page; the empty list disappears in
  // `flatMap`.
  if (content.SectionType !== 'Slot') return [];
  const template = templateOf(content);
  // Live channels become plain brands here, while the home gives them a kind of their own.
  if (template === 'Brands' || template === 'LiveChannels') {
    return { kind: 'brands', name: content.PortalName, items: brandsOf(content, assets) };
  }
  return {
    kind: template === 'BannerHighlight' ? 'highlights' : 'banners',
    items: bannersOf(content).map((banner) => ({ ...banner, asset: pick(assets, [banner.TileId])[0] })),
  };
}

async function getPageSections(pageCodename: string | undefined): Promise<Outcome<Section[]>> {
  // Fails without sending a request.
  if (!pageCodename) return err(refusal('The page has no codename'));
  const page = await fetchPageContent(pageCodename);
  if (page.isErr()) return err(page.error);
  // Tiles of lists and of banners are gathered for a single request. Banners without a tile add
  // undefined, which `referencesOf` leaves out.
  const ids = page.value.flatMap((content) => [
    ...idsOf(content.TilesIds ?? []),
    ...bannersOf(content).map((banner) => banner.TileId),
  ]);
  const assets = await getAssets(referencesOf(ids));
  return assets.map((assets) => page.value.flatMap((content) => sectionOfList(content, assets)));
}

async function getTvGuideSections(): Promise<Outcome<Section[]>> {
  // Read before the first await, so that the request for the tiles is made in the same manner as
  // the one for the guide.
  const isQuiet = asksQuietly();
  const guide = await fetchGuideContent();
  // `getTvGuide` has reported this failure already, so it goes back without a second report.
  if (guide.isErr()) return err(guide.error);
  const references = guide.value.flatMap((content) => content.TilesIds ?? []);
  return (await quietly(() => getAssets(references), isQuiet))
    .map((assets) => guide.value.map((content) => guideSection(content, assets)))
    .orTee(reportAs('Error during tv guide section creation'));
}

/** The rows of a brand's page, or of the guide. */
export const getSections = async (pageCodename: string | undefined) =>
  pageCodename === TV_GUIDE_PAGE
    ? getTvGuideSections()
    : (await getPageSections(pageCodename)).orTee(reportAs('Error during aggregating sections'));

export async function getAllAssetsForSection(sectionCodename: string | undefined): Promise<Outcome<Asset[]>> {
  // A row without a codename has nothing to ask for, which counts as an empty list and not as a
  // failure.
  if (sectionCodename === undefined) return ok([]);
  const answer = await platform.get(z.object({ SectionContent: opt(SectionContent) }), {
    path: '/v1/RevadGoPage/GetSectionContent',
    query: { sectionCodename, page: 1, limit: 99999 },
    failing: 'Error fetching section content',
  });
  if (answer.isErr()) return err(answer.error);
  const references = answer.value.SectionContent?.TilesIds;
  // An absent or empty list of references ends in an empty result without a request for tiles.
  return references?.length ? getAssets(references) : ok([]);
}
