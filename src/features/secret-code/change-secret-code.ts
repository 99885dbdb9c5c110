import * as z from 'zod/mini';
import { removeCodeCopy } from '@/api/biometric-unlock';
import { post, requestId } from '@/api/post';
import type { Outcome } from '@/core/failures';
import { opt, text } from '@/entities/codecs';
import type { DataPinPadCallback } from '@/templates/pin-pad/code-fields';

/** How the change of a secret code ended: only the status "SUCCESS" says that it is done. */
export const ChangeSecretCodeEntity = z.object({
  message: opt(text),
  operationId: opt(text),
  status: opt(text),
  transactionId: opt(text),
});
export type ChangeSecretCodeEntity = z.output<typeof ChangeSecretCodeEntity>;

/** The wallet that every customer has. */
const MAIN_WALLET = 12;

/** `present` is the code that holds now, `newSecret` the places of the new one on the same keypad. */
export async function changeSecretCode(
  present: DataPinPadCallback,
  newSecret: string,
): Promise<Outcome<ChangeSecretCodeEntity>> {
  const body = { ...present, newSecret, walletId: MAIN_WALLET };
  const answer = await post(ChangeSecretCodeEntity, '/change-pin', body, { headers: requestId() });
  if (answer.isOk() && answer.value.status === 'SUCCESS') await removeCodeCopy();
  return answer;
}
