import { useRef } from 'react';
import { messageOf } from '@/api/error-messages';
import type { AppException, Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

export const showFailure = (failure: AppException): void => messenger.showErrorSnackbar(messageOf(failure));

/** `title` says what hasn't happened. Where nobody knows that, the dialog says so instead. */
export function showFailureDialog(title: string, failure?: AppException): void {
  const isUnknown = failure?.fate === 'unknown';
  const reason = failure ? messageOf(failure, isUnknown ? '' : S.general_error) : S.general_error;
  void messenger.showDialog({
    title: isUnknown ? S.title_payment_unknown : title,
    description: isUnknown ? `${S.label_request_unknown}\n${reason}` : reason,
    positiveButtonText: S.label_ok,
  });
}

/**
 * After a refusal, what the customer has seen no longer holds; after a lost answer, nobody knows. These pages load again
 * now, and those below the top when the customer comes back to them.
 */
export function reloadOutdated({ fate }: AppException, pages: readonly string[] = [], hides = true): void {
  if (fate === 'turnedAway') return;
  refreshPage(Signal.notDone);
  for (const page of pages) refreshPage(page, { refresh: hides && fate === 'unknown' });
}

/** What a tap starts is covered until its answer has been handled; further taps start nothing. */
function useCovered(back: 'callsOff' | 'waits') {
  const isBusy = useRef(false);
  return async <Value>(
    request: () => Promise<Outcome<Value>>,
    onSuccess: (value: Value) => unknown,
    onFailure: (failure: AppException) => unknown = showFailure,
  ): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      const outcome = await messenger.cover(request(), back as 'callsOff');
      await outcome?.match(onSuccess, onFailure);
    } finally {
      isBusy.current = false;
    }
  };
}

/** For what changes something at the server. The customer waits for its answer: Back does nothing. */
export const useSubmission = () => useCovered('waits');

/** For what only asks. Back calls it off: the customer may change what they typed, and ask anew. */
export const useCheck = () => useCovered('callsOff');
