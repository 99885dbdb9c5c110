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
 * Sends what a tap asks for, once: the lock is taken in the tap itself, and until the answer has been handled further
 * taps send nothing. The app stays covered meanwhile. Whoever has sent that wait away with Back sees it again.
 */
export function useSubmission() {
  const underWay = useRef<Promise<unknown>>(undefined);
  return async <Value>(
    send: () => Promise<Outcome<Value>>,
    onSuccess: (value: Value) => unknown,
    onFailure: (failure: AppException) => unknown = showFailure,
  ): Promise<void> => {
    if (underWay.current) {
      if (!messenger.state.loadings.length) await messenger.whileLoading(underWay.current);
      return;
    }
    const sent = send();
    underWay.current = sent;
    try {
      const outcome = await messenger.whileLoading(sent);
      await outcome.match(onSuccess, onFailure);
    } finally {
      underWay.current = undefined;
    }
  };
}

/**
 * The same for what only asks the server, such as whether a number can receive money. Whoever sends the wait away with
 * Back has called it off: they may change what they typed, and ask anew.
 */
export function useCheck() {
  const latest = useRef<{ isAnswered: boolean }>(undefined);
  return async <Value>(
    ask: () => Promise<Outcome<Value>>,
    onSuccess: (value: Value) => unknown,
    onFailure: (failure: AppException) => unknown = showFailure,
  ): Promise<void> => {
    if (latest.current && (latest.current.isAnswered || messenger.state.loadings.length)) return;
    const own = { isAnswered: false };
    latest.current = own;
    const hide = messenger.showLoading();
    try {
      const outcome = await ask();
      own.isAnswered = hide();
      if (own.isAnswered) await outcome.match(onSuccess, onFailure);
    } finally {
      hide();
      if (latest.current === own) latest.current = undefined;
    }
  };
}
