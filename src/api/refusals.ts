import type { AppException } from '@/core/failures';
import { messageOf } from './error-messages';

/** The server was too slow, was asked too often, or has a fault of its own. */
const mayPass = (status = 0) => status === 408 || status === 429 || status >= 500;

/** The server's reason, where it has understood and won't: asking again can't help, and a wrong code would cost a try. */
export function refusalOf(failure?: AppException): string | undefined {
  if (failure?.type !== 'remote' || failure.kind !== 'serverDefined') return undefined;
  const { httpStatus, serverError } = failure;
  if (mayPass(httpStatus) && !serverError?.businessCode?.startsWith('BR_')) return undefined;
  return messageOf(failure, '') || undefined;
}
