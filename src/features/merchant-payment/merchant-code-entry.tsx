import { type ReactNode, useEffect, useRef, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { BasicInput } from '@/design/inputs/input';
import { BasicOrDivider } from '@/design/layout/divider';
import { S } from '@/l10n/texts';
import { isMerchantCode } from './merchant-code';
import styles from './merchant-code-entry.module.css';
import { PaymentScanner } from './payment-scanner';

type Props = {
  code: string;
  onChanged: (code: string) => void;
  onScan: (text: string) => void;
  onContinue: () => void;
  /** Other ways to a merchant. */
  children?: ReactNode;
};

/** Scan a merchant's code or type it. While the keyboard is open, the field has the page to itself. */
export function MerchantCodeEntry({ code, onChanged, onScan, onContinue, children }: Props) {
  const page = useRef<HTMLDivElement>(null);
  const [isTyping, setTyping] = useState(false);
  const closeKeyboard = () => page.current?.focus({ preventScroll: true });
  useKeyboardClosed(isTyping, closeKeyboard);

  const proceed = () => {
    closeKeyboard();
    onContinue();
  };
  return (
    <div ref={page} className={styles.page} tabIndex={-1}>
      <div className={styles.scanner} hidden={isTyping}>
        <PaymentScanner onScan={onScan} isHidden={isTyping} />
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the button must not move away under the finger */}
      <div
        className={styles.entry}
        onMouseDown={(event) => (event.target as Element).closest('button') && event.preventDefault()}
      >
        {!isTyping && (
          <>
            <BasicOrDivider />
            {children}
          </>
        )}
        {/* biome-ignore lint/a11y/noStaticElementInteractions: only hears where the focus is */}
        <div onFocus={() => setTyping(true)} onBlur={() => setTyping(false)}>
          <BasicInput
            labelText={S.label_merchant_code_number}
            value={code}
            onChanged={onChanged}
            onSubmitted={isMerchantCode(code) ? proceed : undefined}
          />
        </div>
        <BasicButton label={S.label_continue} onPressed={isMerchantCode(code) ? proceed : undefined} />
      </div>
    </div>
  );
}

/** The phone's Back button closes the keyboard without a word, and leaves the field its focus. */
function useKeyboardClosed(isTyping: boolean, onClosed: () => void): void {
  const latest = useRef(onClosed);
  latest.current = onClosed;
  useEffect(() => {
    if (!isTyping) return;
    // Measured before the keyboard comes up.
    const height = innerHeight;
    const compare = () => {
      if (innerHeight >= height) latest.current();
    };
    addEventListener('resize', compare);
    return () => removeEventListener('resize', compare);
  }, [isTyping]);
}
