import { isBlank } from '@/core/text';
import styles from './badge.module.css';

/** How many new things there are; a dot where the number is unknown. */
export function BasicBadge({ text }: { text?: string }) {
  if (isBlank(text)) return <span className={styles.dot} />;
  return <span className={styles.badge}>{text}</span>;
}
