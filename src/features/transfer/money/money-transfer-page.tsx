import { useState } from 'react';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { MoneyTransferFlow } from './transfer';

export default function MoneyTransferWalletPage({ data }: PageProps<'/MoneyTransferWalletPagePath'>) {
  const [flow] = useState(() => new MoneyTransferFlow(data));
  return <FlowShell flow={flow} title={S.label_money_transfer_wallet} hideKeyboardOnTap />;
}
