import { createContext, type ReactNode, use } from 'react';
import { plainText } from '@/core/text';
import { readable } from '../text/readable';
import styles from './input-box.module.css';

/** What every field shows around its text. */
export type InputBoxProps = {
  /** Rests in the empty field and floats to its edge. */
  labelText?: string;
  /** Puts the field in its error state; an empty text does so without a line. */
  errorText?: string;
};

type Props = InputBoxProps & {
  /** The field's own control. */
  id: string;
  filled: boolean;
  enabled: boolean;
  prefix?: ReactNode;
  suffix?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** Around the fields of a form that is checked as a whole: it leads to the first error, and none calls out by itself. */
export const ErrorsComeTogether = createContext(false);

/** The outline, the label and the error line of a field. */
export function InputBox({
  id,
  labelText,
  errorText,
  filled,
  enabled,
  prefix,
  suffix,
  className = '',
  children,
}: Props) {
  const isCalledOut = !use(ErrorsComeTogether);
  const states = [
    styles.field,
    labelText && styles.labelled,
    prefix && styles.prefixed,
    filled && styles.filled,
    errorText !== undefined && styles.wrong,
    !enabled && styles.disabled,
    className,
  ];
  return (
    <div className={states.filter(Boolean).join(' ')}>
      <div className={styles.box}>
        {prefix && <span className={styles.prefix}>{prefix}</span>}
        <span className={styles.control}>
          {children}
          {labelText && (
            <label htmlFor={id} className={styles.label}>
              {plainText(labelText)}
            </label>
          )}
        </span>
        {suffix && <span className={styles.suffix}>{suffix}</span>}
        <fieldset aria-hidden="true" className={styles.outline}>
          {labelText && <legend className={styles.notch}>{plainText(labelText)}</legend>}
        </fieldset>
      </div>
      {errorText && (
        <p id={errorId(id)} role={isCalledOut ? 'alert' : undefined} className={styles.error}>
          {readable(errorText)}
        </p>
      )}
    </div>
  );
}

const errorId = (id: string) => `${id}-error`;

/** The attributes by which a control tells its error. */
export const describeError = (id: string, errorText: string | undefined, describedBy?: string) => ({
  'aria-invalid': errorText !== undefined || undefined,
  'aria-describedby': errorText ? errorId(id) : describedBy,
});

/** The class of the text control itself. */
export const inputClass = styles.input;
