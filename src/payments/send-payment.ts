import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { reloadOutdated } from '@/engine/submission';
import { type Payer, payerOfNow, paymentSent, type Told } from './left-payment';
import { loadDialogs } from './show-result';

/** What became of one request that moves money. After "refused" it is certain that none has moved. */
export type Ending<Answer> = { told: Told } & (
  | { status: 'answered'; answer: Answer }
  | { status: 'refused' | 'unknown'; failure: AppException }
);

export const notSent = (failure: AppException): Ending<never> => ({
  status: 'refused',
  failure,
  told: () => [],
});

/** For `payment.ts` alone, which holds the lock. */
export async function sendPayment<Answer>(
  request: () => Promise<Outcome<Answer>>,
  payer: Payer = payerOfNow(),
): Promise<Ending<Answer>> {
  if (!(navigator.onLine && (await loadDialogs()))) return notSent(new RemoteException('network'));
  // It would be paid by whoever has signed in meanwhile.
  if (payer.hasLeft()) return notSent(new RemoteException('unAuthenticated'));
  const told = paymentSent();
  const answer = await request();
  if (answer.isOk()) return { status: 'answered', answer: answer.value, told };
  const failure = answer.error;
  reloadOutdated(failure);
  return { status: failure.fate === 'unknown' ? 'unknown' : 'refused', failure, told };
}
