import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import styles from './card-live-tag.module.css';

type Props = {
  title?: string;
  category?: string;
  duration?: string;
  language?: string;
  tag?: string;
  liveImage?: string;
  /** The channel's logo, in place of a missing picture. */
  channelIcon?: string;
  onTap: () => void;
};

/** What a television channel shows now. */
export function CardLiveTag({ title, category, duration, language, tag, liveImage, ...props }: Props) {
  const { channelIcon, onTap } = props;
  return (
    <Tappable className={styles.card} onTap={onTap}>
      <span className={styles.picture}>
        <NetworkPicture
          url={isBlank(liveImage) ? channelIcon : liveImage}
          fit={isBlank(liveImage) ? 'contain' : 'cover'}
          fades
        />
        {!isBlank(tag) && (
          <span className={styles.tag}>
            <BasicTag text={tag} color="var(--error)" textColor="var(--on-error)" />
          </span>
        )}
        <Icon name="atom_iconvideobutton.svg" size={40} className={styles.play} />
      </span>
      <span className={styles.body}>
        <span className={styles.texts}>
          <BasicText textType="titleSmall" text={title} maxLines={2} />
          <BasicText textType="labelMedium" text={category} />
        </span>
        <span className={styles.details}>
          <BasicText textType="labelMedium" text={duration} color="var(--tertiary-text)" maxLines={2} />
          <BasicText textType="labelMedium" text={language} />
        </span>
      </span>
    </Tappable>
  );
}
