import { useCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { Icon } from '@/design/pictures/icon';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { Player } from '@/templates/player/player';
import type { Asset } from '../catalogue/asset';
import { isBroadcast, type Playback, playingAssetOf } from '../player/playback';
import { tvTexts } from '../texts';
import { ContinueBar, ProgramOverlay, useIsLocked } from './assets';
import { Corner, LockBadge } from './pictures';
import styles from './player-area.module.css';

type Props = {
  playback: Playback;
  /** Without one there is nothing to play, and the cover is plain. */
  asset: Asset | undefined;
  /** Of a programme, its channel. */
  channelAsset?: Asset;
  coverUrl?: string;
  isLoading?: boolean;
};

/** The head of a film, series or channel page: the cover, and in its place the player. */
export function PlayerArea(props: Props) {
  const { playback } = props;
  const { asset, stream, startSeconds } = useCubit(playback, (state) => state);
  const { deviceName: name, position, isPlaying } = useCubit(playback.cast, (state) => state);
  if (!asset || !stream) return <Cover {...props} isLoading={props.isLoading || asset !== undefined} />;
  return (
    <div className={styles.area}>
      <Player
        stream={stream}
        title={[asset.seasonEpisodeText, playingAssetOf(asset).title].filter(Boolean).join(' · ')}
        startSeconds={startSeconds}
        isLive={isBroadcast(asset)}
        remote={name ? { name, position, isPlaying, medium: playback.cast } : undefined}
        onEvent={playback.follow}
        onFailed={playback.fail}
        onClose={playback.stop}
      />
    </div>
  );
}

function Cover({ playback, asset, channelAsset, coverUrl = asset?.imageUrl, isLoading }: Props) {
  const isLocked = useIsLocked(asset, channelAsset);
  return (
    <div className={styles.area}>
      <NetworkPicture url={coverUrl} fades />
      {isLoading && (
        <div className={styles.loading}>
          <DefaultLoading color="rgb(0 0 0 / 50%)" />
        </div>
      )}
      {asset && !isLocked && !isLoading && (
        <button
          type="button"
          className={styles.play}
          aria-label={tvTexts().play}
          onClick={() => playback.play(asset)}
        >
          <Icon name="atom_primaryicon_play_filled.svg" size={28} color="currentColor" />
        </button>
      )}
      {asset?.type === 'VOD' && <ContinueBar asset={asset} />}
      {asset?.type === 'EPG' && <ProgramOverlay asset={asset} isLocked={isLocked && !isLoading} tellsStart />}
      {isLocked && asset?.type !== 'EPG' && (
        <Corner>
          <LockBadge />
        </Corner>
      )}
    </div>
  );
}
