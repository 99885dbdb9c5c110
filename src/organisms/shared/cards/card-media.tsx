import { isBlank } from '@/core/text';
import { aboveTapLayer, TapLayer } from '@/design/buttons/tappable';
import { VideoButton } from '@/design/buttons/video-button';
import { CoverImage } from '@/design/pictures/cover-image';
import { BasicThumbnail, type ThumbNailType } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import type { MediaType } from '@/entities/thumbnail';
import { S } from '@/l10n/texts';
import styles from './card-media.module.css';

type Props = {
  /** As wide as its parent without it. */
  cardSize?: 'large' | 'small';
  title?: string;
  subTitle?: string;
  coverUrl: string | undefined;
  thumbnailType?: ThumbNailType;
  thumbnailUrl?: string;
  /** Only a video has a button that plays it. */
  mediaType?: MediaType;
  onPlay?: () => void;
  onTap?: () => void;
};

/** A film or a song: its picture, over which its texts stand on a dark band. */
export function CardMedia({
  cardSize,
  title,
  subTitle,
  coverUrl,
  thumbnailType,
  thumbnailUrl,
  ...media
}: Props) {
  const { mediaType, onPlay, onTap } = media;
  return (
    <div className={`${styles.card} ${cardSize ? styles[cardSize] : ''}`}>
      <CoverImage url={coverUrl} height="auto" />
      <div className={styles.content}>
        <div className={styles.head}>
          {thumbnailType && <BasicThumbnail type={thumbnailType} url={thumbnailUrl} />}
          {mediaType === 'VIDEO' && onPlay && (
            <div className={aboveTapLayer}>
              <VideoButton
                icon="atom_primaryicon_play.svg"
                label={`${S.title_label_tag_play} ${isBlank(title) ? '' : title}`}
                onPressed={onPlay}
              />
            </div>
          )}
        </div>
        <div className={styles.band}>
          <BasicText textType="titleSmall" text={title} color="#fff" maxLines={2} />
          {!isBlank(subTitle) && <BasicText textType="labelMedium" text={subTitle} color="#fff" />}
        </div>
        <TapLayer label={title} onTap={onTap} />
      </div>
    </div>
  );
}
