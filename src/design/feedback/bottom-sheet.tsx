import { Dialog } from '@base-ui/react/dialog';
import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { S } from '@/l10n/texts';
import { Glyph } from '../pictures/glyph';
import styles from './bottom-sheet.module.css';
import { dragToClose } from './drag-to-close';
import { messenger } from './messenger';

type Props = {
  title: string;
  /** Back, Escape, the cross, a tap beside it and pulling it down. */
  onClose: () => void;
  children: ReactNode;
  /** Keeps its height while what it shows changes, as a list that is searched does. */
  tall?: boolean;
  /** Where its language runs otherwise than the app's. */
  dir?: 'ltr' | 'rtl';
};

/** Holds the choice that a field offers, from the bottom of the screen, for as long as it is mounted. */
export function BottomSheet({ title, onClose, children, tall = false, dir }: Props) {
  const close = useRef(onClose);
  close.current = onClose;
  useEffect(() => messenger.holdBackButton(() => close.current()), []);
  const backdrop = useRef<HTMLDivElement>(null);
  const letDrag = useCallback((sheet: HTMLDivElement | null) => {
    if (sheet && backdrop.current) return dragToClose(sheet, backdrop.current, () => close.current());
  }, []);
  return (
    <Dialog.Root open onOpenChange={(open) => open || onClose()}>
      <Dialog.Portal>
        <Dialog.Backdrop ref={backdrop} className={styles.backdrop} />
        <Dialog.Popup ref={letDrag} className={`${styles.sheet} ${tall ? styles.tall : ''}`} dir={dir}>
          <header className={styles.header}>
            <Dialog.Title className={styles.title}>{title}</Dialog.Title>
            <Dialog.Close className={styles.close} aria-label={S.label_close}>
              <Glyph shape="close" />
            </Dialog.Close>
          </header>
          {children}
        </Dialog.Popup>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
