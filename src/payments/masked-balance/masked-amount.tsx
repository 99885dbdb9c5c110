import { Skeleton } from '@/design/feedback/skeleton';
import { BasicRichText, type TextType } from '@/design/text/text';
import type { Price } from '@/entities/price';
import styles from './masked-amount.module.css';

type Props = {
  /** Absent while it is hidden. */
  price: Price | undefined;
  isLoading: boolean;
  currency?: string;
  valueType?: TextType;
  currencyType?: TextType;
  color?: string;
};

/** An amount, or asterisks in its place. */
export const MaskedAmount = ({
  price,
  isLoading,
  currency,
  valueType = 'titleCustom1',
  currencyType = 'labelSmall',
  color = 'var(--on-primary-fixed)',
}: Props) => (
  <span role="status" className={styles.amount}>
    {isLoading ? (
      <Skeleton height="calc(8 * var(--h))" />
    ) : (
      <span key={price ? 'shown' : 'hidden'} className={price && styles.shown} aria-hidden={!price}>
        <BasicRichText
          textType={valueType}
          text={price ? price.value || '-' : '******'}
          secondTextType={currencyType}
          secondText={price ? price.currency : currency}
          color={color}
        />
      </span>
    )}
  </span>
);
