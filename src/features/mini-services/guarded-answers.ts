import { err, ok } from 'neverthrow';
import { type AppException, RemoteException } from '@/core/failures';
import { payOnPage } from '@/payments/payment';
import { mayHaveActed } from './runner/engine-errors';
import type { Host } from './runner/host';

/** Tells the payment engine which failures leave it open whether money has moved. */
function asPayment(failure: AppException): AppException {
  if (failure.type !== 'remote' || !mayHaveActed(failure)) return failure;
  const { kind: _, ...details } = failure;
  return new RemoteException('unknown', details);
}

/** The engine doesn't say which step moves money. From the secret code on, every answer of a run counts as a payment. */
export function guardedAnswers(): Pick<Host, 'sendAnswer' | 'forbidsRepeating'> {
  let hasCode = false;
  let unknown: AppException | undefined;
  return {
    async sendAnswer(scene, send, isAwaited) {
      hasCode ||= scene.type === 'pinpad';
      if (!hasCode) return send();
      const endings = await payOnPage({
        // The runner itself answers a scene once each time that it shows it.
        of: {},
        requests: [async () => (await send()).mapErr(asPayment)],
        onEnded(ending) {
          if (ending.status === 'unknown') unknown = ending.failure;
        },
        // The runner's error screen can't say "unknown": the dialog that leads to the history does.
        isShown: () => !unknown && isAwaited(),
      });
      const ending = endings?.[0];
      if (ending?.status === 'answered') return ok(ending.answer);
      return err(ending?.failure ?? new RemoteException('cancellation'));
    },
    forbidsRepeating: (failure) => failure === unknown,
  };
}
