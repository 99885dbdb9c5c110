import { type FocusEvent, type KeyboardEvent, useMemo, useRef, useState } from 'react';
import * as z from 'zod/mini';
import { amountOf } from '@/core/amount-texts';
import { isWrittenNumber, plainFormsOf } from '@/core/phone-numbers';
import { plainApostrophes } from '@/core/typed-text';
import { BasicInput } from '@/design/inputs/input';
import { amountFormatter } from '@/design/inputs/input-formatters';
import { opt, text } from '@/entities/codecs';
import { useStep } from '../../step-context';
import { kind } from '../component';
import { InputFormValidation, isNumeric, lengthOf, validateInput } from '../validation';
import { ContactButton } from './contact-picker';
import styles from './fields.module.css';
import { Padded } from './parts';

const Input = z.extend(InputFormValidation, {
  type: text,
  label: text,
  theme: text,
  initial_value: opt(text),
  currency: opt(text),
});

const TWO_DECIMALS = ['BWP', 'SLL', 'SLE', 'NGN', 'LRD', 'EGP', 'MAD', 'EUR', 'USD', 'GBP', 'IQD'];
const decimalsOf = (currency = 'XAF') => {
  if (currency === 'TND' || currency === 'JOD') return 3;
  return TWO_DECIMALS.includes(currency) ? 2 : 0;
};

const CURRENCY_NAMES = new Map([
  ['XAF', 'FCFA'],
  ['XOF', 'FCFA'],
  ['EUR', 'Euro'],
]);

/** What the keyboard's "next" does: on to the field after this one, or away with the keyboard after the last. */
export function focusNextField(field: HTMLElement): void {
  const fields = [...(field.closest('[data-form]')?.querySelectorAll('input') ?? [])];
  const next = fields[fields.indexOf(field as HTMLInputElement) + 1];
  if (next) next.focus();
  else field.blur();
}

export const input = kind(
  Input,
  function ComponentInput({ data, error, setValue, touch, isLastInput }) {
    const { T } = useStep();
    const { type, name, label, max_length, currency = 'XAF' } = data;
    const [shown, setShown] = useState(data.initial_value ?? '');
    const isAmount = type === 'currency';
    const decimals = decimalsOf(currency);
    const format = useMemo(() => [amountFormatter(decimals)], [decimals]);
    const latest = useRef('');

    // A service may take a name or a number in one way of writing only.
    const fits = (form: string) => !validateInput(data, form, T);
    const change = (typed: string) => {
      setShown(typed);
      latest.current = typed;
      if (isAmount) return setValue(name, amountOf(typed, decimals) || typed);
      if (type === 'phoneNumber') return changeNumber(typed);
      const plain = plainApostrophes(typed);
      setValue(name, type !== 'password' && !fits(typed) && fits(plain) ? plain : typed);
    };
    const changeNumber = (typed: string) => {
      const digits = isWrittenNumber(typed) ? typed.replace(/[^\d+]/g, '') : typed;
      setValue(name, digits);
      if (!fits(digits)) void otherForm(typed).then((form) => form && setValue(name, form));
    };
    const otherForm = async (number: string) => {
      const forms = await plainFormsOf(number).catch(() => []);
      return latest.current === number ? forms.find(fits) : undefined;
    };
    const fillIn = (number: string) => {
      change(number);
      void otherForm(number).then((form) => form && change(form));
    };
    const keyboard = () => {
      if (type === 'phoneNumber') return 'tel';
      if (isAmount && decimals) return 'decimal';
      return isAmount || type === 'number' ? 'numeric' : undefined;
    };
    const onKeyDown = ({ key, target }: KeyboardEvent) => {
      if (key !== 'Enter' || !(target instanceof HTMLInputElement)) return;
      if (isLastInput) target.blur();
      else focusNextField(target);
    };
    const onBlur = ({ target }: FocusEvent) => target instanceof HTMLInputElement && touch();

    return (
      <Padded>
        {/* biome-ignore lint/a11y/noStaticElementInteractions: hears what happens to the field inside */}
        <div className={styles.input} onBlur={onBlur} onKeyDown={onKeyDown}>
          <BasicInput
            value={shown}
            onChanged={change}
            labelText={label}
            errorText={error}
            // A digit that no longer fits is told. Dropped, it would leave another number.
            maxLength={isNumeric(type) ? undefined : max_length}
            isCode={isNumeric(type)}
            keyboardType={keyboard()}
            enterKeyHint={isLastInput ? 'done' : 'next'}
            obscureText={type === 'password'}
            inputFormatters={isAmount ? format : undefined}
            suffix={
              (isAmount && (
                <span className={styles.currency}>
                  {T.currency} <b>{CURRENCY_NAMES.get(currency) ?? currency}</b>
                </span>
              )) ||
              (type === 'phoneNumber' && <ContactButton onChosen={fillIn} />)
            }
          />
          {max_length !== undefined && (
            <span className={styles.counter}>{`${lengthOf(shown, type)}/${max_length}`}</span>
          )}
        </div>
      </Padded>
    );
  },
  ({ name, initial_value = '' }) => ({
    name,
    startValues: { [name]: initial_value },
    validate: (data, value, T) => {
      const error = validateInput(data, value, T);
      const decimals = decimalsOf(data.currency);
      if (error || data.type !== 'currency' || !value || amountOf(String(value), decimals)) return error;
      return data.error_message ?? (decimals ? T.amount : T.withoutDecimals);
    },
  }),
);
