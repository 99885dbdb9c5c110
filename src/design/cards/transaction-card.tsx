import { useId, useState } from 'react';
import { callPhoneNumber } from '@/core/open-link';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { Tappable } from '../buttons/tappable';
import { isNullOrBlank } from '../foundation/blank';
import { Icon } from '../pictures/icon';
import { type FindContactName, withContactNames } from '../text/contact-names';
import { BasicText } from '../text/text';
import { MovementRow } from './movement-row';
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
    <article>
      <MovementRow
        icon={icon}
        name={withContactNames(subtitle, findContactName)}
        kind={title}
        amount={amount}
        currency={currency}
        color={priceColor === 'GREEN' ? 'var(--success)' : undefined}
        note={description}
        trailing={
          actions.length > 0 && (
            <button
              type="button"
              className={styles.chevron}
              aria-expanded={isOpen}
              aria-controls={actionsId}
              aria-label={S.label_more_details}
              onClick={() => setOpen(!isOpen)}
            >
              <Icon name="atom_primaryicon_down_outlined-1.svg" size={20} />
            </button>
          )
        }
      />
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
    </article>
  );
}
