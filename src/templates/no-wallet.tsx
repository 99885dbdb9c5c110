import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { EmptyDataScreen } from '@/design/feedback/empty-screen';
import type { VerifyWalletEntity } from '@/entities/verifications';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { EmptyGuestMode } from './empty-guest-mode';
import { blockedWallet } from './recover-access';

const ILLUSTRATION = 'org_illustration_guestmode_mywallet.svg';

/** Stands in place of a page that needs a wallet. */
export const GuestWallet = () => (
  <EmptyGuestMode illustration={ILLUSTRATION} message={S.subTitle_guest_mode_my_wallet} />
);

type Props = { wallet: VerifyWalletEntity };

export function BlockedWallet({ wallet }: Props) {
  const { title, description, button, goOn } = blockedWallet(Boolean(wallet.allowUnlockAccount));
  return (
    <EmptyDataScreen
      illustration="illustration_wallet_blocked.svg"
      title={title}
      message={isBlank(wallet.message) ? description : wallet.message}
      buttonTitle={button}
      buttonAction={goOn}
    />
  );
}

/** Offers to open one, where customers may do that by themselves. */
export function MissingWallet({ wallet }: Props) {
  const openAccount = () => {
    navigate('/SelfSubscriptionPagePath', wallet.userType === 'BRIVON');
    track('Open Wallet Account Now Button Clicked', {
      organism_title: 'My wallet',
      organism_type: 'org_sticked_buttons',
    });
  };
  const canOpen = wallet.enableSelfSubscription;
  return (
    <EmptyDataScreen
      illustration={ILLUSTRATION}
      title={S.title_dont_have_wallet}
      message={canOpen ? S.subtitle_dont_have_wallet : S.label_desactive_self_subscription}
      buttonTitle={canOpen ? S.button_dont_have_wallet : undefined}
      buttonAction={openAccount}
    />
  );
}
