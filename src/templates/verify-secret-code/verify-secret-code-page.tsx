import { type FormEvent, useEffect, useRef, useState } from 'react';
import { mayRefuseCode } from '@/api/error-messages';
import { settings } from '@/core/settings';
import { BasicButton } from '@/design/buttons/button';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { CodeField } from '@/design/inputs/code-field';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { VerifySecretCodeData } from '@/entities/verifications';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { pay } from '@/payments/payment';
import { prepareEncryption } from '../pin-pad/encrypt-code';
import { explainRefusal, needsHelp } from '../pin-pad/refusals';
import { nameFirstCode, recoverAccess } from '../recover-access';
import { codeInBody } from './code-in-body';
import styles from './verify-secret-code-page.module.css';

/** Carries out the action that it is opened with, once the secret code is typed on the phone's own keyboard. */
export default function VerifySecretCodePage({
  data,
  onResult,
  close,
}: PageProps<'/VerifySecretCodePagePath'>) {
  const { action, body, always } = data;
  const texts = VerifySecretCodeData.safeParse(body).data;
  const [code, setCode] = useState('');
  // The page takes taps for as long as it slides away.
  const isSpent = useRef(false);
  useEffect(prepareEncryption, []);
  useEffect(nameFirstCode, []);

  const confirm = (typed: string) => {
    if (!action || !typed || isSpent.current) return;
    hideKeyboard();
    void pay({
      of: action,
      path: action.path,
      body: action.body,
      always,
      prepare: () => codeInBody(typed),
      done: S.title_operation_done,
      onRefused: (failure) => {
        // Sent unchanged, it would only cost another of the few tries.
        if (mayRefuseCode(failure)) setCode('');
        return needsHelp(failure) ? explainRefusal(failure, close) : undefined;
      },
      onSpent: () => {
        isSpent.current = true;
        setCode('');
        close();
        onResult('spent');
      },
    });
  };
  const type = (typed: string) => {
    setCode(typed);
    if (typed.length === settings.secretCodeLength && typed !== code) confirm(typed);
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    confirm(code);
  };

  const heading = texts?.subTitle || S.label_enter_secret_code;
  return (
    <CommonScaffold appBar={<MainAppBar />}>
      {texts?.showTitle && <CommonAppBarSliver title={S.label_secret_code} />}
      <form className={styles.page} onSubmit={submit}>
        <BasicText as={texts?.showTitle ? 'h2' : 'h1'} textType="titleMedium" text={heading} maxLines={2} />
        <BasicText
          as="p"
          textType="labelMedium"
          text={texts?.description ?? S.label_enter_your_secret_code_description}
          color="var(--on-surface-variant)"
          maxLines={3}
        />
        <div className={styles.code}>
          <CodeField
            isSecret
            length={settings.secretCodeLength}
            value={code}
            onChanged={type}
            label={S.label_secret_code}
          />
        </div>
        <BasicButton label={S.label_confirm} onPressed={() => confirm(code)} />
        {settings.forgotPinCodeEnabled && (
          <BasicButton buttonType="text" label={S.label_forgot_secret_code} onPressed={recoverAccess} />
        )}
      </form>
    </CommonScaffold>
  );
}
