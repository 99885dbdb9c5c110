import { useLayoutEffect, useRef } from 'react';
import { DefaultLoading } from './default-loading';
import styles from './loading-dialog.module.css';

/** Blocks the whole screen, which shows through. Back closes it, never the page under it. */
export function LoadingDialog({ onClose }: { onClose: () => void }) {
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    return () => element?.close();
  }, []);
  return (
    <dialog ref={dialog} className={styles.dialog} onClose={(event) => event.currentTarget.open || onClose()}>
      <DefaultLoading color="transparent" />
    </dialog>
  );
}
