import { MolDetailCardBody } from '@/design/detail-card-body';
import type { TransactionDetails } from '@/entities/transaction-details';
import { DetailCardFooter } from './detail-card';
import styles from './detail-card.module.css';

/** The lines of a receipt, and their sum. */
export const CardConfirmTransaction = ({ items = [], footer }: TransactionDetails) => (
  <article className={styles.card}>
    {items.map(({ subtitle, items: lines }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a part of a receipt is its place
      <MolDetailCardBody key={index} title={subtitle} items={lines} />
    ))}
    <DetailCardFooter {...footer} />
  </article>
);
