import type { ReactNode } from 'react';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import styles from './rows.module.css';

export const Rows = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.page}>
    <BasicText as="h1" textType="titleLarge" text={title} />
    <ul>{children}</ul>
  </div>
);

type RowProps = { icon: string; title: string; text: string; children: ReactNode };

/** Something that the app may use, what for, and at the end of its title whether it does. */
export const Row = ({ icon, title, text, children }: RowProps) => (
  <li className={styles.row}>
    <div className={styles.head}>
      <Icon name={icon} />
      <BasicText as="h2" textType="titleMedium" text={title} maxLines={2} />
      {children}
    </div>
    <BasicText as="p" textType="bodySmall" text={text} color="var(--on-surface-variant)" />
  </li>
);
