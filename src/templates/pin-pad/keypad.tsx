import type { ReactNode } from 'react';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import { KeyFace } from './key-face';
import styles from './keypad.module.css';

type KeyProps = { onPress: () => void; children: ReactNode; className?: string };

/**
 * The last digit may bring another page or a dialog under a finger that is still down: lifting it must tap nothing
 * there. Not through React, which hears nothing of a key that has left the document.
 */
const swallowTaps = (key: HTMLButtonElement | null) =>
  key?.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());

/** Acts as soon as the finger is down, so that two thumbs can type at once, and on clicks that no finger made. */
const Key = ({ onPress, children, className = styles.key }: KeyProps) => (
  <button
    type="button"
    ref={swallowTaps}
    className={className}
    onPointerDown={({ button }) => button === 0 && onPress()}
    onClick={({ detail }) => detail === 0 && onPress()}
  >
    {children}
  </button>
);

type Props = {
  /** The digits and empty places in the server's order; without it the keys are blank. */
  sequence?: string;
  isBusy?: boolean;
  readsAloud?: boolean;
  onPress?: (place: number) => void;
  onRemoveLast?: () => void;
  onUnlock?: () => void;
};

const BLANK = '          ';

/** Ten keys in an order that is never the same, between the two that always stay where they are. */
export function Keypad({ sequence = BLANK, isBusy, readsAloud, onPress, onRemoveLast, onUnlock }: Props) {
  const keys = [...sequence].flatMap((digit, place) => (digit === '-' ? [] : [{ digit, place }]));
  const digitKeys = keys.map(({ digit, place }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a key stays where it is when its digit changes
    <Key key={index} onPress={() => onPress?.(place)}>
      <KeyFace digit={digit} />
      <Spoken>{readsAloud ? digit : S.label_hidden_digit}</Spoken>
    </Key>
  ));
  return (
    <div className={styles.keypad} dir="ltr" data-keypad aria-busy={isBusy || sequence === BLANK}>
      {digitKeys.slice(0, -1)}
      {onUnlock ? (
        <button
          type="button"
          className={styles.quietKey}
          onClick={onUnlock}
          aria-label={S.label_switch_biometrics}
        >
          <Sign shape="fingerprint" />
        </button>
      ) : (
        <span />
      )}
      {digitKeys.at(-1)}
      <Key className={styles.quietKey} onPress={() => onRemoveLast?.()}>
        <Sign shape="backspace" />
        <Spoken>{S.label_delete}</Spoken>
      </Key>
    </div>
  );
}

const shapes = {
  fingerprint:
    'M184 128a246.6 246.6 0 0 1-18.54 94.24a8 8 0 0 1-7.4 5a8.2 8.2 0 0 1-3-.6a8 8 0 0 1-4.36-10.45A230.7 230.7 0 0 0 168 128a8 8 0 0 1 16 0m-56-40a40.06 40.06 0 0 1 29.81 13.33a8 8 0 1 0 11.92-10.67A56 56 0 0 0 72 128a136.06 136.06 0 0 1-17 65.85a8 8 0 1 0 14 7.76A152.14 152.14 0 0 0 88 128a40 40 0 0 1 40-40m0-64a103.8 103.8 0 0 0-34.67 5.92A8 8 0 0 0 98.67 45A88.05 88.05 0 0 1 216 128a281.3 281.3 0 0 1-6.94 62.23a8 8 0 0 0 6 9.57a7.8 7.8 0 0 0 1.78.2a8 8 0 0 0 7.8-6.23A298 298 0 0 0 232 128A104.11 104.11 0 0 0 128 24M69.34 62.42a8 8 0 1 0-10.67-11.93A104.16 104.16 0 0 0 24 128a87.3 87.3 0 0 1-8 36.66a8 8 0 0 0 14.54 6.68A103.2 103.2 0 0 0 40 128a88.13 88.13 0 0 1 29.34-65.58m44.58 138.32a8 8 0 0 0-10.61 3.93c-1.92 4.2-4 8.39-6.29 12.44a8 8 0 0 0 3.12 10.89a7.9 7.9 0 0 0 3.87 1a8 8 0 0 0 7-4.12c2.44-4.41 4.74-9 6.84-13.52a8 8 0 0 0-3.93-10.62M128 120a8 8 0 0 0-8 8a185 185 0 0 1-5.79 46a8 8 0 0 0 5.75 9.74a8 8 0 0 0 2 .25a8 8 0 0 0 7.74-6a200.7 200.7 0 0 0 6.3-50a8 8 0 0 0-8-7.99',
  backspace:
    'M216 40H68.53a16.08 16.08 0 0 0-13.72 7.77L9.14 123.88a8 8 0 0 0 0 8.24l45.67 76.11A16.08 16.08 0 0 0 68.53 216H216a16 16 0 0 0 16-16V56a16 16 0 0 0-16-16m0 160H68.53l-43.2-72l43.2-72H216Zm-109.66-53.66L124.69 128l-18.35-18.34a8 8 0 0 1 11.32-11.32L136 116.69l18.34-18.35a8 8 0 0 1 11.32 11.32L147.31 128l18.35 18.34a8 8 0 0 1-11.32 11.32L136 139.31l-18.34 18.35a8 8 0 0 1-11.32-11.32',
};

/** Drawn without a file: the keypad is whole at once. */
const Sign = ({ shape }: { shape: keyof typeof shapes }) => (
  <svg viewBox="0 0 256 256" fill="currentColor" className={styles.sign} aria-hidden="true">
    <path d={shapes[shape]} />
  </svg>
);
