import { isBlank } from '@/core/text';
import { Tappable } from '../buttons/tappable';
import { DotsIndicator } from '../layout/dots-indicator';
import { BasicTag } from '../text/tag';
import { BasicText } from '../text/text';
import styles from './content-media.module.css';
import { CoverImage } from './cover-image';
import { Icon } from './icon';

type Props = {
  title?: string;
  subtitle?: string;
  imageUrl?: string;
  /** A CSS length. */
  height?: string;
  tag?: string;
  tagColor?: string;
  /** The tag's picture: an address, or the name of a drawn one. */
  iconUrl?: string;
  tagIcon?: string;
  /** What a tap does with the media, as a drawn picture and in a word. */
  icon?: string;
  label?: string;
  onTap?: () => void;
  /** Where the card stands in its carousel. */
  dotsLastIndex?: number;
  dotsPosition?: number;
};

/** A picture with a headline over it, which opens a story, a film, a game or a document. */
export function ContentMedia(props: Props) {
  const {
    title,
    subtitle,
    imageUrl,
    height = 'var(--height-image-card)',
    tag,
    tagColor = '#4bb4e6',
    iconUrl,
    tagIcon,
  } = props;
  const { icon, label, onTap, dotsLastIndex, dotsPosition } = props;
  return (
    <Tappable className={styles.card} onTap={onTap}>
      <CoverImage url={imageUrl} height="auto" placeholder="atom_specialicon_missedimg_l.svg" />
      <span className={styles.content} style={{ minBlockSize: height }}>
        <span className={styles.head}>
          <BasicText
            textType="titleCustom1"
            text={title}
            color="#fff"
            maxLines={4}
            className={styles.title}
          />
          {!isBlank(tag) && (
            <BasicTag
              tagType="medium"
              text={tag}
              color={tagColor}
              textColor="#fff"
              hasBackground={false}
              hasBorder
              imageUrl={iconUrl}
              icon={tagIcon}
            />
          )}
        </span>
        <BasicText textType="labelMedium" text={subtitle} color="var(--on-primary-fixed)" maxLines={2} />
        <span className={styles.action}>
          {!isBlank(icon) && (
            <span className={styles.disc}>
              <Icon name={icon} color="#000" />
            </span>
          )}
          {!isBlank(label) && <span className={styles.label}>{label}</span>}
        </span>
        {dotsLastIndex !== undefined && dotsPosition !== undefined && (
          <DotsIndicator lastIndex={dotsLastIndex} currentPage={dotsPosition} />
        )}
      </span>
    </Tappable>
  );
}
