import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { useFlow } from '@/templates/flow-shell';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';
import { ChangeMySecretCodeBloc } from './change-my-secret-code-bloc';
import styles from './message-page.module.css';

export const WelcomeChangeSecretCode = () => (
  <div className={styles.page}>
    <Icon name="illustration_change_secret_code.svg" size={200} />
    <BasicText as="h2" textType="titleCustom1" text={S.label_change_secret_code_welcome_title} />
    <BasicText
      as="p"
      textType="bodyMedium"
      text={S.label_change_secret_code_welcome_message}
      color="var(--on-surface-variant)"
    />
    <BasicButton
      label={S.label_change_my_secret_code}
      onPressed={() => navigate('/EnterSecretCodePagePath')}
      className={styles.button}
    />
  </div>
);

export function EnterSecretCode() {
  const change = useFlow(ChangeMySecretCodeBloc);
  return (
    <PinPadPage
      isWidget
      acceptsOutdated
      title={S.label_enter_secret_code_update}
      leave={change.leave}
      pinPadCallback={(code, typed) => {
        change.presentEntered(code, typed?.keyboard);
      }}
    />
  );
}

export function EnterNewSecretCode() {
  const change = useFlow(ChangeMySecretCodeBloc);
  const { keyboard, refusal } = useCubit(change, (state) => state);
  return (
    <PinPadPage
      isWidget
      isNew
      generateKeyboardEntity={keyboard}
      title={S.label_enter_new_secret_code}
      refusal={refusal}
      pinPadCallback={({ secret }) => change.newEntered(secret)}
    />
  );
}

export function ConfirmNewSecretCode({ close }: PageProps<'/ConfirmNewSecretCodePagePath'>) {
  const change = useFlow(ChangeMySecretCodeBloc);
  const keyboard = useCubit(change, (state) => state.keyboard);
  return (
    <PinPadPage
      isWidget
      generateKeyboardEntity={keyboard}
      title={S.label_confirm_new_secret_code}
      pinPadCallback={({ secret }) => change.confirmed(secret, close)}
    />
  );
}
