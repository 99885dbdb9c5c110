import { useEffect } from 'react';
import { navigate, popToRoot } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { meaningOf } from '@/payments/meaning';
import { showChanges } from '@/payments/show-result';
import { leaveResult, noteResult, retrySignal } from './operation-result';
import { ResultPage } from './result-page';

/** Tells briefly how an operation has ended, in the sheet that it was made in or on a page, before its receipt. */
export default function TransactionStatusPage({
  data: answer,
  close,
}: PageProps<'/TransactionStatusPagePath'>) {
  const isBlocked = meaningOf(answer) === 'refused';
  useEffect(() => {
    noteResult(answer);
    showChanges(answer);
  }, [answer]);
  useOwnBack(popToRoot, !isBlocked);

  const { destination, transactionStatusDataBottomSheet: result, screenData } = answer;
  const { buttonPrimary: primary, buttonSecondary: secondary } = result ?? {};
  const { price, ...texts } = result ?? screenData ?? {};
  const goOn = () => {
    if (isBlocked)
      leaveResult(primary, primary?.destination?.tryAgain ? { close, refreshes: retrySignal(primary) } : {});
    else if (!destination || destination.popUntilRoot) popToRoot();
    else navigate('/TransactionBmSuccessPagePath', answer);
  };
  return (
    <ResultPage
      isCompact
      isFailure={isBlocked}
      result={isBlocked ? texts : { ...texts, price }}
      primary={primary && { label: primary.title, onPressed: goOn }}
      secondary={secondary && { label: secondary.title, onPressed: () => leaveResult(secondary, { answer }) }}
    />
  );
}
