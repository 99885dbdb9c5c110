import { isNullOrBlank } from './blank';
import { BasicDivider } from './divider';
import styles from './insights-card-header.module.css';
import { BasicRichText, BasicText } from './text';

type Props = { title?: string; amount?: string; currency?: string; showDivider?: boolean };

/** The amount that a detail card is about. */
export const MolInsightsCardHeader = ({ title, amount, currency, showDivider }: Props) => (
  <div className={styles.header}>
    {!isNullOrBlank(title) && <BasicText textType="titleMedium" text={title} maxLines={1} />}
    {!isNullOrBlank(amount) && !isNullOrBlank(currency) && (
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
