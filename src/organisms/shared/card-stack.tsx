import type { ReactNode } from 'react';
import styles from './card-stack.module.css';
import { each } from './each';

type Props<Item> = {
  items: readonly Item[];
  /** More room between the cards. */
  isLoose?: boolean;
  children: (item: Item, index: number) => ReactNode;
};

/** The cards of a block, one below the other. */
export const CardStack = <Item,>({ items, isLoose, children }: Props<Item>) => (
  <div className={`${styles.stack} ${isLoose ? styles.loose : ''}`}>{each(items, children)}</div>
);
