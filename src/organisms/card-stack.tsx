import { Fragment, type ReactNode } from 'react';
import styles from './card-stack.module.css';

type Props<Item> = {
  items: readonly Item[];
  /** More room between the cards. */
  isLoose?: boolean;
  children: (item: Item, index: number) => ReactNode;
};

/** The cards of a block, one below the other. */
export const CardStack = <Item,>({ items, isLoose, children }: Props<Item>) => (
  <div className={`${styles.stack} ${isLoose ? styles.loose : ''}`}>
    {items.map((item, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the server gives cards no name, a card is its place
      <Fragment key={index}>{children(item, index)}</Fragment>
    ))}
  </div>
);
