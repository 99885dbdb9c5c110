import { DetailCardBody } from '@/design/cards/detail-card-body';
import type { TransactionDetails } from '@/entities/transaction-details';
import { each } from '../each';
import { DetailCardFooter } from './detail-card';
import styles from './detail-card.module.css';

/** The lines of a receipt, and their sum. */
export const CardConfirmTransaction = ({ items = [], footer }: TransactionDetails) => (
  <article className={styles.card}>
    {each(items, ({ subtitle, items: lines }) => (
      <DetailCardBody title={subtitle} items={lines} />
    ))}
    <DetailCardFooter {...footer} />
  </article>
);
