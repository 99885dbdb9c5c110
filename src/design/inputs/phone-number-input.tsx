import { useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { isAcceptedNumber, type PhoneNumberValue } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { useLateSheet } from '../feedback/use-late-sheet';
import { Icon } from '../pictures/icon';
import { BasicInput } from './input';
import styles from './phone-number-input.module.css';

const logFailure = (error: unknown) => log.error('PhoneNumberInput', error);

type Props = {
  /** The number as the field shows it. */
  value: string;
  /** An edit of the number or a change of the country. */
  onChanged: (text: string, phone: PhoneNumberValue) => void;
  hintText?: string;
  /** Shown for a number that is no mobile one of its country, once it is complete or the customer has left the field. */
  invalidNumberText?: string;
  /** What else is wrong with the number. */
  errorText?: string;
  /** The length of a complete number, which the field doesn't exceed. */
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
  const [rejected, setRejected] = useState<string>();
  const [wasLeft, setLeft] = useState(false);
  const touched = useRef(!isBlank(value));
  const dialCode = isoCode && plans?.dialCodeOf(isoCode);

  useEffect(() => {
    // Without the plans, the number is taken as it is typed.
    import('./countries').then(setPlans, logFailure);
  }, []);

  useEffect(() => {
    let newest = true;
    isAcceptedNumber({ phoneNumber: value, isoCode }).then((accepted) => {
      if (newest) setRejected(accepted ? undefined : value);
    }, logFailure);
    return () => {
      newest = false;
    };
  }, [value, isoCode]);

  const tell = (text: string, country: string) => {
    touched.current = true;
    const dial = country && plans?.dialCodeOf(country);
    onChanged(text, { phoneNumber: text, isoCode: country, dialCode: dial });
  };

  const errorText = () => {
    if (!touched.current) return undefined;
    if (isBlank(value)) return S.required_input;
    const isFinished = value.length >= maxLength || (wasLeft && invalidNumberText);
    return isFinished && rejected === value ? invalidNumberText : undefined;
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
        maxLength={maxLength}
        inputFormatters={
          formatInput && plans && isoCode ? [(text) => plans.formatAsTyped(isoCode, text)] : undefined
        }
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
