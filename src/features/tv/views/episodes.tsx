import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { UnplayableNotice } from '@/templates/player/can-play';
import { type Asset, isContentLocked } from '../catalogue/asset';
import type { Episode } from '../catalogue/series';
import { userBloc } from '../platform/user';
import { tvTexts } from '../texts';
import { ContinueBar, useIsLocked } from './assets';
import styles from './episodes.module.css';
import { Corner, LockBadge, Picture } from './pictures';

const FOLDED_LENGTH = 3;

type Props = {
  episodes: Episode[];
  playingId: string | undefined;
  /** A locked one too. */
  onTap: (episode: Asset, isLocked: boolean) => void;
  /** The page has a button for that already. */
  isSoldAbove: boolean;
  /** Without it, all are shown. */
  onUnfold?: () => void;
};

export function EpisodeList({ episodes, playingId, onTap, isSoldAbove, onUnfold }: Props) {
  const isFolded = onUnfold && episodes.length > FOLDED_LENGTH;
  const sellsSome = useCubit(userBloc, ({ userProfile }) =>
    episodes.some(({ asset }) => asset && isContentLocked(asset, userProfile)),
  );
  return (
    <div className={styles.list}>
      {sellsSome && !isSoldAbove && <UnplayableNotice />}
      <ul>
        {episodes.slice(0, isFolded ? FOLDED_LENGTH : undefined).map((episode) => (
          <li key={episode.Id}>
            <EpisodeRow episode={episode} isPlaying={episode.Id === playingId} onTap={onTap} />
          </li>
        ))}
      </ul>
      {isFolded && (
        <BasicButton
          label={tvTexts().seeMore}
          buttonType="outlined"
          buttonColor="secondary"
          onPressed={onUnfold}
        />
      )}
    </div>
  );
}

function EpisodeRow({
  episode,
  isPlaying,
  onTap,
}: { episode: Episode; isPlaying: boolean } & Pick<Props, 'onTap'>) {
  const { asset } = episode;
  const isLocked = useIsLocked(asset);
  return (
    <button
      type="button"
      className={`${styles.row} ${asset ? '' : styles.missing}`}
      disabled={!asset}
      onClick={() => asset && onTap(asset, isLocked)}
    >
      <Picture url={episode.Image?.Url} width={110} height={76}>
        {asset && (
          <span className={styles.marker}>
            {isPlaying ? (
              <Equalizer />
            ) : (
              <Icon name="atom_primaryicon_play_filled.svg" size={18} color="currentColor" />
            )}
          </span>
        )}
        {asset && <ContinueBar asset={asset} withWatched />}
        {isLocked && (
          <Corner>
            <LockBadge />
          </Corner>
        )}
      </Picture>
      <span className={styles.texts}>
        <BasicText
          textType="titleSmall"
          text={`${tvTexts().episode} ${episode.EpisodeNumber} • ${episode.Title}`}
        />
        <BasicText textType="bodySmall" text={asset?.description} maxLines={3} color="var(--outline)" />
      </span>
    </button>
  );
}

const Equalizer = () => (
  <svg role="img" aria-label={tvTexts().playing} viewBox="0 0 24 24" width="18" height="18">
    <path d="M5 20v-8m7 8V4m7 16V9" stroke="currentColor" strokeWidth="4" />
  </svg>
);
