import type { ReactNode } from 'react';
import { messageOf } from '@/api/error-messages';
import { requestPermission } from '@/app-state/permissions';
import { BasicButton } from '@/design/buttons/button';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate, popToRoot } from '@/navigation/navigate';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { isRefusedForGood } from '@/platform/permissions';
import { tellOfWallet } from '@/templates/tell-of-wallet';
import { trackSignUp } from './sign-up-events';
import { Explanation, Notice, SecondButton, Step } from './step';
import { useSignUp } from './use-sign-up';

export function SuccessPage() {
  useOwnBack(() => {
    void tellOfWallet();
    changeTabIndex(1);
    popToRoot();
  });
  const goOn = () => {
    void tellOfWallet();
    navigate('/SelfSubscriptionCreatePinPadPagePath');
  };
  return (
    <Step footer={<BasicButton label={S.label_continue} onPressed={goOn} />}>
      <Notice illustration="illustration_success.svg" title={S.label_success} color="var(--success)">
        <BasicText as="h3" textType="titleMedium" text={S.label_contract_signed} />
        <Explanation text={S.label_contract_signed_description} />
      </Notice>
    </Step>
  );
}

const leave = (event: string) => () => {
  navigate('/DashboardPage');
  trackSignUp(event);
};

/** What was signed stays: the customer may send it again. */
function Failed({ children }: { children: ReactNode }) {
  const { failure, createCustomer } = useSignUp();
  const buttons = (
    <>
      <BasicButton label={S.label_btn_try_again} onPressed={createCustomer} />
      {children}
    </>
  );
  return (
    <Step footer={buttons}>
      <Notice illustration="illustration_error.svg" title={S.label_sign_up_failed}>
        <Explanation text={failure ? messageOf(failure, S.error_general) : S.error_general} />
      </Notice>
    </Step>
  );
}

export const EchecPage = () => (
  <Failed>
    <SecondButton
      label={S.label_back_to_brivon_money}
      onPressed={leave('Back To My Wallet Button Clicked')}
    />
  </Failed>
);

async function findShops(): Promise<void> {
  trackSignUp('Where To Find Us Button Clicked');
  const isAllowed =
    !(await isRefusedForGood('location')) && (await requestPermission('location')) === 'granted';
  navigate('/ShopLocatorPagePath', isAllowed);
}

export function ContinueToTheBranchPage({
  data: hasFailed,
}: PageProps<'/SelfSubscriptionContinueToTheBranchPagePath'>) {
  // After a failure Back leads to the form, as it was filled in and signed.
  useOwnBack(popToRoot, !hasFailed);
  const goHome = (
    <SecondButton label={S.label_back_to_home} onPressed={leave('Back To My Home Button Clicked')} />
  );
  if (hasFailed) {
    return (
      <Failed>
        <SecondButton label={S.label_shop_locator} onPressed={findShops} />
        {goHome}
      </Failed>
    );
  }
  const buttons = (
    <>
      <BasicButton label={S.label_shop_locator} onPressed={findShops} />
      {goHome}
    </>
  );
  return (
    <Step footer={buttons}>
      <Notice illustration="illustration_continue_to_branch.svg" title={S.label_continue_to_branch}>
        <Explanation text={S.label_continue_to_branch_description} />
      </Notice>
    </Step>
  );
}
