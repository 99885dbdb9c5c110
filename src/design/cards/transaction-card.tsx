import { useId, useState } from 'react';
import { callPhoneNumber } from '@/core/open-link';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { Tappable } from '../buttons/tappable';
import { isNullOrBlank } from '../foundation/blank';
import { Icon } from '../pictures/icon';
import { BasicThumbnail } from '../pictures/thumbnail';
import { type FindContactName, withContactNames } from '../text/contact-names';
import { BasicRichText, BasicText } from '../text/text';
import styles from './transaction-card.module.css';

type Props = {
  /** The name of a drawn picture. */
  icon?: string;
  title?: string;
  /** With whom; a number in it gives way to the contact's name. */
  subtitle?: string;
  description?: string;
  amount?: string;
  currency?: string;
  priceColor?: 'BLACK' | 'GREEN';
  /** What can be done about it, shown when the card is open. */
  actions?: ItemDataCardCover[];
  findContactName: FindContactName;
  onDestination: (destination: DestinationModel) => void;
};

/** One transaction, which opens to show what can be done about it. */
export function MolContentTextIconL(props: Props) {
  const { icon, title, subtitle = '', description, amount, currency, priceColor, actions = [] } = props;
  const { findContactName, onDestination } = props;
  const [isOpen, setOpen] = useState(false);
  const actionsId = useId();

  const follow = (destination: DestinationModel | undefined) => {
    if (!destination) return;
    if (destination.destinationType !== 'ACTION_CALL') onDestination(destination);
    else if (!isNullOrBlank(destination.phone)) callPhoneNumber(destination.phone);
  };

  return (
    <article className={styles.card}>
      {!isNullOrBlank(icon) && <BasicThumbnail type="iconWithoutSquare" asset={icon} size={40} />}
      <div className={styles.content}>
        <div className={styles.line}>
          <div className={styles.texts}>
            <BasicText textType="labelMedium" text={title} maxLines={2} />
            <BasicText textType="titleSmall" text={withContactNames(subtitle, findContactName)} />
          </div>
          {actions.length > 0 && (
            <button
              type="button"
              className={styles.chevron}
              aria-expanded={isOpen}
              aria-controls={actionsId}
              aria-label={S.label_more_details}
              onClick={() => setOpen(!isOpen)}
            >
              <Icon name="atom_primaryicon_down_outlined-1.svg" color="var(--on-surface-variant)" />
            </button>
          )}
        </div>
        <div className={styles.line}>
          <BasicText textType="labelMedium" text={description} maxLines={2} className={styles.description} />
          <BasicRichText
            textType="titleMedium"
            text={amount}
            secondTextType="labelSmall"
            secondText={currency}
            color={priceColor === 'GREEN' ? 'var(--success)' : 'var(--on-surface)'}
          />
        </div>
        <div id={actionsId} className={styles.actions} hidden={!isOpen}>
          {actions.map((action) => (
            <Tappable
              key={action.label}
              className={styles.action}
              onTap={() => follow(action.destinationModel)}
            >
              <span className={styles.picture}>
                <Icon name={action.thumbnail?.value ?? ''} />
              </span>
              <BasicText textType="labelSmall" text={action.label} textAlign="center" maxLines={2} />
            </Tappable>
          ))}
        </div>
      </div>
    </article>
  );
}
