import { settings } from '@/core/settings';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { PhoneNumberInput } from '@/design/inputs/phone-number-input';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import styles from './sign-in.module.css';
import { VerifyNumberBloc } from './verify-number-bloc';

export default function VerificationPhoneNumberPage({
  data: linkedCode,
}: PageProps<'/VerifyPhoneNumberPage'>) {
  const bloc = useOwnCubit(() => new VerifyNumberBloc(linkedCode));
  const { text, isBusy, errorText } = useCubit(bloc, (state) => state);
  return (
    <CommonScaffold
      appBar={<CommonAppBar leadingButton />}
      bottomNavigationBar={
        // biome-ignore lint/a11y/noStaticElementInteractions: a tap here leaves the keyboard open for the code
        <div className={styles.foot} onMouseDown={(event) => event.preventDefault()}>
          {isBusy ? <DefaultLoading /> : <BasicButton label={S.label_continue} onPressed={bloc.sendCode} />}
        </div>
      }
    >
      <div className={styles.page}>
        <BasicText textType="headlineSmallCustom1" text={S.title_your_number} as="h1" />
        {!linkedCode && (
          <BasicText
            textType="bodyLarge"
            text={S.description_your_number}
            as="p"
            color="var(--on-surface-variant)"
          />
        )}
        <PhoneNumberInput
          value={text}
          onChanged={bloc.typed}
          hintText={S.label_number}
          errorText={errorText}
          maxLength={settings.lengthNumPhone}
          formatInput={settings.authFormatInput}
          onSubmitted={bloc.sendCode}
          autofocus
        />
      </div>
    </CommonScaffold>
  );
}
