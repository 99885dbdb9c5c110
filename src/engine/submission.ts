import { useRef } from 'react';
import { messageOf } from '@/api/error-messages';
import type { AppException, Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

export const showFailure = (failure: AppException): void => messenger.showErrorSnackbar(messageOf(failure));

export const showFailureDialog = (failure?: AppException) =>
  void messenger.showDialog({
    title: S.title_empty_state_error,
    description: failure ? messageOf(failure) : S.general_error,
    positiveButtonText: S.label_ok,
    positiveCallback: (close) => close(),
  });

/**
 * Sends what a tap asks for, once: the lock is taken in the tap itself, and further taps are ignored until the answer
 * has been handled. The app stays covered meanwhile.
 */
export function useSubmission() {
  const isUnderWay = useRef(false);
  return async <Value>(
    send: () => Promise<Outcome<Value>>,
    onSuccess: (value: Value) => unknown,
    onFailure: (failure: AppException) => unknown = showFailure,
  ): Promise<void> => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    try {
      const outcome = await messenger.whileLoading(send());
      await outcome.match(onSuccess, onFailure);
    } finally {
      isUnderWay.current = false;
    }
  };
}
