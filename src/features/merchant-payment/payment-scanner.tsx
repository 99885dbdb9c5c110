import type { ComponentProps } from 'react';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { QrCodePage } from '@/templates/qr-scanner/qr-code-page';

/** The scanner for whoever is to be paid. The goods on a counter have codes too, but of other formats. */
export const PaymentScanner = ({ onScan, ...look }: ComponentProps<typeof QrCodePage>) => (
  <QrCodePage
    {...look}
    format="qr_code"
    onScan={(text) => {
      if (isBlank(text)) return;
      track('QR Code Scanned', { organism_title: 'Pay merchant', organism_type: 'org_qr_code_scan' });
      onScan(text);
    }}
  />
);
