import { Dialog as BaseDialog } from '@base-ui/react/dialog';
import { useEffect, useState } from 'react';
import { isBlank } from '@/core/text';
import { BasicButton } from '../buttons/button';
import { readable } from '../text/readable';
import styles from './dialog.module.css';

export type DialogProps = {
  open: boolean;
  /** Escape and a tap beside the dialog. */
  onDismiss: () => void;
  takesTapsAfter?: () => Promise<unknown>;
  /** It has faded out. */
  onClosed?: () => void;
  title?: string;
  description?: string;
  positiveButtonText?: string;
  onPositive?: () => void;
  negativeButtonText?: string;
  onNegative?: () => void;
};

/** A question or a notice with up to two buttons. */
export function Dialog({
  open,
  onDismiss,
  takesTapsAfter,
  onClosed,
  title,
  description,
  positiveButtonText,
  onPositive,
  negativeButtonText,
  onNegative,
}: DialogProps) {
  const [takesTaps, setTakesTaps] = useState(!takesTapsAfter);
  useEffect(() => void takesTapsAfter?.().then(() => setTakesTaps(true)), [takesTapsAfter]);
  const button = (label: string | undefined, onPressed = () => {}) =>
    !isBlank(label) && (
      <BasicButton buttonType="text" buttonColor="primary" label={label} onPressed={onPressed} />
    );
  return (
    <BaseDialog.Root
      open={open}
      disablePointerDismissal={takesTapsAfter !== undefined}
      onOpenChange={(next) => next || onDismiss()}
      onOpenChangeComplete={(next) => next || onClosed?.()}
    >
      <BaseDialog.Portal>
        <BaseDialog.Backdrop className={styles.backdrop} />
        <BaseDialog.Popup className={styles.dialog}>
          <div className={styles.texts}>
            {!isBlank(title) && (
              <BaseDialog.Title className={styles.title}>{readable(title)}</BaseDialog.Title>
            )}
            {!isBlank(description) && (
              <BaseDialog.Description className={styles.description}>
                {readable(description)}
              </BaseDialog.Description>
            )}
          </div>
          <div className={styles.buttons} inert={!takesTaps}>
            {button(negativeButtonText, onNegative)}
            {button(positiveButtonText, onPositive)}
          </div>
        </BaseDialog.Popup>
      </BaseDialog.Portal>
    </BaseDialog.Root>
  );
}
