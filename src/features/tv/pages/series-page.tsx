import { useRef } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { type Asset, productIdsOf } from '../catalogue/asset';
import { SeriesBloc } from '../catalogue/series';
import type { Season } from '../catalogue/tile';
import { seasonName } from '../formats';
import { requestPurchase } from '../open';
import { trackViewed } from '../platform/events';
import { CastButton } from '../player/cast-button';
import { Playback } from '../player/playback';
import { tvTexts } from '../texts';
import { useIsLocked } from '../views/assets';
import { Credits, Description, DetailHeader, PurchaseButton, Recommendations } from '../views/details';
import { EpisodeList } from '../views/episodes';
import { PartFailed, SectionTitle, TvScaffold, useFreshProfile } from '../views/frame';
import { PlayerArea } from '../views/player-area';

export default function SeriesPage({ data }: PageProps<'/TvSeriesPagePath'>) {
  const { asset } = data;
  const { seasons } = asset;
  const playback = useOwnCubit(() => new Playback());
  const series = useOwnCubit(() => new SeriesBloc(asset));
  const { isLoading, failure, selectedSeason, listed, current, shouldLoadAllEpisodes } = useCubit(
    series,
    (state) => state,
  );
  const playingId = useCubit(playback, (state) => state.asset?.id);
  const isSeriesLocked = useIsLocked(asset);
  const isEpisodeLocked = useIsLocked(current?.episode);
  const locked = isSeriesLocked ? asset : isEpisodeLocked ? current?.episode : undefined;
  useFreshProfile(() => trackViewed(asset));
  const top = useRef<HTMLDivElement>(null);

  const selected = selectedSeason ?? seasons[0];
  const chooseSeason = (selected: Season) =>
    navigate('/TvSeasonDialogPath', { seasons, selected }, (season) => {
      series.showAllEpisodes();
      void series.selectSeason(season);
    });
  /** What an episode doesn't name, its series may, and the other way round. */
  const purchaseOf = (locked: Asset) => ({
    asset: locked,
    productIds: productIdsOf(locked, locked === asset ? (current?.episode ?? asset) : asset),
    reopen: () => navigate('/TvSeriesPagePath', data),
  });
  const play = (season: Season, episode: Asset) => {
    series.chooseEpisode(season, episode);
    void playback.play(episode);
    top.current?.closest('[data-scrolls]')?.scrollTo({ top: 0, behavior: 'smooth' });
  };
  const texts = tvTexts();

  return (
    <TvScaffold actions={<CastButton playback={playback} />} testId={`vod_screen - ${asset.codename}`}>
      <div ref={top}>
        <PlayerArea
          playback={playback}
          asset={current?.episode}
          coverUrl={current?.coverUrl ?? asset.imageUrl}
          isLoading={isLoading && !current}
        />
      </div>
      <DetailHeader
        asset={asset}
        firstTags={[
          current && seasonName(current.season),
          current?.episode.title,
          asset.year?.toString() ?? asset.productionYears,
        ]}
      />
      {locked && <PurchaseButton {...purchaseOf(locked)} />}
      {asset.description && <Description text={asset.description} />}
      <Credits
        asset={asset}
        more={[
          [texts.screenwriter, asset.screenwriter],
          [texts.photos, asset.photos],
          [texts.music, asset.music],
        ]}
      />
      {selected && (
        <SectionTitle title={seasons.length === 1 ? seasonName(selected) : undefined}>
          {seasons.length > 1 && (
            <div>
              <BasicButton
                label={seasonName(selected)}
                buttonType="outlined"
                buttonColor="secondary"
                iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_down_outlined-1.svg' }}
                onPressed={() => chooseSeason(selected)}
              />
            </div>
          )}
        </SectionTitle>
      )}
      {failure && selected && <PartFailed onRetry={() => series.selectSeason(selected)} />}
      {listed && (
        <EpisodeList
          episodes={listed.episodes}
          playingId={playingId}
          onTap={(episode, isLocked) =>
            isLocked ? requestPurchase(purchaseOf(episode)) : play(listed.season, episode)
          }
          isSoldAbove={locked !== undefined}
          onUnfold={shouldLoadAllEpisodes ? undefined : series.showAllEpisodes}
        />
      )}
      {seasons.length > 1 && <Recommendations asset={asset} playback={playback} />}
    </TvScaffold>
  );
}
