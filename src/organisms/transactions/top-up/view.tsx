import { useEffect, useRef, useState } from 'react';
import { amountOf, askedAmountOf, offeredAmountOf } from '@/core/amount-texts';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import { InformationCard } from '@/design/cards/information-card';
import { AmountInput } from '@/design/inputs/amount-input';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { feeOf } from '@/entities/fees';
import type { Price } from '@/entities/price';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { PriceText } from '@/organisms/shared/price-text';
import { TwoColumns } from '@/organisms/shared/two-columns';
import { hintOf } from '@/payments/amount-step/amount-field';
import { AvailableBalance } from '@/payments/masked-balance/available-balance';
import { type ItemSuggestion, isOnlineTopUp, isValidAmount, OrgTopUpEntity } from './record';
import styles from './view.module.css';

export interface TopUpAmount {
  /** Decimal text without blanks. */
  amount: string;
  isValid: boolean;
  /** Absent where the server names none. */
  fee?: number;
}

type Props = OrganismProps & {
  initialAmount?: string;
  /** Hears of every change; the page that places the block decides what comes next. */
  onChanged: (amount: TopUpAmount) => void;
};

/** How much to top up or to send: typed, or one of the amounts that the server suggests. */
export function OrgTopUp({ json, ...more }: Props) {
  const entity = useOrganism(OrgTopUpEntity, json);
  return entity ? <Form entity={entity} {...more} /> : null;
}

function Form({ entity, initialAmount, onChanged }: Omit<Props, 'json'> & { entity: OrgTopUpEntity }) {
  const { sectionTitle, balance, input, description, fees, items = [], disableDecimal } = entity;
  const decimals = disableDecimal ? 0 : settings.amountDecimalDigitsLength;
  const [typed, setTyped] = useState(() => askedAmountOf(initialAmount, decimals));
  const [suggestion, setSuggestion] = useState<ItemSuggestion>();
  const amount = amountOf(typed, decimals);

  const step = isOnlineTopUp(entity) ? settings.customChoiceAmountTopUp : undefined;
  const isValid = isValidAmount(entity, amount, step);
  const fee = feeOf(fees, amount);
  const latest = useRef(onChanged);
  latest.current = onChanged;
  useEffect(() => latest.current({ amount, isValid, fee }), [amount, isValid, fee]);

  const rule = step
    ? S.description_error_custom_choice_amount_top_up(step)
    : hintOf(entity, undefined, description);
  const offered = ({ price }: ItemSuggestion) => offeredAmountOf(price?.value, Boolean(decimals));
  const choose = (item: ItemSuggestion) => {
    setSuggestion(item);
    setTyped(offered(item));
    trackEvent(item.destinationModel?.track);
  };
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <div className={styles.form}>
        {!isBlank(balance?.price?.value) && <AvailableBalance walletBalance={balance.walletBalance} />}
        <AmountInput
          title={S.label_amount_transfer}
          currency={input?.subTitle}
          value={typed}
          onChanged={setTyped}
          isValid={isValid}
          decimals={decimals}
          messageText={rule}
        />
        {items.length > 0 && (
          <TwoColumns itemHeight="var(--suggestion-top-up-card-height)">
            {each(items, (item) => (
              <SuggestionTopUp
                price={item.price}
                isSelected={item === suggestion && offered(item) === amount}
                onTap={() => choose(item)}
              />
            ))}
          </TwoColumns>
        )}
        {fee !== undefined && <InformationCard text={S.label_transfer_fees(formatAmount(fee, 'FCFA'))} />}
      </div>
    </OrganismSection>
  );
}

type SuggestionProps = { price: Price | undefined; isSelected: boolean; onTap: () => void };

/** An amount to take over with one tap. */
export const SuggestionTopUp = ({ price, isSelected, onTap }: SuggestionProps) => (
  <button type="button" className={styles.suggestion} aria-pressed={isSelected} onClick={onTap}>
    <PriceText price={price} />
  </button>
);
