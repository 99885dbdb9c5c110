import { useEffect, useRef, useState } from 'react';
import { messageOfNumber } from '@/api/error-messages';
import { log } from '@/core/log';
import { mobileNumberOf, type NumberFault, type PhoneNumberValue } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { useLateSheet } from '../feedback/use-late-sheet';
import { Icon } from '../pictures/icon';
import { BasicInput } from './input';
import { mostDigits } from './input-formatters';
import styles from './phone-number-input.module.css';

const RETRY_AFTER = 5000;

type Props = {
  /** The number as the field shows it. */
  value: string;
  /** An edit of the number or a change of the country. */
  onChanged: (text: string, phone: PhoneNumberValue) => void;
  hintText?: string;
  /** Shown for a number that is no mobile one, once it is complete or the customer has left the field. */
  invalidNumberText?: string;
  /** What else is wrong with the number. */
  errorText?: string;
  /** The most digits that a number has. */
  maxLength?: number;
  /** Groups the digits as the country writes them. */
  formatInput?: boolean;
  enabled?: boolean;
  autofocus?: boolean;
  onSubmitted?: (text: string) => void;
};

export function PhoneNumberInput({
  value,
  onChanged,
  hintText,
  invalidNumberText = '',
  errorText: givenErrorText,
  maxLength = 15,
  formatInput = true,
  ...field
}: Props) {
  const [plans, setPlans] = useState<typeof import('./countries')>();
  const [isoCode, setIsoCode] = useState(settings.country);
  const [choosing, setChoosing] = useState(false);
  const CountryPicker = useLateSheet(
    choosing,
    async () => (await import('./country-picker')).CountryPicker,
    () => setChoosing(false),
  );
  const [checked, setChecked] = useState<{ text: string; fault?: NumberFault }>();
  const [attempt, setAttempt] = useState(0);
  const [wasLeft, setLeft] = useState(false);
  const wasUnread = useRef(false);
  const touched = useRef(!isBlank(value));
  const dialCode = isoCode && plans?.dialCodeOf(isoCode);

  const tell = (text: string, country: string) => {
    touched.current = true;
    const dial = country && plans?.dialCodeOf(country);
    onChanged(text, { phoneNumber: text, isoCode: country, dialCode: dial });
  };

  const tellAgain = useRef(() => {});
  tellAgain.current = () => tell(value, isoCode);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what couldn't be loaded is asked for again
  useEffect(() => {
    // Without the plans, the number is taken as it is typed.
    if (!plans) import('./countries').then(setPlans, (error) => log.error('PhoneNumberInput', error));
  }, [plans, value, attempt]);

  useEffect(() => {
    let newest = true;
    let timer: ReturnType<typeof setTimeout>;
    void mobileNumberOf({ phoneNumber: value, isoCode }).then((number) => {
      if (!newest) return;
      const fault = number.isErr() ? number.error : undefined;
      setChecked({ text: value, fault });
      if (fault === 'unread') timer = setTimeout(() => setAttempt(attempt + 1), RETRY_AFTER);
      // The page couldn't read the number either.
      else if (wasUnread.current && value) tellAgain.current();
      wasUnread.current = fault === 'unread';
    });
    return () => {
      newest = false;
      clearTimeout(timer);
    };
  }, [value, isoCode, attempt]);

  const grouped = (text: string) => plans?.formatAsTyped(isoCode, text) ?? text;
  const atMost = mostDigits(maxLength);

  const errorText = () => {
    if (!touched.current) return undefined;
    if (isBlank(value)) return S.required_input;
    const fault = checked?.text === value ? checked.fault : undefined;
    if (fault === 'unread') return messageOfNumber(fault);
    if (!wasLeft && value.replace(/\D/g, '').length < maxLength) return undefined;
    return fault === 'mistyped' ? messageOfNumber(fault) : fault && invalidNumberText;
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only hears that the customer goes on, nothing to operate
    <div className={styles.row} onBlur={() => setLeft(!isBlank(value))}>
      <button
        type="button"
        className={styles.country}
        aria-label={`${S.label_country('')} ${isoCode} ${dialCode ?? ''}`}
        disabled={!plans || field.enabled === false}
        onClick={() => setChoosing(true)}
      >
        {plans && isoCode ? (
          <img src={plans.flagOf(isoCode)} alt="" className={styles.flag} />
        ) : (
          <span className={styles.flag} />
        )}
        <bdi dir="ltr">{dialCode}</bdi>
        <Icon name="atom_primaryicon_down_outlined-1.svg" size={16} color="currentColor" />
      </button>
      <BasicInput
        {...field}
        className={styles.number}
        value={value}
        onChanged={(text) => tell(text, isoCode)}
        labelText={hintText ?? S.label_phone_number}
        errorText={givenErrorText ?? errorText()}
        keyboardType="tel"
        autoComplete="tel-national"
        inputFormatters={formatInput && isoCode ? plans && [grouped, atMost] : [atMost]}
      />
      {CountryPicker && (
        <CountryPicker
          chosen={isoCode}
          onClose={() => setChoosing(false)}
          onChosen={(country) => {
            setChoosing(false);
            setIsoCode(country);
            tell(value, country);
          }}
        />
      )}
    </div>
  );
}
