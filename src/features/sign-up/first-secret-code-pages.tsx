import { useEffect, useState } from 'react';
import { settings } from '@/core/settings';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';
import { waitingService } from '@/templates/recover-access';
import { tellOfWallet } from '@/templates/tell-of-wallet';
import { CreateSecretCodeBloc } from './create-secret-code-bloc';
import { trackSignUp } from './sign-up-events';
import { Explanation, Notice, Step } from './step';

export function CreatePinPanPage({ data }: PageProps<'/SelfSubscriptionCreatePinPadPagePath'>) {
  const bloc = useOwnCubit(() => new CreateSecretCodeBloc());
  useEffect(() => void bloc.loadKeyboard(), [bloc]);
  const title = data?.updatePinPadDefault ? S.label_change_my_secret_code : S.label_self_subscription;
  return <FlowShell flow={bloc} bar="plain" title={title} />;
}

export function WelcomeCreatePinPanPage() {
  const code = settings.provisionalSecretCode;
  // A wrong one would use up the customer's three tries.
  if (!/^\d+$/.test(code) || code.length !== settings.secretCodeLength) return <FailedPage />;
  const goOn = () => {
    navigate('/SelfSubscriptionEnterNewSecretCodePagePath');
    trackSignUp('Change My Secret Code Button Clicked');
  };
  return (
    <Step footer={<BasicButton label={S.label_change_my_secret_code} onPressed={goOn} />}>
      <Notice illustration="org_illustration_final_step.svg" title={S.label_final_step}>
        <Explanation text={S.label_final_step_description} />
        <BasicText as="p" textType="headlineMedium" text={code} color="var(--primary-text)" />
      </Notice>
    </Step>
  );
}

export function FirstSecretCode({ close }: PageProps<'/SelfSubscriptionEnterNewSecretCodePagePath'>) {
  const bloc = useFlow(CreateSecretCodeBloc);
  const { keyboard, failure, refusal } = useCubit(bloc, (state) => state);
  if (failure) {
    return (
      <FailedPage
        failure={failure}
        buttonAction={bloc.loadKeyboard}
        buttonSecondaryTitle={S.label_btn_back}
        buttonSecondaryAction={close}
      />
    );
  }
  if (!keyboard) return <DefaultLoading />;
  return (
    <PinPadPage
      isWidget
      isNew
      generateKeyboardEntity={keyboard}
      title={S.label_enter_new_secret_code}
      refusal={refusal}
      pinPadCallback={({ secret }) => bloc.newEntered(secret)}
    />
  );
}

export function RepeatFirstSecretCode({ close }: PageProps<'/SelfSubscriptionConfirmNewSecretCodePagePath'>) {
  const bloc = useFlow(CreateSecretCodeBloc);
  const keyboard = useCubit(bloc, (state) => state.keyboard);
  if (!keyboard) return <DefaultLoading />;
  return (
    <PinPadPage
      isWidget
      generateKeyboardEntity={keyboard}
      title={S.label_confirm_new_secret_code}
      pinPadCallback={({ secret }) => bloc.confirmed(secret, close)}
    />
  );
}

/** Every page is to learn of the new wallet. */
const restart = () => navigate('/AppRefresh');

export function FirstSecretCodeSet() {
  const [service] = useState(waitingService);
  const goOn = service
    ? () => {
        service();
        void tellOfWallet();
      }
    : restart;
  useOwnBack(goOn);
  return (
    <Step
      appBar={<CommonAppBar leadingButton />}
      footer={<BasicButton label={service ? S.label_continue : S.label_back_to_home} onPressed={goOn} />}
    >
      <Notice as="h1" illustration="illustration_success.svg" title={S.label_success} color="var(--success)">
        <BasicText as="h2" textType="titleMedium" text={S.title_change_secret_success} />
        <Explanation text={S.description_change_secret_success} />
      </Notice>
    </Step>
  );
}
