import { useId, useState } from 'react';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { InformationCard } from '@/design/cards/information-card';
import { BasicRichText, BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import styles from './confirm-panel.module.css';
import { confirmPayment } from './confirm-payment';
import type { OrgConfirmPaymentEntity } from './confirm-record';

type Props = {
  entity: OrgConfirmPaymentEntity;
  /** Stands before the confirm button. */
  secondButton?: { label: string; onPressed: () => void };
  /** The same payment has just been made, and no second one is possible. */
  onTwinRefused?: () => void;
  countsCode?: boolean;
};

/** The last step of every payment: what the customer agrees to, and the button that pays. */
export function ConfirmPanel({ entity, secondButton, onTwinRefused, countsCode }: Props) {
  const [agrees, setAgrees] = useState(false);
  const [addMerchantToFavorite, setFavourite] = useState(false);
  const { showTermsAndCondition, showAddToFavoriteMerchants, enableConfirm } = entity;
  const canConfirm = enableConfirm && (agrees || !showTermsAndCondition);
  const always = showAddToFavoriteMerchants ? { addMerchantToFavorite } : undefined;

  return (
    <div className={styles.panel}>
      {entity.showToggle && <InformationCard text={entity.messageToggle} showIcon />}
      {showTermsAndCondition && <Terms entity={entity} agrees={agrees} onChange={setAgrees} />}
      {showAddToFavoriteMerchants && (
        <label className={styles.choice}>
          <input
            type="checkbox"
            checked={addMerchantToFavorite}
            onChange={({ target }) => setFavourite(target.checked)}
          />
          <BasicRichText
            textType="labelMediumCustom"
            text={S.label_add_merchant_to}
            secondTextType="labelLarge"
            secondText={S.label_my_favorite_merchants}
          />
        </label>
      )}
      <div className={styles.buttons}>
        {secondButton && <BasicButton buttonType="outlined" buttonColor="secondary" {...secondButton} />}
        <BasicButton
          className={styles.confirm}
          label={entity.labelButton ?? ''}
          onPressed={
            canConfirm ? () => confirmPayment(entity, { always, onTwinRefused, countsCode }) : undefined
          }
        />
      </div>
    </div>
  );
}

type TermsProps = { entity: OrgConfirmPaymentEntity; agrees: boolean; onChange: (agrees: boolean) => void };

/** The box alone says yes: a tap on the text opens the conditions. */
function Terms({ entity, agrees, onChange }: TermsProps) {
  const { title, subTitle, destinationModelTerms: terms } = entity;
  const textId = useId();
  const text = isBlank(subTitle) ? (
    <BasicText textType="labelSmall" text={title} color="var(--on-surface-variant)" />
  ) : (
    <BasicRichText
      textType="labelMedium"
      text={title}
      secondTextType="labelMedium"
      secondText={subTitle}
      secondColor="var(--on-surface)"
    />
  );
  return (
    <div className={styles.choice}>
      <input
        type="checkbox"
        aria-labelledby={textId}
        checked={agrees}
        onChange={({ target }) => onChange(target.checked)}
      />
      {terms ? (
        <button id={textId} type="button" className={styles.terms} onClick={() => openDestination(terms)}>
          {text}
        </button>
      ) : (
        <span id={textId}>{text}</span>
      )}
    </div>
  );
}
