import type { ReactNode } from 'react';
import { plainText } from '@/core/text';
import styles from './tappable.module.css';

type Props = { children: ReactNode; onTap?: () => void; className?: string };

/** Rows and cards that react as a whole. Without `onTap` it is plain content. */
export function Tappable({ children, onTap, className = '' }: Props) {
  if (!onTap) return <div className={className}>{children}</div>;
  return (
    <button type="button" className={`${styles.tappable} ${className}`} onClick={onTap}>
      {children}
    </button>
  );
}

/**
 * The same for a card that holds controls of its own, which no button may: lay it over the card, whose position
 * must be relative. Controls with the class `aboveTapLayer` stay usable.
 */
export function TapLayer({ label, onTap }: { label: string | undefined; onTap?: () => void }) {
  if (!onTap) return null;
  return <button type="button" className={styles.layer} aria-label={plainText(label)} onClick={onTap} />;
}

export const { aboveTapLayer } = styles;
