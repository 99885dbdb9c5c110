import { useMemo, useState } from 'react';
import { track } from '@/core/analytics';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { FailedPage } from '@/design/feedback/empty-screen';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { SectionHeader } from '@/design/layout/section-header';
import { CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import styles from '../step.module.css';
import { readInterAccount, updateBody } from './transfer';

const itemOf = ({ walletId = '', walletName = '' }) => ({ value: walletId, label: walletName });

/** From which of the customer's own wallets the money goes. The server has chosen the one that receives. */
export default function SelectInterAccountPage({ data }: PageProps<'/selectInterAccountPageRouteName'>) {
  const transfer = useMemo(() => readInterAccount(data).unwrapOr(undefined), [data]);
  const [senderWalletId, setSender] = useState('');
  const { from = [], to = [] } = transfer?.page.accounts ?? {};
  if (!transfer || !from.length || !to.length) return <FailedPage />;

  const receiverWalletId = to[0]?.walletId ?? '';
  const next = () => {
    const body = updateBody(transfer.body, { senderWalletId, receiverWalletId });
    navigate('/SelectMoneyPagePath', { body, transfer: { ...transfer, body, senderWalletId } });
    track('Continue Inter-account Transfer Button Clicked', {
      organism_title: 'My wallet',
      organism_type: 'org_sticked_buttons',
      from_account: from[0]?.walletId,
      receiver_account: receiverWalletId,
    });
  };
  return (
    <CommonScaffold
      bottomNavigationBar={
        <PageButtons>
          <BasicButton label={S.label_btn_next} onPressed={senderWalletId ? next : undefined} />
        </PageButtons>
      }
    >
      <div className={styles.form}>
        <SectionHeader title={S.label_transfer_from} />
        <DropdownInput
          labelText={S.label_transfer_from}
          items={from.map(itemOf)}
          selectedValue={senderWalletId}
          onChanged={setSender}
        />
        <SectionHeader title={S.label_to_transfer} />
        <DropdownInput
          labelText={S.label_my_wallet}
          items={to.map(itemOf)}
          selectedValue={receiverWalletId}
          selectable={false}
        />
      </div>
    </CommonScaffold>
  );
}
