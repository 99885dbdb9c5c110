import { useState } from 'react';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { QrCodePage } from '@/templates/qr-scanner/qr-code-page';
import { ScanOrType } from '@/templates/qr-scanner/scan-or-type';

/** Takes the code of a scratch card to the recap. Only the server knows what a code looks like. */
export default function TopUpScratchCardQrCodePage({ data: { body } }: PageProps<'/ScanCardPagePath'>) {
  const [qrCode, setCode] = useState('');
  const onScan = (text: string) => {
    if (!isBlank(text)) setCode(text.trim());
    track('Allow access to camera Clicked Button', { tenantId: settings.tenantId });
  };
  const topUp = () => {
    const screenName = body?.screenName;
    if (typeof screenName !== 'string') return;
    navigate('/RecapSubscriptionPage', { screenName, body: { ...body, qrCode } });
  };
  return (
    <ScanOrType
      scanner={
        settings.allowScanQrCodeScratchCard
          ? (isHidden) => <QrCodePage onScan={onScan} isHidden={isHidden} />
          : undefined
      }
      labelText={S.scratch_card_code}
      code={qrCode}
      onChanged={setCode}
      buttonLabel={S.label_top_up_now}
      onContinue={qrCode ? topUp : undefined}
    />
  );
}
