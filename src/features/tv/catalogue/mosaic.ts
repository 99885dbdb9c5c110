/*
 * Builds the tabs of the home from the menu's pages. `getSegments` reads the pages, collects the
 * tile references in them, fetches those tiles together and lets `sectionOf` turn each section
 * into a row. `HomeMosaic` holds the result and keeps earlier tabs where a new attempt fails. Its
 * continue-watching row is refreshed by a separate request, so neither update cancels the other.
 */
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';
import { asksQuietly, quietly } from '@/core/http-client';
import type { PagesConfig } from '../platform/bootstrap';
import { textOf } from '../platform/client';
import { reportAs, reportProgress, trackTv } from '../platform/events';
import type { ProgressItem } from '../platform/user';
import type { Asset } from './asset';
import {
  bannersOf,
  brandsOf,
  fetchGuideContent,
  fetchPageContent,
  guideSection,
  listSection,
  type Section,
  type SectionContent,
  templateOf,
} from './sections';
import { referencesOf, type TileReference } from './tile';
import { getAssets, pick } from './tiles';

/** One tab of the home. One whose page couldn't be read has the failure in place of its rows. */
type Segment = { name: string; sections: Section[]; failure?: AppException };

const progressIds = (items: ProgressItem[]) => items.map((item) => item.DenormalizedId);

/** Twenty at most, and of a series only the first of its episodes. */
function continueWatchingRow(assets: Asset[]): Asset[] {
  // Compares by identity with the first episode of that series title in the list, so the order of
  // `assets` decides which one stays. Of episode A of a series, a film, and episode B of the same
  // series, A and the film remain. An episode without a series title is left out.
  const isFirstOfSeries = (episode: Asset) =>
    episode.seriesTitle &&
    assets.find((other) => other.isEpisode && other.seriesTitle === episode.seriesTitle) === episode;
  // The cut comes last, so dropped episodes don't use up any of the twenty places.
  return assets.filter((asset) => !asset.isEpisode || isFirstOfSeries(asset)).slice(0, 20);
}

/**
 * Must cover what `sectionOf` later picks, as a tile that isn't asked for here can't appear in a
 * row. Tile ids go before banners, and banners before progress items.
 */
function referencesIn(content: SectionContent): TileReference[] {
  if (content.TilesIds?.length) return content.TilesIds;
  const banners = bannersOf(content);
  return referencesOf(
    banners.length ? banners.map(({ TileId }) => TileId) : progressIds(content.Items ?? []),
  );
}

function slotSection(content: SectionContent, assets: Asset[]): Section {
  const template = templateOf(content);
  if (template === 'Genres') return { kind: 'genres' };
  if (template === 'Brands' || template === 'LiveChannels') {
    return {
      kind: template === 'Brands' ? 'brands' : 'liveChannels',
      name: content.PortalName,
      items: brandsOf(content, assets),
    };
  }
  // Any other template becomes banners. One whose tile isn't among the assets yields an empty list
  // and so drops out.
  return {
    kind: 'banners',
    items: bannersOf(content).flatMap((banner) =>
      pick(assets, [banner.TileId]).map((asset) => ({ ...banner, asset })),
    ),
  };
}

/**
 * An unknown type gives an empty list, which the caller's `flatMap` removes without leaving a gap.
 */
function sectionOf(content: SectionContent, assets: Asset[], begun: ProgressItem[]): Section | [] {
  switch (content.SectionType) {
    case 'Slot':
      return slotSection(content, assets);
    case 'List':
      return listSection(content, assets);
    case 'TvGuide':
      return guideSection(content, assets);
    case 'ContinueWatching': {
      // The section's own `Items` only decide whether the row is filled; what fills it is the
      // progress passed in, in that order.
      const items = content.Items ? continueWatchingRow(pick(assets, progressIds(begun))) : [];
      return { kind: 'continueWatching', name: content.PortalName, items };
    }
    default:
      return [];
  }
}

/** Reads the menu's pages side by side, then all of their tiles in one request. */
async function getSegments(pages: PagesConfig[], begun: ProgressItem[]): Promise<Outcome<Segment[]>> {
  const start = performance.now();
  // Read before the first await, for the tile request further down.
  const isQuiet = asksQuietly();
  reportProgress('Bootstrap downloaded successfully');
  const menu = pages.filter((page) => page.IsInMenu);
  // `Promise.all` keeps the order of the menu, and a page that fails stays in its place as an
  // Outcome, so the other tabs still get their rows.
  const read = await Promise.all(
    menu.map(async ({ Name, TemplateCodename, PageCodename }) => ({
      name: Name,
      page: await (TemplateCodename === 'TvGuide' ? fetchGuideContent() : fetchPageContent(PageCodename)),
    })),
  );
  if (read.every(({ page }) => page.isOk())) reportProgress('Page Content fetched successfully');
  // The begun items are added by themselves because their row is filled from `begun`, whatever the
  // pages list. Pages that failed add nothing.
  const references = [
    ...referencesOf(progressIds(begun)),
    ...read.flatMap(({ page }) => page.unwrapOr([]).flatMap(referencesIn)),
  ];
  // If this one request fails, there are no segments at all, while a failed page costs only its
  // own tab.
  const assets = await quietly(() => getAssets(references), isQuiet);
  return assets.map((assets) => {
    reportProgress('Tiles fetched successfully');
    const segments = read.map(({ name, page }) => ({
      name,
      sections: page.unwrapOr([]).flatMap((content) => sectionOf(content, assets, begun)),
      failure: page.isErr() ? page.error : undefined,
    }));
    reportProgress(`Mozaics Data Creation executed in ${Math.round(performance.now() - start)} ms`);
    return segments;
  });
}

type HomeState = {
  isLoading: boolean;
  segments?: Segment[];
  failure?: AppException;
  /** The continue-watching row, where it is newer than the tabs. */
  continued?: Asset[];
};

export class HomeMosaic extends Cubit<HomeState> {
  constructor() {
    super({ isLoading: true });
  }

  /** What an earlier attempt has loaded stays where this one fails. */
  async create(pages: PagesConfig[], begun: ProgressItem[]): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true });
    const answer = await getSegments(pages, begun);
    if (!isNewest()) return;
    // Either the whole attempt failed, or the first tab with a failure speaks for all of them.
    const failure = answer.isErr() ? answer.error : answer.value.find((segment) => segment.failure)?.failure;
    if (failure) {
      reportAs('Error during inital load of mosaic')(failure);
      trackTv('Plugin Load Failure', { error_message: textOf(failure) });
    }
    const before = this.state.segments;
    // Tabs are matched by position: if the second of three fails, the second of the earlier
    // attempt takes its place. Without an earlier one, the failed tab itself is shown, with its
    // failure and no rows.
    const segments = answer.isErr()
      ? before
      : answer.value.map((segment, index) => (segment.failure && before?.[index]) || segment);
    this.emit({ isLoading: false, segments, failure });
  }

  async updateContinueWatching(begun: ProgressItem[]): Promise<void> {
    // Numbered apart from `create`, under its own key; sharing one would let either make the
    // other's answer stale.
    const isNewest = this.beginRequest('continued');
    const assets = await getAssets(referencesOf(progressIds(begun)));
    assets.orTee(reportAs('Error during retrieving assets lists'));
    // After a failure the earlier row stays.
    if (assets.isOk() && isNewest()) this.emit({ continued: continueWatchingRow(assets.value) });
  }
}
