import { S } from '@/l10n/texts';
import styles from './default-loading.module.css';

/** The sign that the app works, in the middle of all the room it is given. Drawn without any file: it is there at once. */
export function DefaultLoading({ color = 'var(--background)' }: { color?: string }) {
  return (
    <div role="status" aria-label={S.label_loading} className={styles.area} style={{ background: color }}>
      <div className={color === 'transparent' ? styles.plate : styles.place}>
        <div className={styles.ring} />
      </div>
    </div>
  );
}
