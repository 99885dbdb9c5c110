import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { Tappable } from '@/design/buttons/tappable';
import { CoverImage } from '@/design/pictures/cover-image';
import { BasicThumbnail, type ThumbNailType } from '@/design/pictures/thumbnail';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import type { StatusTag, TvTag } from '@/entities/cards';
import type { Price } from '@/entities/price';
import { S } from '@/l10n/texts';
import { PriceText } from '../price-text';
import styles from './card-image-cover.module.css';

type Texts = {
  title: string | undefined;
  subTitle?: string;
  subTitle1?: string;
  date?: string;
  price?: Price;
  promotionalPrice?: Price;
  /** Struck through, below the promotional one. */
  initialPrice?: Price;
  tvTag?: TvTag;
  tvTagPriceLabel?: string;
  thumbnailUrl?: string;
  /** Puts the thumbnail beside the texts; without it, it stands on the picture. */
  thumbnailType?: ThumbNailType;
};

type Props = Texts & {
  /** How wide the card is: as wide as its parent without it. The last kind, like none, has no frame. */
  imageType?: 'large' | 'medium' | 'small' | 'smallBorder';
  coverUrl: string | undefined;
  tag?: string;
  status?: StatusTag;
  onTap?: () => void;
  /** With a label and a tap of its own, the button takes the place of the card's tap. */
  buttonLabel?: string;
  onTapButton?: () => void;
  footerPrice?: Price;
};

const statusColors: Record<StatusTag, [color: string, textColor: string]> = {
  SOLDOUT: ['var(--error)', 'var(--on-error)'],
  CANCELED: ['var(--tertiary)', 'var(--on-tertiary)'],
  '': ['#000', '#fff'],
};

/** A picture with its texts below. */
export function CardImageCover({ imageType, coverUrl, tag, status, ...props }: Props) {
  const { onTap, buttonLabel, onTapButton, footerPrice, ...texts } = props;
  const { thumbnailType, thumbnailUrl } = texts;
  // The same picture once more would tell nothing, and take the title's room.
  const hasThumbnail = !isBlank(thumbnailUrl) && thumbnailUrl !== coverUrl;
  const [tagColor, tagTextColor] = statusColors[status ?? ''];
  const isFramed = imageType && imageType !== 'smallBorder';
  const hasFooter = onTapButton && !isBlank(buttonLabel);
  return (
    <Tappable
      className={`${styles.card} ${imageType ? styles[imageType] : ''} ${isFramed ? styles.framed : ''}`}
      onTap={hasFooter ? undefined : onTap}
    >
      <span className={styles.picture}>
        <CoverImage url={coverUrl} />
        {!thumbnailType && hasThumbnail && (
          <span className={styles.thumbnail}>
            <BasicThumbnail type="imageLive" url={thumbnailUrl} />
          </span>
        )}
        {!isBlank(tag) && (
          <span className={styles.tag}>
            <BasicTag tagType="medium" text={tag} color={tagColor} textColor={tagTextColor} />
          </span>
        )}
      </span>
      <CardBody {...texts} thumbnailType={hasThumbnail ? thumbnailType : undefined} />
      {hasFooter && (
        <div className={styles.footer}>
          <div className={styles.texts}>
            <BasicText textType="labelSmall" text={S.label_price_from} color="var(--on-surface-variant)" />
            <PriceText price={footerPrice} color="var(--on-surface)" />
          </div>
          <BasicButton label={buttonLabel} onPressed={onTapButton} />
        </div>
      )}
    </Tappable>
  );
}

function CardBody({ title, subTitle, subTitle1, date, price, thumbnailType, thumbnailUrl, ...more }: Texts) {
  const { promotionalPrice, initialPrice, tvTag, tvTagPriceLabel } = more;
  return (
    <span className={styles.body}>
      <span className={styles.row}>
        {thumbnailType && <BasicThumbnail type={thumbnailType} url={thumbnailUrl} />}
        <span className={styles.texts}>
          <BasicText textType="titleSmall" text={title} maxLines={2} />
          <PriceText price={price} color="var(--primary-text)" />
          {!isBlank(subTitle) && <BasicText textType="labelMedium" text={subTitle} maxLines={2} />}
          {!isBlank(date) && (
            <BasicText
              textType="labelMedium"
              text={date}
              color="var(--tertiary-text)"
              className={styles.date}
            />
          )}
          {!isBlank(subTitle1) && <BasicText textType="labelMedium" text={subTitle1} />}
        </span>
        <TelevisionTag tvTag={tvTag} priceLabel={tvTagPriceLabel} />
      </span>
      <PriceText price={promotionalPrice} color="var(--primary-text)" />
      <PriceText price={initialPrice} textType="labelSmall" color="var(--on-surface-variant)" isLineThrough />
    </span>
  );
}

/** What it costs to watch. */
function TelevisionTag({ tvTag, priceLabel }: { tvTag?: TvTag; priceLabel?: string }) {
  if (tvTag === 'FREE') {
    return <BasicTag text={S.label_free} color="var(--tertiary)" textColor="var(--on-tertiary)" />;
  }
  if (tvTag === 'SUBSCRIBED') {
    return <BasicTag text={S.label_subscribed} color="var(--success)" textColor="var(--surface)" />;
  }
  return tvTag === 'PRICE' && !isBlank(priceLabel) ? (
    <BasicTag text={priceLabel} color="var(--custom-color1)" textColor="#000" />
  ) : null;
}
