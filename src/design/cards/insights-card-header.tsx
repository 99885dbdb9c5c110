import { isBlank } from '@/core/text';
import { BasicDivider } from '../layout/divider';
import { BasicRichText, BasicText } from '../text/text';
import styles from './insights-card-header.module.css';

type Props = { title?: string; amount?: string; currency?: string; showDivider?: boolean };

/** The amount that a detail card is about. */
export const InsightsCardHeader = ({ title, amount, currency, showDivider }: Props) => (
  <div className={styles.header}>
    {!isBlank(title) && <BasicText textType="titleMedium" text={title} />}
    {!isBlank(amount) && (
      <BasicRichText
        textType="headlineLarge"
        text={amount}
        secondTextType="labelLarge"
        secondText={currency}
        color="var(--primary-text)"
      />
    )}
    {showDivider && <BasicDivider height={1} />}
  </div>
);
