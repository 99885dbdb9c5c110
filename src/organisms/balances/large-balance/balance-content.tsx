import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { IconButtonWithText } from '@/design/buttons/icon-button-with-text';
import { Skeleton } from '@/design/feedback/skeleton';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { BasicText } from '@/design/text/text';
import type { Transaction } from '@/entities/balances';
import type { ItemDataCardCover } from '@/entities/cards';
import type { Price } from '@/entities/price';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import { PriceText } from '@/organisms/shared/price-text';
import { EyeButton } from '@/payments/masked-balance/eye-button';
import { MaskedAmount } from '@/payments/masked-balance/masked-amount';
import styles from './balance-content.module.css';

type Props = {
  title?: string;
  subtitle?: string;
  /** Absent while it is hidden. */
  price: Price | undefined;
  currency?: string;
  isLoading: boolean;
  /** The next tap on the eye hides the amount. */
  isRevealed?: boolean;
  /** Hides the amount, or shows it. Without it, it can always be seen. */
  onToggle?: () => void;
  /** Neither the amount nor the last transaction could be had, and those from before no longer hold. */
  onRetry?: () => void;
  quickActions?: ItemDataCardCover[];
  onQuickAction: (item: ItemDataCardCover) => void;
  transaction?: Transaction;
  onTransaction?: () => void;
};

/** What stands on a large balance card: the amount, what can be done with it, and the last transaction. */
export function BalanceContent({ title, subtitle, quickActions = [], transaction, ...more }: Props) {
  const {
    price,
    currency,
    isLoading,
    isRevealed = false,
    onToggle,
    onRetry,
    onQuickAction,
    onTransaction,
  } = more;
  return (
    <div className={styles.content}>
      <BasicText textType="titleMedium" text={title} color="var(--on-primary-fixed)" />
      <div className={styles.balance}>
        {onRetry ? (
          <BasicButton
            buttonType="text"
            className={styles.retry}
            label={S.label_btn_try_again}
            onPressed={onRetry}
          />
        ) : (
          <span className={styles.amount}>
            <MaskedAmount
              price={onToggle ? price : (price ?? {})}
              isLoading={isLoading}
              currency={currency}
              valueType="headlineSmallCustom1"
            />
          </span>
        )}
        {onToggle && !isLoading && (
          <EyeButton isOpen={isRevealed} color="var(--on-primary-fixed)" onPressed={onToggle} />
        )}
      </div>
      {!isBlank(subtitle) && (
        <BasicText textType="labelSmall" text={subtitle} color="var(--on-primary-fixed)" />
      )}
      {quickActions.length > 0 && (
        <div className={styles.actions}>
          {each(quickActions, (item) => {
            const { icon, imageUrl } = pictureOf(item.thumbnail);
            return (
              <IconButtonWithText
                label={item.label ?? ''}
                icon={icon?.replace(/(_white)?\.svg$/, '_white.svg')}
                imageUrl={imageUrl}
                onPressed={() => onQuickAction(item)}
              />
            );
          })}
        </div>
      )}
      {transaction && (
        <LastTransaction
          {...transaction}
          {...(onRetry && { title: '', price: undefined })}
          isLoading={isLoading}
          onPressed={onTransaction}
        />
      )}
    </div>
  );
}

type StripProps = Transaction & { isLoading: boolean; onPressed?: () => void };

function LastTransaction({ title, price, thumbnail, seeAll, isLoading, onPressed }: StripProps) {
  return (
    <div className={styles.last}>
      <Icon name={thumbnail?.value ?? ''} size={34} onDark />
      <span className={styles.what}>
        {isLoading ? (
          <Skeleton width="calc(80 * var(--w))" height="calc(8 * var(--h))" />
        ) : (
          <>
            <BasicText textType="labelMedium" text={title} color="var(--on-primary-fixed-variant)" />
            <PriceText price={price} color="var(--on-primary-fixed)" />
          </>
        )}
      </span>
      {seeAll?.show && (
        <BasicButton
          buttonType="text"
          className={styles.more}
          label={seeAll.label ?? ''}
          iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_right_outlined-1.svg' }}
          onPressed={onPressed}
        />
      )}
    </div>
  );
}
