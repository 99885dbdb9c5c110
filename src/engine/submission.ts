import { useRef } from 'react';
import { messageOf } from '@/api/error-messages';
import { type Once, once } from '@/api/post';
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

/** The phone got no answer, not even the gateway's word that there is none. */
const isLost = (outcome: Outcome<unknown>): boolean =>
  outcome.isErr() &&
  outcome.error.type === 'remote' &&
  outcome.error.kind === 'timeout' &&
  outcome.error.rootException !== undefined;

/**
 * Sends what a tap asks for, once: the lock is taken in the tap itself, and until the answer has been handled further
 * taps send nothing. The app stays covered meanwhile. Whoever has sent that wait away with Back sees it again.
 *
 * `send` gets the headers of `once()`. They stay the same until an answer comes: if the first one got lost, the gateway
 * gives it to whoever sends the same again, and nothing is made twice.
 */
export function useSubmission() {
  const underWay = useRef<Promise<unknown>>(undefined);
  const headers = useRef<Once>(undefined);
  return async <Value>(
    send: (headers: Once) => Promise<Outcome<Value>>,
    onSuccess: (value: Value) => unknown,
    onFailure: (failure: AppException) => unknown = showFailure,
  ): Promise<void> => {
    if (underWay.current) {
      if (!messenger.state.loadings.length) await messenger.whileLoading(underWay.current);
      return;
    }
    headers.current ??= once();
    const sent = send(headers.current);
    underWay.current = sent;
    try {
      const outcome = await messenger.whileLoading(sent);
      if (!isLost(outcome)) headers.current = undefined;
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
