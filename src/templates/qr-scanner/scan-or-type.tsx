import { type ReactNode, useEffect, useRef, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { hideKeyboard, isKeyboardOpen } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { BasicOrDivider } from '@/design/layout/divider';
import styles from './scan-or-type.module.css';

type Props = {
  /** Without one the code can only be typed. */
  scanner?: (isHidden: boolean) => ReactNode;
  labelText: string;
  code: string;
  onChanged: (code: string) => void;
  buttonLabel: string;
  /** Absent while the code won't do. */
  onContinue?: () => void;
  /** Other ways than a code, or what came of the last one. */
  children?: ReactNode;
};

/** Scan a code or type it. While the keyboard is open, the field has the page to itself. */
export function ScanOrType({
  scanner,
  labelText,
  code,
  onChanged,
  buttonLabel,
  onContinue,
  children,
}: Props) {
  const entry = useRef<HTMLDivElement>(null);
  const [isTyping, setTyping] = useState(false);
  useKeyboardClosed(isTyping);

  const proceed =
    onContinue &&
    (() => {
      // Whoever typed the code and comes back to change it finds the focus in the field, not on the button.
      if (entry.current?.contains(document.activeElement)) entry.current.querySelector('input')?.focus();
      hideKeyboard();
      onContinue();
    });
  return (
    <div className={styles.page}>
      <div className={styles.scanner} hidden={isTyping || !scanner}>
        {scanner?.(isTyping)}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the button must not move away under the finger */}
      <div
        ref={entry}
        className={styles.entry}
        data-bottom-bar
        onMouseDown={(event) => (event.target as Element).closest('button') && event.preventDefault()}
      >
        {scanner && !isTyping && (
          <>
            <BasicOrDivider />
            {children}
          </>
        )}
        {/* biome-ignore lint/a11y/noStaticElementInteractions: only hears where the focus is */}
        <div onFocus={() => setTyping(true)} onBlur={() => setTyping(false)}>
          <BasicInput isCode labelText={labelText} value={code} onChanged={onChanged} onSubmitted={proceed} />
        </div>
        <BasicButton label={buttonLabel} onPressed={proceed} />
      </div>
    </div>
  );
}

/** The phone's Back button closes the keyboard without a word, and leaves the field its focus. */
function useKeyboardClosed(isTyping: boolean): void {
  useEffect(() => {
    if (!isTyping) return;
    let wasOpen = false;
    const look = () => {
      // An iPhone's browser may tell of its own bars first.
      if (wasOpen && !isKeyboardOpen()) hideKeyboard();
      wasOpen = isKeyboardOpen();
    };
    addEventListener('resize', look);
    return () => removeEventListener('resize', look);
  }, [isTyping]);
}
