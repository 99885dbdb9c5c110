/*
 * Drives the page of a series: which season is selected, which episodes it lists and which one is
 * current. On creation it asks the platform for a proposed episode, then selects that episode's
 * season. Each season takes two requests, one for its entries and one for their assets. Both steps
 * count their requests together, so a season chosen by hand overtakes the first, automatic choice.
 */
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';
import { opt, optOr, text, wholeNumber } from '@/entities/codecs';
import { platform, refusal } from '../platform/client';
import { reportAs } from '../platform/events';
import type { Asset } from './asset';
import { Result, type Season, TileReference } from './tile';
import { getAssets, pick } from './tiles';

/**
 * Includes the fields of a tile reference, so entries can be passed to `getAssets` as they are.
 */
const EpisodeEntry = z.object({
  ...TileReference.shape,
  EpisodeNumber: optOr(wholeNumber, 0),
  SeasonNumber: opt(wholeNumber),
  Title: optOr(text, ''),
  Image: opt(z.object({ Url: opt(text) })),
});

/** Without an asset, the platform lists it but has nothing to play. */
export type Episode = z.output<typeof EpisodeEntry> & { asset?: Asset };

async function getEpisodesForSeason(seriesId?: string, seasonId?: string): Promise<Outcome<Episode[]>> {
  // Without both ids no request is sent.
  if (!seriesId || !seasonId) return err(refusal('Series ID or Season ID is null'));
  const answer = await platform.get(z.object({ Episodes: opt(z.array(EpisodeEntry)), Result }), {
    path: '/v1/SeriesTile/GetEpisodesForSeason',
    query: { seriesId, seasonId, episodeCount: 99999 },
    failing: 'Error fetching episodes for a season',
  });
  if (answer.isErr()) return err(answer.error);
  const episodes = answer.value.Episodes?.filter((episode) => episode.Id);
  // A missing list, or an answer that doesn't confirm success, is a failure. A confirmed empty
  // list isn't: it goes on to the next check and gives a season without episodes.
  if (!episodes || !answer.value.Result?.Success) {
    return err(refusal('Failed to fetch episodes or received empty data'));
  }
  if (!episodes.length) return ok([]);
  // The entries decide length and order, and each looks up its own asset, so one without an asset
  // stays in the list.
  return (await getAssets(episodes)).map((assets) =>
    episodes.map((episode) => ({ ...episode, asset: pick(assets, [episode.Id])[0] })),
  );
}

/** The episode that the platform proposes, if it does. */
async function getEpisodeToPlay(seriesId?: string) {
  const answer = await platform.get(z.object({ EpisodeToPlay: opt(EpisodeEntry) }), {
    path: '/v1/SeriesTile/GetSeriesMetadata',
    query: { seriesId },
    failing: 'Fetching series metadata failed',
  });
  // A failure is reported and then treated like no proposal, so the seasons still load.
  return answer.orTee(reportAs('Error during retrieving series details')).unwrapOr(undefined)?.EpisodeToPlay;
}

type SeriesState = {
  isLoading: boolean;
  /** Why the selected season isn't listed. */
  failure?: AppException;
  selectedSeason?: Season;
  /** Stays while the next season loads. */
  listed?: { season: Season; episodes: Episode[] };
  /** What is or will be played. The proposed episode stands under the picture of the series. */
  current?: { season: Season; episode: Asset; coverUrl: string };
  shouldLoadAllEpisodes?: boolean;
};

export class SeriesBloc extends Cubit<SeriesState> {
  #proposedId?: string;

  constructor(private readonly series: Asset) {
    // A series without seasons is never loading, and nothing is requested for it.
    super({ isLoading: series.seasons.length > 0 });
    if (this.state.isLoading) void this.#fetchSeriesDetails();
  }

  async #fetchSeriesDetails(): Promise<void> {
    const isNewest = this.beginRequest();
    const proposed = await getEpisodeToPlay(this.series.id);
    // Has to be set before `selectSeason` runs, which looks for this id among the season's
    // episodes.
    this.#proposedId = proposed?.Id;
    const { seasons } = this.series;
    // If no season has the proposed number, the first one is taken.
    const season = seasons.find(({ SeasonNumber }) => SeasonNumber === proposed?.SeasonNumber) ?? seasons[0];
    // False once another season was selected during the wait; going on would throw that choice
    // away.
    if (season && isNewest()) await this.selectSeason(season);
  }

  async selectSeason(season: Season): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true, failure: undefined, selectedSeason: season });
    const answer = await getEpisodesForSeason(this.series.id, season.Id);
    answer.orTee(reportAs('Error during retrieving episodes by season'));
    if (!isNewest()) return;
    // The earlier season's episodes are cleared, since they would otherwise stand under the newly
    // selected season. `selectedSeason` stays.
    if (answer.isErr()) return this.emit({ isLoading: false, failure: answer.error, listed: undefined });
    // Undefined if the proposed episode belongs to another season or has no asset; `current` then
    // stays as it was.
    const episode = answer.value.find(({ Id }) => Id === this.#proposedId)?.asset;
    // `current` is read after the wait, so an episode chosen meanwhile is kept, and loading a
    // further season never replaces it.
    this.emit({
      isLoading: false,
      listed: { season, episodes: answer.value },
      current: this.state.current ?? (episode && { season, episode, coverUrl: this.series.imageUrl }),
    });
  }

  /**
   * Unlike the proposed episode, a chosen one brings its own picture.
   */
  chooseEpisode(season: Season, episode: Asset): void {
    this.emit({ current: { season, episode, coverUrl: episode.imageUrl } });
  }

  showAllEpisodes = () => this.emit({ shouldLoadAllEpisodes: true });
}
