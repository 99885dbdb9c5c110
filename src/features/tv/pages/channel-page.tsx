import { useEffect } from 'react';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { Skeleton } from '@/design/feedback/skeleton';
import { BasicText } from '@/design/text/text';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { channelOf, productIdsOf } from '../catalogue/asset';
import { ChannelBloc, type Program } from '../catalogue/channel';
import { formatDate } from '../formats';
import { trackViewed } from '../platform/events';
import { CastButton } from '../player/cast-button';
import { Playback } from '../player/playback';
import { tvTexts } from '../texts';
import { useIsLocked } from '../views/assets';
import { PurchaseButton } from '../views/details';
import { PageTitle, PartFailed, SectionTitle, TvScaffold, useFreshProfile } from '../views/frame';
import { Corner, Logo, Pill } from '../views/pictures';
import { PlayerArea } from '../views/player-area';
import styles from './channel-page.module.css';

export default function ChannelPage({ data }: PageProps<'/TvChannelPagePath'>) {
  const { channel, asset: tapped } = data;
  const playback = useOwnCubit(() => new Playback());
  const programs = useOwnCubit(() => new ChannelBloc(channel, tapped));
  const { isLoading, failure, currentAsset, nextPrograms, ownAsset, own } = useCubit(
    programs,
    (state) => state,
  );
  useCubitListener(programs, (state, previous) => {
    const asset = state.currentAsset;
    if (asset && asset.id !== previous.currentAsset?.id) playback.changeProgram(asset);
  });
  useCubitListener(playback, ({ asset }, previous) => {
    if (asset && !previous.asset) programs.showOnAir();
  });
  useFreshProfile(() => programs.wakeUp());
  useEffect(() => tapped && trackViewed(tapped), [tapped]);
  const isLocked = useIsLocked(currentAsset, ownAsset);
  // What a programme doesn't say, its channel may.
  const isUnsure = isLocked && own !== 'known';
  const hasFailed = failure || (isUnsure && own === 'failed');

  return (
    <TvScaffold actions={<CastButton playback={playback} />} testId="channel_screen">
      <PageTitle
        title={channel.name || ownAsset?.title}
        picture={<Logo url={channel.logoUrl || ownAsset?.imageUrl} />}
        testId={`channel_screen_title - ${channel.id}`}
      />
      {(currentAsset || isLoading) && (
        <PlayerArea
          playback={playback}
          asset={currentAsset}
          channelAsset={ownAsset}
          isLoading={!currentAsset || (isUnsure && own === 'asking')}
        />
      )}
      {currentAsset && (
        <BasicText textType="titleMedium" text={currentAsset.title} as="p" className={styles.current} />
      )}
      {isLocked && currentAsset && !isUnsure && (
        <PurchaseButton
          asset={tapped}
          productIds={productIdsOf(currentAsset, ownAsset ? channelOf(ownAsset) : channel)}
          reopen={() => navigate('/TvChannelPagePath', data)}
        />
      )}
      {(isLoading || hasFailed || nextPrograms.length > 0) && (
        <SectionTitle title={tvTexts().guide} testId="channel_screen__tv_guide_title" />
      )}
      {hasFailed && <PartFailed onRetry={programs.retry} />}
      <ul className={styles.programs} aria-busy={isLoading} data-testid="channel_screen__next_program_list">
        {isLoading
          ? [1, 2, 3].map((place) => (
              <li key={place}>
                <Skeleton height="calc(88 * var(--w))" />
              </li>
            ))
          : nextPrograms.map((program, index) => (
              <ProgramCell key={+program.start} {...program} isNextProgram={index === 0} />
            ))}
      </ul>
    </TvScaffold>
  );
}

const ProgramCell = ({ category, name, start, end, isNextProgram }: Program & { isNextProgram: boolean }) => (
  <li className={styles.program} data-testid={`channel_screen__next_program_item - ${name}`}>
    {category && <BasicText textType="bodySmall" text={category} color="var(--outline)" />}
    <BasicText textType="titleMedium" text={name} />
    <BasicText textType="bodySmall" text={formatDate(start, end)} color="var(--tertiary-text)" />
    {isNextProgram && (
      <Corner>
        <Pill text={tvTexts().nextProgram} />
      </Corner>
    )}
  </li>
);
