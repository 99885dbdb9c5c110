import { useNavigation } from '@react-navigation/core';
import { useEffect } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { InformationCard } from '@/design/cards/information-card';
import { FailedPage } from '@/design/feedback/empty-screen';
import { Skeleton } from '@/design/feedback/skeleton';
import { CommonAppBar, CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicRichText, BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { popToRoot } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { each } from '@/organisms/shared/each';
import { showHistory } from '@/payments/show-result';
import { leaveSuccess } from '@/templates/payment-result/operation-result';
import step from '../step.module.css';
import {
  MultipleTransferStatusBloc,
  outcomeOf,
  type TransferStatus,
  transferredAmount,
} from './multiple-transfer';
import styles from './multiple-transfer-status-page.module.css';
import { OrgCardLActionsExpandable } from './transfer-card';

/** Sends money to several people, and tells what becomes of each transfer. */
export default function MultipleTransferStatusPage({
  data,
  close,
}: PageProps<'/MultipleTransferStatusPagePath'>) {
  const page = useNavigation();
  const job = useOwnCubit(() => new MultipleTransferStatusBloc(data, () => page.isFocused()));
  const { pageData, transfers, failure } = useCubit(job, (state) => state);
  useEffect(() => void job.start(), [job]);
  useOwnBack(() => {
    if (job.hasJustEnded()) return;
    job.close();
    // The recap behind this page could pay them all again, unless none was sent or all were refused.
    const isPaid = job.state.transfers.some(({ status }) => status !== 'FAILED');
    (isPaid ? popToRoot : close)();
  });

  if (failure) return <FailedPage appBar failure={failure} buttonAction={job.start} />;
  const has = (wanted: TransferStatus['status']) => transfers.some(({ status }) => status === wanted);
  const isOver = transfers.length > 0 && !has('LOADING');
  const isSuccess = isOver && has('SUCCESS');
  const isOpen = isOver && has('UNKNOWN');
  const { currency, buttonPrimary, buttonSecondary } = pageData ?? {};

  const buttons = isSuccess ? (
    <>
      {buttonPrimary && (
        <BasicButton label={buttonPrimary.title ?? ''} onPressed={() => leaveSuccess(buttonPrimary)} />
      )}
      {buttonSecondary && (
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={buttonSecondary.title ?? ''}
          onPressed={() => leaveSuccess(buttonSecondary)}
        />
      )}
    </>
  ) : (
    isOpen && <BasicButton label={S.label_check_history} onPressed={showHistory} />
  );
  return (
    <CommonScaffold
      appBar={<CommonAppBar leadingButton />}
      bottomNavigationBar={buttons && <PageButtons>{buttons}</PageButtons>}
    >
      <CommonAppBarSliver title={titleOf(transfers)} maxLines={2} />
      <div className={step.form}>
        {isSuccess && (
          <SuccessTransferMultipleHeader amount={transferredAmount(transfers)} currency={currency} />
        )}
        {isOpen && <InformationCard showIcon text={S.label_some_transfers_unknown} />}
        <ul className={styles.cards} aria-busy={!isOver} aria-live="polite">
          {transfers.length
            ? each(transfers, (transfer) => <OrgCardLActionsExpandable transfer={transfer} />)
            : each([...Array(5)], () => (
                <li>
                  <Skeleton height="calc(65 * var(--h))" radius="var(--card-radius)" />
                </li>
              ))}
        </ul>
      </div>
    </CommonScaffold>
  );
}

function titleOf(transfers: TransferStatus[]): string {
  if (!transfers.length) return S.label_money_transfer_wallet;
  return transfers.some(({ status }) => status === 'LOADING')
    ? S.label_transfer_loading
    : outcomeOf(transfers);
}

const SuccessTransferMultipleHeader = ({ amount, currency }: { amount?: number; currency?: string }) => (
  <div className={styles.header} role="status">
    <Icon name="illustration_success.svg" size={{ width: 108, height: 90 }} />
    {amount !== undefined && (
      <div className={styles.amount}>
        <BasicText textType="titleSmall" text={S.label_transferred_amount} color="var(--success)" />
        <BasicRichText
          textType="headlineLarge"
          text={String(amount)}
          secondTextType="titleMedium"
          secondText={currency}
        />
      </div>
    )}
  </div>
);
