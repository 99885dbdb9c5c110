import { useState } from 'react';
import { getAccountInfo } from '@/api/customer-record';
import { refusalOf } from '@/api/error-messages';
import { session } from '@/api/session';
import type { AppException } from '@/core/failures';
import { settings } from '@/core/settings';
import { timePassed } from '@/core/time-passed';
import { useReadableNumber } from '@/core/use-readable-number';
import { useSecondsUntil } from '@/core/use-seconds-until';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { CodeField } from '@/design/inputs/code-field';
import { showFailure, useCheck, useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { awaitCode, stopAwaitingCode } from './awaited-code';
import { resendOtpSelfSubscription } from './sign-up-api';
import { Explanation, LineWithLink, Step } from './step';
import { openTerms } from './terms';
import { useSignUp } from './use-sign-up';

const ACTIVATION_CODE_LENGTH = 5;

/** Asks for the code that the server has sent to the new customer. */
export default function VerifyOtpPage({ close }: PageProps<'/SelfSubscriptionVerifyOtpPagePath'>) {
  const { bloc, account } = useSignUp();
  const submit = useSubmission();
  const check = useCheck();
  const [code, setCode] = useState('');
  const [nextCodeAt, setNextCodeAt] = useState(0);
  const seconds = useSecondsUntil(nextCodeAt);

  /** Where the server knows of no account that waits for a code, the form comes again. */
  const leaveIfNoneWaits = (failure: AppException): boolean => {
    // Without a reason it may come from a server in between, and the code still serve.
    const noneWaits = failure.type === 'remote' && failure.httpStatus === 404 && !!refusalOf(failure);
    if (noneWaits) {
      stopAwaitingCode();
      showFailure(failure);
      close();
    }
    return noneWaits;
  };
  const activate = (typed: string) =>
    submit(
      () => bloc.activate(typed),
      bloc.activated,
      (failure) => {
        if (leaveIfNoneWaits(failure)) return;
        // After any other failure the same may be sent again.
        if (failure.fate === 'refused') setCode('');
        showFailure(failure);
      },
    );
  const resend = () =>
    submit(
      resendOtpSelfSubscription,
      () => {
        awaitCode();
        setNextCodeAt(timePassed() + 1000 * settings.activationTimerDurationResend);
      },
      (failure) => leaveIfNoneWaits(failure) || messenger.showErrorSnackbar(),
    );

  const description = S.label_verify_number_description(useReadableNumber(session.msisdn));
  return (
    <Step
      title={S.error_input_phone}
      subtitle={description}
      footer={
        <>
          <LineWithLink
            text={S.label_access_terms_and_conditions}
            link={S.label_here}
            // Whoever has come back for their code may be quicker than the form below.
            onTap={() => (account ? openTerms(account) : check(getAccountInfo, openTerms))}
          />
          <BasicButton label={S.label_continue} onPressed={() => activate(code)} />
        </>
      }
    >
      <CodeField
        length={ACTIVATION_CODE_LENGTH}
        label={description}
        value={code}
        onChanged={(typed) => {
          setCode(typed);
          if (typed.length === ACTIVATION_CODE_LENGTH && typed !== code) void activate(typed);
        }}
      />
      {seconds > 0 ? (
        <Explanation text={S.label_new_code_in(seconds)} />
      ) : (
        <LineWithLink text={S.label_having_trouble} link={S.label_resend_code} onTap={resend} />
      )}
    </Step>
  );
}
