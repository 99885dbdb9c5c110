import { useState } from 'react';
import { performOnce } from '@/api/actions';
import { messageOf } from '@/api/error-messages';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { CommonAppBar } from '@/design/page/page-frame';
import { ServerPage, usePageController } from '@/engine/server-page';
import { useSubmission } from '@/engine/submission';
import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { gateMoneyAction } from '@/navigation/destinations';
import { refreshPage } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { confirmPayment } from '@/payments/confirm-payment';
import { meaningOf } from '@/payments/meaning';
import { showResult, tellEnding } from '@/payments/show-result';
import type { TransactionPendingEntity } from './pending-cash-outs';

const ACTION = 'WITHDRAWAL_CONFIRMATION';

const BEHIND_CODE: DestinationModel = {
  accessMode: { mode: 'CLIENT_BRIVON', enable: true },
  pinPad: { accessWallet: true, pinPadMode: 'WRITE', specific: false, isWallet: true },
};

const pickCode = ({ em = null, secret = null }: JsonMap) => ({ em, secret });

const decision = (cashOut: TransactionPendingEntity, status: 'ACCEPTED' | 'REJECT', code: JsonMap = {}) => ({
  path: '/command',
  body: {
    actionName: ACTION,
    ...pickCode(code),
    walletId: '12',
    routeName: '/WithdrawalConfirmationPage',
    request: { pendingTransaction: { ...cashOut, status } },
  },
});

/** The server's summary of a cash-out, which the customer accepts or rejects with the secret code. */
export default function WithdrawalConfirmationPage({
  data,
  close,
}: PageProps<'/WithdrawalConfirmationPage'>) {
  const recap = usePageController({
    params: {
      screenName: 'TRANSACTION_RECAP',
      actionType: ACTION,
      secret: null,
      em: null,
      walletId: null,
      pendingTransaction: data,
    },
  });

  const [acceptance] = useState(() => decision(data, 'ACCEPTED'));
  const accept = () =>
    confirmPayment(
      { action: acceptance, destinationModel: BEHIND_CODE },
      { pickCode, onSpent: close, done: S.label_withdrawal_accepted },
    );

  // No money moves: after a lost answer, the list that the customer comes back to tells whether it still waits.
  const submit = useSubmission();
  const reject = () =>
    gateMoneyAction(BEHIND_CODE, (code) =>
      submit(
        () => performOnce(decision(data, 'REJECT', code)),
        (answer) => {
          if (meaningOf(answer) !== 'refused') refreshPage(Signal.cashOutRejected, { refresh: true });
          close();
          void showResult(answer, S.label_withdrawal_rejected);
        },
        (failure) => {
          const isUnknown = failure.fate === 'unknown';
          if (isUnknown) {
            refreshPage(Signal.cashOutRejected, { refresh: true });
            close();
          }
          const title = isUnknown ? S.title_payment_unknown : S.title_withdrawal_not_rejected;
          void tellEnding({ title, description: messageOf(failure) });
        },
      ),
    );

  return (
    <ServerPage
      controller={recap}
      blocksOn={ACTION}
      appBar={<CommonAppBar leadingButton title={S.title_withdrawal_transaction_confirmation} />}
      hideTitle
      onPull="nothing"
      secondButton={{ title: S.label_btn_back, action: close }}
      footer={
        <PageButtons>
          <BasicButton label={S.label_accept} onPressed={accept} />
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={S.label_reject}
            onPressed={reject}
          />
        </PageButtons>
      }
    />
  );
}
