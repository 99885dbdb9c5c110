import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import type { VerifyWalletEntity } from '@/entities/verifications';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { EmptyGuestMode } from './empty-guest-mode';

type NoWalletProps = {
  title?: string;
  subtitle?: string;
  illustration?: string;
  buttonTitle?: string;
  onPressed?: () => void;
};

/** Stands in place of a page that needs a wallet. */
export const NoWallet = ({
  title = S.title_guest_mode_my_wallet,
  subtitle = S.subTitle_guest_mode_my_wallet,
  illustration = 'org_illustration_guestmode_mywallet.svg',
  ...button
}: NoWalletProps) => (
  <EmptyGuestMode
    title={title}
    subtitle={subtitle}
    illustration={illustration}
    hideButtonWithoutTitle
    {...button}
  />
);

type Props = { wallet: VerifyWalletEntity };

export const BlockedWallet = ({ wallet }: Props) => (
  <NoWallet
    illustration="illustration_wallet_blocked.svg"
    title={S.title_wallet_blocked}
    subtitle={isBlank(wallet.message) ? S.description_wallet_blocked_kpt : wallet.message}
    buttonTitle={wallet.allowUnlockAccount ? S.btn_wallet_blocked_kpt : undefined}
    onPressed={() => navigate('/OpenServiceVuruzPage', 'unlock-account')}
  />
);

/** Offers to open one, where customers may do that by themselves. `isLineCustomer` goes to that flow. */
export function MissingWallet({ wallet, isLineCustomer }: Props & { isLineCustomer?: boolean }) {
  if (!wallet.enableSelfSubscription) return <NoWallet subtitle={S.label_desactive_self_subscription} />;
  const openAccount = () => {
    navigate('/SelfSubscriptionPagePath', isLineCustomer);
    track('Open Wallet Account Now Button Clicked', {
      organism_title: 'My wallet',
      organism_type: 'org_sticked_buttons',
    });
  };
  return <NoWallet buttonTitle={S.button_dont_have_wallet} onPressed={openAccount} />;
}
