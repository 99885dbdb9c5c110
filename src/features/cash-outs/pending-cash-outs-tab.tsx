import { useIsFocused } from '@react-navigation/core';
import { useEffect } from 'react';
import { isGuest } from '@/app-state/access';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { NotificationRow } from '@/design/cards/notification-row';
import { FailedPage } from '@/design/feedback/empty-screen';
import { showFailure } from '@/engine/submission';
import { formatPrice } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import { goBack, navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { whileSeen } from '@/platform/while-seen';
import { BlockedWallet, GuestWallet, MissingWallet } from '@/templates/no-wallet';
import {
  NoNotifications,
  NotificationListView,
  OrgListCardNotificationsLoader,
} from '@/templates/notification-list';
import { PendingCashOuts } from './pending-cash-outs';

export function PendingCashOutsTab() {
  const cashOuts = useOwnCubit(() => new PendingCashOuts());
  const { wallet, listTransaction, failure } = useCubit(cashOuts, (state) => state);
  useRefresh([Signal.done, Signal.cashOutRejected], ({ refresh }) =>
    refresh ? cashOuts.startAgain() : cashOuts.ask(),
  );
  // Whoever comes back may have opened a wallet.
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) return;
    void cashOuts.verifyAccess();
    return whileSeen(document.body, cashOuts.keepFresh);
  }, [cashOuts, isInFront]);

  const pull = () => cashOuts.load().then((failure) => failure && showFailure(failure));

  if (isGuest()) return <GuestWallet />;
  if (wallet && !wallet.verify) return <MissingWallet wallet={wallet} />;
  if (wallet?.blocked) return <BlockedWallet wallet={wallet} />;
  if (failure) {
    return (
      <FailedPage
        failure={failure}
        buttonAction={cashOuts.startAgain}
        buttonSecondaryTitle={S.label_btn_back}
        buttonSecondaryAction={goBack}
      />
    );
  }
  return (
    <NotificationListView title={S.title_tab_pending_transaction} onRefresh={pull}>
      {!listTransaction && <OrgListCardNotificationsLoader />}
      {listTransaction?.length === 0 && (
        <NoNotifications
          title={S.label_no_pending_transaction}
          message={S.label_no_pending_transaction_description}
        />
      )}
      {each(listTransaction ?? [], (cashOut) => (
        <NotificationRow
          title={cashOut.transactionName ?? ''}
          body={
            cashOut.transactionAmount
              ? S.label_withdrawal_transaction(formatPrice(cashOut.transactionAmount), cashOut.currency ?? '')
              : ''
          }
          icon="atom_primaryicon_cash_outlined.svg"
          iconBackgroundColor="#a885d8"
          showChevron
          onTap={() => navigate('/WithdrawalConfirmationPage', cashOut)}
        />
      ))}
    </NotificationListView>
  );
}
