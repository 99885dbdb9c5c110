import type { ReactNode } from 'react';
import styles from './grid.module.css';

type Props = {
  columns: number;
  /** Any CSS lengths. */
  itemHeight: string;
  rowGap?: string;
  columnGap?: string;
  /** Fills the first two columns of the first two rows; the items flow around it. */
  banner?: ReactNode;
  children: ReactNode;
};

/** Equal columns of equally high items. Where the customer's text is large, there are fewer and they grow. */
export function Grid({ columns, itemHeight, rowGap = '0px', columnGap = '0px', banner, children }: Props) {
  const column = `(100% - ${columns - 1} * ${columnGap}) / ${columns}`;
  const readable = `${230 / columns} * var(--sp)`;
  return (
    <div
      className={styles.grid}
      style={{
        gridTemplateColumns: `repeat(auto-fill, minmax(max(${column}, ${readable}), 1fr))`,
        gridAutoRows: `minmax(${itemHeight}, auto)`,
        rowGap,
        columnGap,
      }}
    >
      {banner && <div className={styles.banner}>{banner}</div>}
      {children}
    </div>
  );
}
