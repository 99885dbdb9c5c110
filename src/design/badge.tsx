import styles from './badge.module.css';
import { isNullOrBlank } from './blank';

/** How many new things there are; a dot where the number is unknown. */
export function BasicBadge({ text }: { text?: string }) {
  if (isNullOrBlank(text)) return <span className={styles.dot} />;
  return <span className={styles.badge}>{text}</span>;
}
