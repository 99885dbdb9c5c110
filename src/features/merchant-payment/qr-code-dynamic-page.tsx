import { type ReactNode, useState } from 'react';
import { track } from '@/core/analytics';
import { BarTabs } from '@/design/page/bar-tabs';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonScaffold } from '@/design/page/page-frame';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { MerchantCodeEntry } from './merchant-code-entry';
import { MyQrCode, useMyQrCode } from './my-qr-code';
import { fillInMerchantOrPay } from './scan-to-pay';

/** Pay a merchant by code, or show the own code to be paid. */
export default function QrCodeDynamicPage() {
  const ownCode = useMyQrCode();
  return (
    <CodeTabs
      tabs={[
        { label: S.label_tab_scan_code, content: <ScanCodePage /> },
        { label: S.label_my_qr_code, content: <MyQrCode holder={ownCode} /> },
      ]}
    />
  );
}

type Tab = { label: string; content: ReactNode; onShown?: () => void };

export function CodeTabs({ tabs }: { tabs: Tab[] }) {
  const [index, setIndex] = useState(0);
  return (
    <CommonScaffold
      hideKeyboardOnTap
      appBar={
        <MainAppBar
          bottom={
            <BarTabs
              labels={tabs.map(({ label }) => label)}
              selected={index}
              onSelected={(place) => {
                if (place !== index) tabs[place]?.onShown?.();
                setIndex(place);
              }}
            />
          }
        />
      }
    >
      <h1>
        <Spoken>{S.label_pay_merchant}</Spoken>
      </h1>
      {tabs[index]?.content}
    </CommonScaffold>
  );
}

export function ScanCodePage() {
  const [code, setCode] = useState('');
  const proceed = () => {
    track('Merchant Selected', {
      organism_title: 'Pay merchant',
      organism_type: 'org_form_elements',
      merchant_id: code,
    });
    openPage({
      screenName: 'PAY_MERCHANT',
      destinationType: 'SCREEN',
      routeName: 'PayMerchantFromPartnerPagePath',
      body: { screenName: 'PAY_MERCHANT', merchantCode: code },
    });
  };
  return (
    <MerchantCodeEntry
      code={code}
      onChanged={setCode}
      onScan={fillInMerchantOrPay(setCode)}
      onContinue={proceed}
    />
  );
}
