import { useLayoutEffect, useRef } from 'react';
import { S } from '@/l10n/texts';
import { DefaultLoading } from './default-loading';
import styles from './loading-dialog.module.css';

/** Blocks the whole screen, which shows through. Back closes it, never the page under it; if `onClose` says `false`, it stays. */
export function LoadingDialog({ onClose }: { onClose: () => unknown }) {
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    return () => element?.close();
  }, []);
  return (
    <dialog
      ref={dialog}
      className={styles.dialog}
      data-wait
      aria-label={S.label_loading}
      // The browser has closed it already.
      onClose={({ currentTarget }) => {
        if (!currentTarget.open && onClose() === false) currentTarget.showModal();
      }}
    >
      <DefaultLoading color="transparent" />
    </dialog>
  );
}
