import type { ReactNode } from 'react';
import { S } from '@/l10n/texts';
import { ScanOrType } from '@/templates/qr-scanner/scan-or-type';
import { isMerchantCode } from './merchant-code';
import { PaymentScanner } from './payment-scanner';

type Props = {
  code: string;
  onChanged: (code: string) => void;
  onScan: (text: string) => void;
  onContinue: () => void;
  /** Other ways to a merchant. */
  children?: ReactNode;
};

/** Scan a merchant's code or type it. */
export const MerchantCodeEntry = ({ onScan, onContinue, ...entry }: Props) => (
  <ScanOrType
    scanner={(isHidden) => <PaymentScanner onScan={onScan} isHidden={isHidden} />}
    labelText={S.label_merchant_code_number}
    buttonLabel={S.label_continue}
    onContinue={isMerchantCode(entry.code) ? onContinue : undefined}
    {...entry}
  />
);
