import { isBlank } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { RowPicture } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import type { ItemMyTransaction } from '@/entities/list-items';
import { S } from '@/l10n/texts';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { PriceText } from '@/organisms/shared/price-text';
import styles from './cards.module.css';

const ARROW = 'atom_primaryicon_right_outlined-1.svg';

export type OrgListPurchasesListType = 'documents' | 'events' | 'favorites' | 'services';

/** What stands for a card's own button where the server names no picture. */
const ACTIONS: { [listType in OrgListPurchasesListType]?: string } = {
  events: 'atom_primaryicon_download_outlined.svg',
  favorites: 'atom_primaryicon_star_filled.svg',
};

type PurchaseProps = {
  item: ItemMyTransaction;
  listType: OrgListPurchasesListType;
  onTap?: () => void;
  /** What the picture at the end does; without it, that only says what the card is. */
  onIcon?: () => void;
  /** What `onIcon` does, where that isn't opening. */
  iconLabel?: string;
  showChevron?: boolean;
};

/** Something bought or kept. Tickets and services also tell how they stand. */
export function CardPurchase({ item, listType, onTap, onIcon, iconLabel, showChevron }: PurchaseProps) {
  const { title = '', subTitle1, subTitle, subTitle2, thumbnail, thumbnailAction } = item;
  const usual = onIcon ? (ACTIONS[listType] ?? ARROW) : '';
  const icon = isBlank(thumbnailAction?.value) ? usual : thumbnailAction.value;
  const color = listType === 'favorites' ? 'var(--primary)' : 'var(--secondary)';
  return (
    <article className={styles.card}>
      <CardDescriptionBasic
        {...pictureOf(thumbnail)}
        title={title}
        subTitle={subTitle1}
        trailing={
          onIcon ? (
            <BasicIconButton
              icon={icon}
              label={`${iconLabel ?? S.label_open} ${title}`}
              color={color}
              onPressed={onIcon}
            />
          ) : (
            !isBlank(icon) && <Icon name={icon} color={color} />
          )
        }
        showChevron={showChevron}
        isFlat
        onTap={onTap}
      />
      {(listType === 'events' || listType === 'services') && (
        <div className={styles.footer}>
          <BasicText textType="labelMedium" text={subTitle} />
          <BasicText
            textType="labelMedium"
            text={subTitle2}
            color={listType === 'services' ? 'var(--tertiary-text)' : 'var(--primary-text)'}
          />
        </div>
      )}
    </article>
  );
}

/** A service that the customer has subscribed to, with what it costs and what can be done about it. */
export function CardService({ item, onAction }: { item: ItemMyTransaction; onAction?: () => void }) {
  const { title, subTitle1, subTitle, thumbnail, thumbnailAction, price } = item;
  return (
    <article className={styles.card}>
      <div className={styles.service}>
        <RowPicture {...pictureOf(thumbnail)} />
        <div className={styles.texts}>
          <BasicText textType="labelMedium" text={subTitle1} />
          <BasicText textType="titleSmall" text={title} />
          <BasicText textType="labelMedium" text={subTitle} />
        </div>
      </div>
      <div className={styles.footer}>
        <span>
          <PriceText price={price} />
        </span>
        {onAction && (
          <BasicIconButton
            icon={isBlank(thumbnailAction?.value) ? ARROW : thumbnailAction.value}
            label={`${S.label_open} ${title ?? ''}`}
            onPressed={onAction}
          />
        )}
      </div>
    </article>
  );
}
