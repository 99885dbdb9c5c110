import { type HTMLAttributes, type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react';
import { isBlank, plainText } from '@/core/text';
import { latinDigits, plainSigns } from '@/core/typed-text';
import { Icon } from '../pictures/icon';
import styles from './input.module.css';
import { describeError, InputBox, type InputBoxProps, inputClass } from './input-box';
import type { InputFormatter } from './input-formatters';
import { type TextControl, useTypedText } from './use-typed-text';

type Props = InputBoxProps & {
  value: string;
  onChanged?: (text: string) => void;
  hintText?: string;
  /** What the field is for, where no label in sight says it. */
  label?: string;
  /** The id of a text that explains the field, where its own error doesn't. */
  describedBy?: string;
  enabled?: boolean;
  /** Can't be typed in. With `onTap` it opens a choice: a list, a calendar. */
  readOnly?: boolean;
  autofocus?: boolean;
  capitalizeWords?: boolean;
  keyboardType?: HTMLAttributes<HTMLElement>['inputMode'];
  enterKeyHint?: 'done' | 'next';
  /** For a password. */
  obscureText?: boolean;
  /** "100 245" is 100245: one of digits may be typed with blanks. */
  isCode?: boolean;
  /** Each changes what the one before gave. */
  inputFormatters?: InputFormatter[];
  maxLength?: number;
  /** More than one makes the field grow with its text. */
  maxLines?: number;
  prefixIcon?: ReactNode;
  /** A picture's name; a tap on it counts as a tap on the field. */
  suffixIconPath?: string;
  suffix?: ReactNode;
  onSubmitted?: (text: string) => void;
  onTap?: () => void;
  id?: string;
  autoComplete?: string;
  className?: string;
};

/** Typed into a field for any text, such as a search for a name or a number. */
const NUMBER = /^[+(\d][\d\s().-]*$/;

/** The code of a key that only finishes a word. The phone's "Go" comes while one is open, and is meant. */
const FINISHES_WORD = 229;

export function BasicInput({
  value: given,
  onChanged,
  labelText,
  hintText = '',
  errorText,
  label,
  describedBy,
  enabled = true,
  readOnly = false,
  autofocus = false,
  capitalizeWords = false,
  keyboardType,
  enterKeyHint = 'done',
  obscureText = false,
  isCode = false,
  inputFormatters = [],
  maxLength,
  maxLines = 1,
  prefixIcon,
  suffixIconPath,
  suffix,
  onSubmitted,
  onTap,
  id: givenId,
  autoComplete = 'off',
  className,
}: Props) {
  const ownId = useId();
  const id = givenId ?? ownId;
  const Control = maxLines === 1 ? 'input' : 'textarea';
  const opensChoice = readOnly && onTap;

  // The page hears of no blank at an end. The field keeps it: another word may follow.
  const [last, setLast] = useState({ typed: given, told: given });
  const value = last.told === given ? last.typed : given;
  const toldOf = (typed: string) => {
    const text = maxLines > 1 || obscureText ? typed : typed.trim();
    return isCode && /^[\d ]+$/.test(text) ? text.replaceAll(' ', '') : text;
  };
  const tell = (typed: string) => {
    const told = toldOf(typed);
    setLast({ typed, told });
    onChanged?.(told);
  };

  // A text that is pasted is cut to fit. A number is refused: cut, it would be another number.
  const isNumber = isCode || /^(numeric|decimal|tel)$/.test(keyboardType ?? '');
  const isFreeText = inputFormatters.length === 0 && !isNumber;

  const plain = (typed: string) => {
    if (maxLines > 1) return typed;
    return obscureText ? latinDigits(typed) : plainSigns(typed);
  };
  const format = (typed: string) =>
    inputFormatters.reduce((text, format) => format(text, value), plain(typed));

  // A number may be typed before its country's numbering plan has come.
  const unformatted = useRef<TextControl>(null);
  useLayoutEffect(() => {
    if (inputFormatters.length > 0 && unformatted.current && !typing.isOpen) typing.take(unformatted.current);
  });

  const read = (control: TextControl, { inputType = '', isComposing }: Partial<InputEvent>) => {
    unformatted.current = inputFormatters.length > 0 ? null : control;
    let text = format(control.value);
    const at = (control.selectionStart ?? 0) - (inputType === 'deleteContentForward' ? 0 : 1);
    // Not where the phone fills in, or a paste brings, the same number without its signs.
    const isDeletion = !isComposing && inputType.startsWith('delete') && control.value.length < value.length;
    if (text === value && isDeletion && at >= 0) {
      // Nothing but a sign between the digits was deleted: the digit beside it is meant.
      control.value = control.value.slice(0, at) + control.value.slice(at + 1);
      control.setSelectionRange(at, at);
      text = format(control.value);
    }
    if (maxLength !== undefined && toldOf(text).length > maxLength)
      text = value.length < text.length ? value : text;
    if (text !== control.value && !isComposing) write(control, text);
    return text;
  };
  const typing = useTypedText(value, tell, read, given);

  return (
    <InputBox
      {...{ id, labelText, errorText, enabled, className }}
      filled={value !== ''}
      prefix={prefixIcon}
      suffix={
        isBlank(suffixIconPath) ? (
          suffix
        ) : (
          // The field itself is there for the keyboard and for screen readers.
          <button
            type="button"
            tabIndex={-1}
            aria-hidden="true"
            className={styles.icon}
            disabled={!enabled}
            onClick={onTap}
          >
            <Icon name={suffixIconPath} size={16} color="currentColor" />
          </button>
        )
      }
    >
      <Control
        id={id}
        className={`${inputClass} ${maxLines > 1 ? styles.lines : ''}`}
        style={
          maxLines > 1
            ? { maxBlockSize: `calc(${maxLines}lh + 2 * var(--input-vertical-padding))` }
            : undefined
        }
        rows={maxLines > 1 ? Math.min(maxLines, 3) : undefined}
        {...typing.control}
        placeholder={plainText(hintText)}
        maxLength={isFreeText ? maxLength : undefined}
        aria-label={label}
        {...describeError(id, errorText, describedBy)}
        // What it opens covers it: whoever meets the field finds it closed.
        {...(opensChoice && { role: 'combobox', 'aria-haspopup': 'dialog', 'aria-expanded': false })}
        disabled={!enabled}
        readOnly={readOnly}
        autoFocus={autofocus}
        autoComplete={autoComplete}
        autoCapitalize={capitalizeWords ? 'words' : 'none'}
        inputMode={keyboardType}
        data-number={NUMBER.test(value) || undefined}
        enterKeyHint={enterKeyHint}
        type={obscureText ? 'password' : undefined}
        onClick={onTap}
        onKeyDown={(event) => {
          if (opensChoice && /^( |Enter|ArrowDown)$/.test(event.key)) {
            event.preventDefault();
            opensChoice();
          } else if (
            event.key === 'Enter' &&
            event.keyCode !== FINISHES_WORD &&
            maxLines === 1 &&
            !readOnly
          ) {
            onSubmitted?.(given);
          }
        }}
      />
    </InputBox>
  );
}

/** Writes a formatted text, and leaves the caret before the same letters and digits as it was. */
function write(control: TextControl, text: string) {
  const lettersOf = (part: string) => part.replace(/[^\p{L}\d]/gu, '');
  const after = lettersOf(control.value.slice(control.selectionStart ?? undefined));
  control.value = text;
  let caret = text.length;
  const hasAll = () => caret === 0 || lettersOf(text.slice(caret)) === after;
  while (!hasAll() && after.endsWith(lettersOf(text.slice(caret - 1)))) caret -= 1;
  control.setSelectionRange(caret, caret);
}
