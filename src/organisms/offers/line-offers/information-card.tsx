import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { pictureOf } from '@/design/pictures/picture-of';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import type { ItemSectionCardL } from '@/entities/list-items';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { each } from '@/organisms/shared/each';
import { OldPriceText, PriceText, QuantityText } from '@/organisms/shared/price-text';
import { TwoColumns } from '@/organisms/shared/two-columns';
import styles from './information-card.module.css';

type GridProps = {
  items: ItemSectionCardL[];
  /** The least that a card takes. */
  itemHeight: string;
  /** Pictures of offers are the app's own icons. */
  isIconOnly?: boolean;
};

/** Offers on small cards, two to a row. */
export const InformationCards = ({ items, itemHeight, isIconOnly }: GridProps) => (
  <TwoColumns itemHeight={itemHeight}>
    {each(items, (item) => (
      <CardInformation item={item} isIconOnly={isIconOnly} />
    ))}
  </TwoColumns>
);

function CardInformation({ item, isIconOnly }: { item: ItemSectionCardL; isIconOnly?: boolean }) {
  const { tag, overLine, subTitle, tagDiscount, destination } = item;
  const isNew = !isBlank(tag);
  return (
    <Tappable
      className={`${styles.card} ${isNew ? styles.new : ''}`}
      onTap={destination && (() => openDestination(destination))}
    >
      <div className={styles.ends}>
        <Picture item={item} isIconOnly={isIconOnly} />
        {isNew && <BasicTag text={S.label_status_is_new} color="#efe4ff" textColor="#444748" />}
      </div>
      {!isBlank(overLine) && (
        <BasicText textType="labelSmall" text={overLine} color="var(--on-surface-variant)" />
      )}
      <Headline {...item} />
      {!isBlank(subTitle) && (
        <BasicText textType="labelSmall" text={subTitle} color="var(--on-surface-variant)" />
      )}
      <div className={styles.footer}>
        <Price {...item} />
        {!isBlank(tagDiscount) && (
          <BasicTag text={tagDiscount} color="var(--custom-color1)" textColor="#000" />
        )}
      </div>
    </Tappable>
  );
}

function Picture({ item: { thumbnail }, isIconOnly }: { item: ItemSectionCardL; isIconOnly?: boolean }) {
  const { imageUrl, icon } = pictureOf(thumbnail);
  return isIconOnly || icon ? (
    <BasicThumbnail type="iconSquare" asset={icon} size={28} />
  ) : (
    <BasicThumbnail type="imageSquare" url={imageUrl} />
  );
}

/** What it is, and how much of it. */
const Headline = ({ title, items: [quantity] = [] }: ItemSectionCardL) => (
  <>
    <BasicText textType="titleSmall" text={title} />
    {quantity && <QuantityText quantity={quantity} />}
  </>
);

/** What it costs now, and before a reduction. */
function Price({ price, priceDiscount, subTitle2 }: ItemSectionCardL) {
  const currency = isBlank(price?.currency) ? priceDiscount?.currency : price.currency;
  const isReduced = !isBlank(priceDiscount?.value);
  const isStruck = isReduced && !isBlank(price?.value);
  return (
    <div className={styles.price}>
      <PriceText price={{ value: isReduced ? priceDiscount.value : price?.value, currency }} />
      {isStruck ? (
        <OldPriceText price={{ value: price?.value, currency }} />
      ) : (
        !isBlank(subTitle2) && (
          <BasicText textType="labelMedium" text={subTitle2} color="var(--on-surface-variant)" maxLines={2} />
        )
      )}
    </div>
  );
}
