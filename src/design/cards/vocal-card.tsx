import { isBlank, plainText } from '@/core/text';
import { S } from '@/l10n/texts';
import { PlayButton } from '../buttons/play-button';
import { DefaultLoading } from '../feedback/default-loading';
import { Icon } from '../pictures/icon';
import { NetworkPicture } from '../pictures/network-picture';
import { BasicText } from '../text/text';
import styles from './vocal-card.module.css';

type Props = {
  title?: string;
  subtitle?: string;
  imageUrl?: string;
  isLoading?: boolean;
  isPlaying?: boolean;
  /** In seconds. Without a duration the sound isn't ready, and there is nothing to seek in. */
  position?: number;
  duration?: number;
  onSeek: (position: number) => void;
  onPlay?: () => void;
  onClose: () => void;
};

/** A spoken announcement. */
export function VocalCard(props: Props) {
  const { title, subtitle, imageUrl, isLoading, isPlaying, position = 0, duration } = props;
  const { onSeek, onPlay, onClose } = props;
  return (
    <article className={styles.announcement}>
      <div className={styles.card}>
        <div className={styles.content}>
          <div className={styles.head}>
            {onPlay && (
              <PlayButton
                playType={isPlaying ? 'Pause' : 'Volume'}
                label={isPlaying ? S.label_pause : S.label_play_media}
                onTap={onPlay}
                size={28}
              />
            )}
            <div className={styles.texts}>
              {!isBlank(title) && <BasicText textType="titleSmall" text={title} maxLines={2} />}
              {!isBlank(subtitle) && <BasicText textType="labelMedium" text={subtitle} maxLines={3} />}
            </div>
          </div>
          {duration !== undefined && (
            <input
              type="range"
              className={styles.progress}
              aria-label={plainText(title)}
              max={Math.floor(duration)}
              value={Math.floor(position)}
              onChange={(event) => onSeek(event.target.valueAsNumber)}
            />
          )}
        </div>
        {!isBlank(imageUrl) && (
          <div className={styles.picture}>
            <NetworkPicture url={imageUrl} />
            <Icon name="atom_brivonmoney_xs_pattern.svg" className={styles.pattern} />
          </div>
        )}
      </div>
      <button type="button" className={styles.close} aria-label={S.label_close} onClick={onClose}>
        <Icon name="atom_primaryicon_close_filled_1.svg" />
      </button>
      {isLoading && (
        <div className={styles.loading}>
          <DefaultLoading color="transparent" />
        </div>
      )}
    </article>
  );
}
