import type { ReactNode } from 'react';
import styles from './page-buttons.module.css';

/** What stands at a page's foot, one below the other. */
export const PageButtons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);
