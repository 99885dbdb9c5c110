import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import { messageOf } from '@/api/error-messages';
import { localStore } from '@/core/local-store';
import { settings } from '@/core/settings';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { Switch } from '@/design/inputs/switch';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { recoverAccess } from '../recover-access';
import { CodeDots } from './code-dots';
import { Keypad } from './keypad';
import { PinPadCubit, type PinPadOptions } from './pin-pad-cubit';
import styles from './pin-pad-page.module.css';

type Props = PinPadOptions & {
  title?: string;
  /** The customer chooses a new code: not one that anybody would guess. */
  isNew?: boolean;
  /** Why another one is needed. */
  refusal?: string;
  /** It lies in a page that has a bar of its own. */
  isWidget?: boolean;
};

/** Has the customer type their secret code, or show finger or face instead, on a page of its own or inside another. */
export function PinPadPage(props: Props) {
  // Another keypad is another entry.
  const pad = <PinPad key={props.generateKeyboardEntity?.em} {...props} />;
  if (props.isWidget) return pad;
  return <CommonScaffold appBar={<CommonAppBar leadingButton />}>{pad}</CommonScaffold>;
}

const READS_ALOUD = 'READ_KEYS_ALOUD';

function PinPad({
  title = S.label_enter_secret_code,
  isNew,
  refusal = '',
  isWidget = false,
  activeLocalAuth = !isWidget,
  ...options
}: Props) {
  const latest = useRef(options);
  latest.current = options;
  const cubit = useOwnCubit(
    () =>
      new PinPadCubit({
        ...options,
        activeLocalAuth,
        pinPadCallback: (code, typed) =>
          isNew && typed?.isGuessable()
            ? S.label_message_error_pin_policy_not_respected
            : latest.current.pinPadCallback(code, typed),
        leave: () => latest.current.leave?.(),
      }),
  );
  const { keyboard, failure, length, isChecking, message, refusals } = useCubit(cubit, (state) => state);
  const [readsAloud, setReadsAloud] = useState(localStore.peek(READS_ALOUD) === true);
  const switchId = useId();
  const pad = useRef<HTMLElement>(null);

  useEffect(() => cubit.start(), [cubit]);
  // Digits can be typed on a keyboard too.
  useEffect(() => {
    if (!failure) pad.current?.focus({ preventScroll: true });
  }, [failure]);

  const onKeyDown = ({ key, repeat, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    if (repeat || ctrlKey || metaKey || altKey) return;
    const place = /^\d$/.test(key) ? (keyboard?.seq?.indexOf(key) ?? -1) : -1;
    if (place >= 0) cubit.press(place);
    else if (key === 'Backspace') cubit.removeLast();
  };

  return (
    <section ref={pad} className={styles.pad} aria-label={title} tabIndex={-1} onKeyDown={onKeyDown}>
      <div className={styles.aloud}>
        <label htmlFor={switchId}>{S.label_read_keys_aloud}</label>
        <Switch
          id={switchId}
          value={readsAloud}
          onChanged={(value) => {
            setReadsAloud(value);
            void localStore.write(READS_ALOUD, value);
          }}
        />
      </div>
      <div className={styles.head}>
        <BasicText as="h1" textType="titleLarge" text={title} />
        {isNew && (
          <BasicText
            as="p"
            textType="bodyMedium"
            text={S.label_secret_code_rules(settings.secretCodeLength)}
            color="var(--on-surface-variant)"
          />
        )}
        <CodeDots length={length} refusals={refusals} isChecking={isChecking} />
        <div role="alert" className={styles.message}>
          <BasicText as="p" textType="bodyMedium" text={message || refusal} color="var(--error)" />
        </div>
      </div>
      {failure ? (
        <div role="alert" className={styles.failure}>
          <BasicText as="p" textType="bodyLarge" text={messageOf(failure, S.error_general)} />
          <BasicButton label={S.label_btn_try_again} onPressed={cubit.load} />
        </div>
      ) : (
        <Keypad
          sequence={keyboard?.seq}
          isBusy={isChecking}
          readsAloud={readsAloud}
          onPress={cubit.press}
          onRemoveLast={cubit.removeLast}
          onUnlock={cubit.canUnlock ? cubit.unlock : undefined}
        />
      )}
      {settings.forgotPinCodeEnabled && !options.generateKeyboardEntity && (
        <BasicButton
          buttonType="text"
          label={S.label_forgot_secret_code}
          onPressed={recoverAccess}
          className={styles.forgotten}
        />
      )}
    </section>
  );
}
