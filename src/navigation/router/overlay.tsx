import { type ReactNode, useEffect, useRef } from 'react';
import { dragToClose } from '@/design/feedback/drag-to-close';
import type { BottomSheetHeight } from '@/entities/destination';
import { S } from '@/l10n/texts';
import type { PageRoute } from '../routes';
import styles from './overlay.module.css';

/**
 * Of the screen. When the keyboard opens, the lower ones move up whole as long as there is room, and the others keep
 * their top where it is.
 */
const HEIGHTS: Record<BottomSheetHeight, string> = {
  small: 'min(0.4 * var(--screen-height), 100% - 30px)',
  medium: 'min(0.6 * var(--screen-height), 100% - 30px)',
  large: 'calc(100% - 0.2 * var(--screen-height))',
  full: '100%',
};

type Props = {
  route: PageRoute;
  askedHeight?: BottomSheetHeight;
  onDismiss: () => void;
  children: ReactNode;
};

/** A sheet or a dialog over the dimmed page. A tap beside it closes it, and so does pulling a sheet down. */
export function Overlay({ route: { as, height }, askedHeight, onDismiss, children }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const backdrop = useRef<HTMLButtonElement>(null);
  const dismiss = useRef(onDismiss);
  dismiss.current = onDismiss;

  useEffect(() => {
    if (panel.current) return nameAfterHeading(panel.current);
  }, []);
  useEffect(() => {
    if (as !== 'sheet' || !panel.current || !backdrop.current) return;
    return dragToClose(panel.current, backdrop.current, () => dismiss.current());
  }, [as]);

  const blockSize = height && (askedHeight ? HEIGHTS[askedHeight] : `min(${height} * var(--h), 100% - 30px)`);
  return (
    <>
      <button
        ref={backdrop}
        type="button"
        className={styles.backdrop}
        onClick={onDismiss}
        tabIndex={-1}
        aria-hidden
      />
      <div
        ref={panel}
        role="dialog"
        aria-modal
        tabIndex={-1}
        className={as === 'sheet' ? styles.sheet : styles.dialog}
        style={{ blockSize }}
        data-scrolls
      >
        {as === 'sheet' && (
          <button type="button" className={styles.handle} aria-label={S.label_close} onClick={onDismiss} />
        )}
        {children}
      </div>
    </>
  );
}

/** Its first heading is its name, as soon as the page has one. */
function nameAfterHeading(panel: HTMLElement): () => void {
  const name = () => {
    const heading = panel.querySelector('h1, h2, h3')?.textContent;
    if (!heading) return;
    panel.ariaLabel = heading;
    observer.disconnect();
  };
  const observer = new MutationObserver(name);
  observer.observe(panel, { childList: true, subtree: true });
  name();
  return () => observer.disconnect();
}
