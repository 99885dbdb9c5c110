import { useEffect } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useSecondsUntil } from '@/core/use-seconds-until';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { CodeField } from '@/design/inputs/code-field';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { useTextMessageCode } from '@/platform/text-message-code';
import styles from './sign-in.module.css';
import { codeOf, TEXTED_CODE_LENGTH, VerifyCodeBloc } from './verify-code-bloc';

export default function VerifyCodePage({ data, close }: PageProps<'/verifyCodeOTPPage'>) {
  const bloc = useOwnCubit(() => new VerifyCodeBloc(data));
  const { number, code, isBusy, errorText, nextCodeAt } = useCubit(bloc, (state) => state);

  useEffect(() => {
    if (bloc.msisdn) return bloc.linked(data.otpFromLink);
    close();
    navigate('/VerifyPhoneNumberPage', codeOf(data.otpFromLink));
  }, [bloc, data, close]);
  useRefresh(Signal.signInCode, ({ body }) => bloc.linked(body?.otpFromLink));
  useTextMessageCode(nextCodeAt, bloc.typed);

  const title = `${S.enter_otp_sent} ${number.replaceAll(' ', '\u00a0')}`;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton />}>
      <div className={styles.page}>
        <BasicText textType="headlineSmallCustom1" text={title} as="h1" />
        <BasicButton
          label={S.label_change_number}
          buttonType="text"
          className={styles.change}
          onPressed={data.phone ? close : () => navigate('/goToLogin')}
        />
        <CodeField
          length={TEXTED_CODE_LENGTH}
          value={code}
          onChanged={bloc.typed}
          label={title}
          errorText={errorText}
        />
        {/* biome-ignore lint/a11y/noStaticElementInteractions: its buttons leave the keyboard open */}
        <div className={styles.next} onMouseDown={(event) => event.preventDefault()}>
          {isBusy ? (
            <DefaultLoading />
          ) : code.length === TEXTED_CODE_LENGTH ? (
            <BasicButton label={S.label_btn_try_again} onPressed={() => bloc.verify()} />
          ) : (
            <NewCode bloc={bloc} from={nextCodeAt} />
          )}
        </div>
      </div>
    </CommonScaffold>
  );
}

function NewCode({ bloc, from }: { bloc: VerifyCodeBloc; from: number }) {
  const seconds = useSecondsUntil(from);
  if (seconds > 0) {
    return (
      <BasicText
        textType="bodyMedium"
        text={S.label_new_code_in(seconds)}
        as="p"
        color="var(--on-surface-variant)"
      />
    );
  }
  const sendNewCode = async () => {
    if (await bloc.sendNewCode()) messenger.showSuccessSnackbar(S.label_new_code_sent);
  };
  return <BasicButton label={S.label_send_new_code} buttonType="outlined" onPressed={sendNewCode} />;
}
