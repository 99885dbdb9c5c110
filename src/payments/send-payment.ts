import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { paymentSent, type Told } from './left-payment';

/** What became of one request that moves money. After "refused" it is certain that none has moved. */
export type Ending<Answer> = { told: Told } & (
  | { status: 'answered'; answer: Answer }
  | { status: 'refused' | 'unknown'; failure: AppException }
);

export const notSent = (failure: AppException): Ending<never> => ({
  status: 'refused',
  failure,
  told: () => {},
});

/** For `payment.ts` alone, which holds the lock. */
export async function sendPayment<Answer>(request: () => Promise<Outcome<Answer>>): Promise<Ending<Answer>> {
  if (!navigator.onLine) return notSent(new RemoteException('network'));
  const told = paymentSent();
  const answer = await request();
  if (answer.isOk()) return { status: 'answered', answer: answer.value, told };
  return { status: mayHavePassed(answer.error) ? 'unknown' : 'refused', failure: answer.error, told };
}

/**
 * No answer came, none that can be read, one that came after the customer's session had ended, or one from a server
 * in between. Those write messages too: only a business code shows that the operator itself has refused.
 */
function mayHavePassed(failure: AppException): boolean {
  if (failure.type !== 'remote') return true;
  const { kind, httpStatus = 0, serverError } = failure;
  if (['timeout', 'unknown', 'cancellation'].includes(kind) || httpStatus === 502 || httpStatus === 504)
    return true;
  // Some repeat the status as their code.
  return httpStatus >= 500 && /^\d*$/.test(serverError?.businessCode ?? '');
}
