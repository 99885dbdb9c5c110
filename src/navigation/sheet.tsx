import { type ReactNode, useEffect, useRef } from 'react';
import type { BottomSheetHeight } from '@/entities/destination';
import { dragToClose } from './drag-to-close';
import styles from './sheet.module.css';

const HEIGHTS: Record<BottomSheetHeight, string> = {
  small: '40%',
  medium: '60%',
  large: '80%',
  full: '100%',
};

type Props = {
  close: () => void;
  /** In pixels of a screen 800 high. Without it the sheet is as tall as what it shows. */
  height?: number;
  askedHeight?: BottomSheetHeight;
  children: ReactNode;
};

/** Slides up over the dimmed page. Pulled down far or fast enough, it closes. */
export function Sheet({ close, height, askedHeight, children }: Props) {
  const sheet = useRef<HTMLDivElement>(null);
  const latestClose = useRef(close);
  latestClose.current = close;
  useEffect(() => {
    if (sheet.current) return dragToClose(sheet.current, () => latestClose.current());
  }, []);

  const blockSize = height && (askedHeight ? HEIGHTS[askedHeight] : `calc(${height} * var(--h))`);
  return (
    <div ref={sheet} role="dialog" aria-modal="true" className={styles.sheet} style={{ blockSize }}>
      {children}
    </div>
  );
}
