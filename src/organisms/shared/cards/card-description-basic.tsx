import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { aboveTapLayer, TapLayer } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { RowPicture } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import type { Price } from '@/entities/price';
import { formatPrice } from '@/l10n/amounts';
import { PriceText } from '../price-text';
import styles from './card-description-basic.module.css';

type Props = {
  title: string | undefined;
  imageUrl?: string;
  /** The name of a drawn picture. */
  icon?: string;
  status?: string;
  statusColor?: string;
  price?: Price;
  /** Struck through before the price. */
  oldPrice?: string;
  subTitle?: string;
  info?: string;
  /** Stands at the end: a tag, a button, a counter. */
  trailing?: ReactNode;
  /** It goes below the texts only beside large ones. */
  trailingStays?: boolean;
  showChevron?: boolean;
  /** Without a card around it. */
  isFlat?: boolean;
  onTap?: () => void;
};

/** A picture with up to five lines beside it, and something at the end. */
export function CardDescriptionBasic({ title, imageUrl, icon, status, statusColor, ...props }: Props) {
  const { price, oldPrice, subTitle, info, trailing, trailingStays, showChevron, isFlat, onTap } = props;
  const line = (text: string | undefined, color?: string) =>
    !isBlank(text) && <BasicText textType="labelMedium" text={text} color={color} />;
  return (
    <div className={`${styles.row} ${isFlat ? '' : styles.card}`}>
      <RowPicture imageUrl={imageUrl} icon={icon} />
      <div className={styles.middle}>
        <div className={`${styles.texts} ${trailingStays ? styles.narrow : ''}`}>
          <BasicText textType="titleSmall" text={title} maxLines={onTap && 2} />
          {line(status, statusColor)}
          {!(isBlank(oldPrice) && isBlank(price?.value)) && (
            <span className={styles.prices}>
              {!isBlank(oldPrice) && (
                <BasicText
                  textType="titleMedium"
                  text={formatPrice(oldPrice)}
                  color="var(--on-surface-variant)"
                  isLineThrough
                />
              )}
              <PriceText price={price} color="var(--primary-text)" />
            </span>
          )}
          {line(subTitle)}
          {line(info)}
        </div>
        <TapLayer label={title ?? ''} onTap={onTap} />
        {trailing && <div className={aboveTapLayer}>{trailing}</div>}
      </div>
      {showChevron && <Icon name="atom_primaryicon_right_outlined-1.svg" />}
    </div>
  );
}
