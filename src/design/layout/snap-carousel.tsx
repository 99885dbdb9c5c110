import type { ReactNode } from 'react';
import { plainText } from '@/core/text';
import styles from './snap-carousel.module.css';

type Props = {
  /** The cards, each as wide as it wants to be. */
  children: ReactNode;
  /** What the cards are, for those who don't see the heading above. */
  label?: string;
  /** The cards are tiles, which stand under those of a grid. */
  hasTiles?: boolean;
  /** Further cards follow these in a moment. */
  isGrowing?: boolean;
  /** 0 lets a keyboard scroll cards that take no focus themselves. */
  tabIndex?: number;
};

/** Cards side by side that come to rest at the edge of a card. */
export function SnapCarousel({ children, label, hasTiles, isGrowing, tabIndex }: Props) {
  return (
    <section
      className={`${styles.carousel} ${hasTiles ? styles.tiles : ''} ${isGrowing ? styles.growing : ''}`}
      aria-label={label && plainText(label)}
      tabIndex={tabIndex}
    >
      {children}
    </section>
  );
}
