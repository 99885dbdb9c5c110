import * as z from 'zod/mini';
import { post, requestId } from '@/api/post';
import { remember, type SecretCodeData, session } from '@/api/session';
import { secretCode } from '@/app-state/secret-code';
import type { Outcome } from '@/core/failures';
import type { PinPad } from '@/entities/destination';
import type { TypedCode } from './typed-code';

/** The secret code as requests carry it, never its digits: as places on the keypad that `em` names, or encrypted. */
export type DataPinPadCallback = {
  em: string;
  /** Always the same as `position`. */
  secret: string;
  position: string;
  /** From here on only for operations with an encryption of their own: the key's id. */
  encryptionKey?: string;
  secretHasSpecific?: string;
  emHasSpecific?: string;
  /** The places, for when the customer confirms an identical transaction. */
  secret_identical?: string;
  position_identical?: string;
};

type Need = Partial<Pick<PinPad, 'specific' | 'usage'>>;

export async function codeFieldsOf(typed: TypedCode, { usage }: Need): Promise<DataPinPadCallback> {
  const places = typed.positions();
  const { em = '', specificParams } = typed.keyboard;
  if (!specificParams) return { em, secret: places, position: places };
  const secret = await typed.encrypted({ publicKey: specificParams.publicKey, usage });
  return {
    em,
    secret,
    position: secret,
    encryptionKey: specificParams.id,
    secretHasSpecific: secret,
    emHasSpecific: em,
    secret_identical: places,
    position_identical: places,
  };
}

/** The same from the copy that biometric unlock opens; nothing where the copy lacks what the operation needs. */
export function fieldsOfCopy(
  copy: SecretCodeData,
  { specific, usage }: Need,
): DataPinPadCallback | undefined {
  const isTopUp = usage === 'TOPUP';
  const secret = specific ? (isTopUp ? copy.secretSpecific64 : copy.secretSpecific16) : copy.secret;
  const em = specific ? (isTopUp ? copy.emSpecific : copy.emSpecific16) : copy.em;
  if (!secret || !em) return undefined;
  const fields = { em, secret, position: secret };
  const encryptionKey = isTopUp ? copy.encryptionKeySpecific : copy.encryptionKeySpecific16;
  return specific ? { ...fields, encryptionKey } : fields;
}

/** Any answer, an empty one too, but not a web page or broken JSON: those come from something in between. */
const Acceptance = z.unknown().check(z.refine((body) => typeof body !== 'string' || !/^\s*[<{[]/.test(body)));

/** Has the server check a code. One that it accepts serves other operations too for a while. */
export async function checkCodePin({
  em,
  secret,
  position,
}: Pick<DataPinPadCallback, 'em' | 'secret' | 'position'>): Promise<Outcome<unknown>> {
  // A wrong code counts once.
  const body = { em, secret, position };
  const answer = await post(Acceptance, '/secret-code/verify', body, { headers: requestId() });
  if (answer.isOk()) {
    secretCode.hold({ em, secret });
    // The customer has a code of their own by now.
    if (session.firstCodeOf) void remember({ firstCodeOf: undefined });
  }
  return answer;
}
