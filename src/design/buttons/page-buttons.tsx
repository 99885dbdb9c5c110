import type { ReactNode } from 'react';
import styles from './page-buttons.module.css';

/** What stands at a page's foot, one below the other. */
export const PageButtons = ({ inert, children }: { inert?: boolean; children: ReactNode }) => (
  <div className={styles.buttons} inert={inert}>
    {children}
  </div>
);
