import { Fragment, type ReactNode } from 'react';

/** Draws the entries of a block. The server gives them no name of their own, so each is known by its place. */
export const each = <Item,>(items: readonly Item[], draw: (item: Item, index: number) => ReactNode) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: there is nothing else
  items.map((item, index) => <Fragment key={index}>{draw(item, index)}</Fragment>);
