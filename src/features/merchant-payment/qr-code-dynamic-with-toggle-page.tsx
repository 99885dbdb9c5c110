import { useState } from 'react';
import { track } from '@/core/analytics';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonScaffold } from '@/design/page/page-frame';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import { merchantPaymentDeepLinkWithoutParams } from '@/navigation/links/link-arguments';
import { navigate } from '@/navigation/navigate';
import { MyQrCode, useMyQrCode } from './my-qr-code';
import { PaymentScanner } from './payment-scanner';
import styles from './qr-code-dynamic-with-toggle-page.module.css';
import { payScanned } from './scan-to-pay';

/** Scan to pay, or show the own code to be paid. */
export default function QrCodeDynamicWithTogglePage() {
  const ownCode = useMyQrCode();
  const [showsOwn, setShowsOwn] = useState(false);
  const show = (own: boolean) => {
    setShowsOwn(own);
    track('Scan QR Code Button Clicked', { organism_title: 'QR dynamic', organism_type: '' });
  };
  return (
    <CommonScaffold appBar={<MainAppBar />}>
      <h1>
        <Spoken>{S.label_Scan_and_pay}</Spoken>
      </h1>
      <div className={styles.page}>
        {showsOwn ? (
          <MyQrCode holder={ownCode} />
        ) : (
          <PaymentScanner
            onScan={payScanned}
            onType={() => navigate('/PayMerchantPagePath', merchantPaymentDeepLinkWithoutParams())}
            descriptionText={S.label_scan_qr_code}
          />
        )}
      </div>
      <div className={styles.toggle}>
        <button type="button" aria-pressed={!showsOwn} onClick={() => show(false)}>
          {S.label_tab_scan_code}
        </button>
        <button type="button" aria-pressed={showsOwn} onClick={() => show(true)}>
          {S.label_my_qr_code}
        </button>
      </div>
    </CommonScaffold>
  );
}
