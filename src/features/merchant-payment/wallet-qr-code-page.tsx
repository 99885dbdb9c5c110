import { useEffect } from 'react';
import { post } from '@/api/post';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { EmptyData } from '@/design/feedback/empty-screen';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { GenerateQrCodeEntity } from '@/payments/payment-code/payment-code';
import MyFavoritesPage from '@/templates/my-favorites-page';
import { FAVORITE_MERCHANTS } from './merchant-api';
import { CodeTabs, ScanCodePage } from './qr-code-dynamic-page';

const Favorites = () => (
  <MyFavoritesPage data={{ title: S.label_select_merchant, body: FAVORITE_MERCHANTS, hideAppBar: true }} />
);

const WithdrawDepositPage = () => (
  <EmptyData
    illustration="org_illustration_guestmode_mywallet.svg"
    title={S.label_withdraw_deposit_title}
    message={S.label_withdraw_deposit_description}
    buttonTitle={S.label_access_service}
    buttonAction={() => navigate('/OpenServiceVuruzPage', 'withdraw-deposit')}
  />
);

const trackTap = (event: string, organism_type: string) => () =>
  track(event, { organism_title: 'Pay merchant', organism_type });

const RENEWAL_DELAY = 30_000;

/** Has the server issue the customer's own code again and again, until it fails to. No tab shows that code. */
function keepCodeIssued(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isOpen = true;
  const ask = async () => {
    const answer = await post(GenerateQrCodeEntity, '/resolve-qrcode');
    if (answer.isOk() && isOpen) timer = setTimeout(ask, RENEWAL_DELAY);
  };
  void ask();
  return () => {
    isOpen = false;
    clearTimeout(timer);
  };
}

/** Pay a merchant by code or from the favourites, or withdraw and deposit at a point of sale. */
export default function WalletQrCodePage() {
  useEffect(() => (settings.showMyQrCodeSection ? keepCodeIssued() : undefined), []);
  return (
    <CodeTabs
      tabs={[
        { label: S.label_tab_scan_code, content: <ScanCodePage /> },
        {
          label: S.label_favorites,
          content: <Favorites />,
          onShown: trackTap('List Favorite Merchant Button Clicked', 'list favorite Merchant'),
        },
        {
          label: S.label_withdraw_deposit,
          content: <WithdrawDepositPage />,
          onShown: trackTap('Withdraw Deposit Button Clicked', 'with draw Merchant'),
        },
      ]}
    />
  );
}
