import { useEffect } from 'react';
import type { ActionResponseDTO, ButtonPrimary } from '@/entities/actions';
import { popToRoot } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { leaveResult, noteResult, retrySignal } from './operation-result';
import { ResultPage } from './result-page';

/** Ends every operation that the server has refused. */
export default function PaymentFailedPage({ data: answer, close }: PageProps<'/SubscriptionFailedPage'>) {
  useEffect(() => noteResult(answer), [answer]);
  const onPrimary = (button: ButtonPrimary) => {
    const { tryAgain: isRetry, routeName } = button.destination ?? {};
    leaveResult(
      button,
      isRetry ? { close: routeName ? undefined : close, refreshes: retrySignal(button) } : {},
    );
  };
  return <FailureView answer={answer} onPrimary={onPrimary} />;
}

type Props = { answer: ActionResponseDTO; onPrimary: (button: ButtonPrimary) => void };

export function FailureView({ answer, onPrimary }: Props) {
  const { buttonPrimary: primary, buttonSecondary: secondary } = answer.screenData ?? {};
  // What may be sent again still stands on the page behind this one.
  useOwnBack(popToRoot, !primary?.destination?.tryAgain);
  return (
    <ResultPage
      isFailure
      result={answer.screenData}
      primary={primary && { label: primary.title, onPressed: () => onPrimary(primary) }}
      secondary={
        secondary && { label: secondary.title, onPressed: () => leaveResult(secondary, { refreshes: {} }) }
      }
    />
  );
}
