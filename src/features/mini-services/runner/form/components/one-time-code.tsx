import { useEffect, useState } from 'react';
import * as z from 'zod/mini';
import { timePassed } from '@/core/time-passed';
import { plainSigns } from '@/core/typed-text';
import { useSecondsUntil } from '@/core/use-seconds-until';
import { useTypedText } from '@/design/inputs/use-typed-text';
import { strictEnum, text } from '@/entities/codecs';
import { getDurationAsString } from '@/templates/video/playback';
import { type ComponentProps, kind } from '../component';
import { InputFormValidation, validateCode } from '../validation';
import styles from './fields.module.css';
import { FieldError, Padded } from './parts';

const OneTimeCode = z.extend(InputFormValidation, {
  format: strictEnum('numeric', 'alphanumeric'),
  countdown: z.boolean(),
  expires_in_seconds: z.int(),
  expired_message: text,
  expires_in_message: text,
  placeholder: text,
  /** The name of the field that tells the engine so. */
  seems_expired: text,
});

/** It has the focus at once: what the page says above it, such as that the last code was wrong, is heard with it. */
function describeByTextsAbove(field: HTMLInputElement | null): void {
  const texts = [...(field?.closest('[data-form]')?.querySelectorAll('p') ?? [])].filter(
    (text) => field && text.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING,
  );
  field?.setAttribute('aria-description', texts.map(({ textContent }) => textContent).join(' '));
}

export const oneTimeCode = kind(
  OneTimeCode,
  function ComponentOneTimeCode(props) {
    const { data, value, error, setValue } = props;
    const isNumeric = data.format === 'numeric';
    const typing = useTypedText(
      String(value ?? ''),
      (code) => setValue(data.name, code),
      (control: HTMLInputElement) =>
        plainSigns(control.value)
          .replace(isNumeric ? /\D/g : /[^\da-z]/gi, '')
          .slice(0, data.max_length),
    );
    return (
      <Padded className={styles.code}>
        <input
          ref={describeByTextsAbove}
          {...typing.control}
          placeholder={data.placeholder}
          aria-label="Code"
          aria-invalid={error !== undefined}
          inputMode={isNumeric ? 'numeric' : 'text'}
          autoComplete="one-time-code"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          // biome-ignore lint/a11y/noAutofocus: the code is what the page is for
          autoFocus
        />
        {data.countdown && <Countdown {...props} />}
        <FieldError error={error} />
      </Padded>
    );
  },
  ({ name, seems_expired }) => ({
    name,
    startValues: { [name]: '', [seems_expired]: false },
    validate: validateCode,
  }),
);

function Countdown({ data, setValue }: ComponentProps<typeof OneTimeCode>) {
  const [deadline] = useState(() => timePassed() + 1000 * data.expires_in_seconds);
  const seconds = useSecondsUntil(deadline);
  const seemsExpired = useSecondsUntil(deadline + 1000) === 0;
  useEffect(() => {
    if (seemsExpired) setValue(data.seems_expired, true);
  }, [seemsExpired, setValue, data.seems_expired]);
  return (
    <p role="timer" className={styles.countdown}>
      {seconds > 0 && data.expires_in_message}
      <span>{seconds > 0 ? getDurationAsString(seconds) : data.expired_message}</span>
    </p>
  );
}
