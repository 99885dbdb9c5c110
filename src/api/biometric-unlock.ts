import * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { opt } from '@/entities/codecs';
import { perNumberList } from './per-number-list';
import { remember, SecretCodeData, session } from './session';

const copies = perNumberList('LIST_SECRET_CODE__KEY', 'key', z.object({ secretCode: opt(SecretCodeData) }));

/** Keeps the encoded code for biometric unlock, now and at this number's next sign-ins. */
export async function setSecretCode(secretCode: SecretCodeData): Promise<boolean> {
  const written = await Promise.all([copies.change(() => [{ secretCode }]), remember({ secretCode })]);
  return written.every(Boolean);
}

/** Turns biometric unlock off for this number. */
export async function removeSecretCode(): Promise<boolean> {
  const written = await Promise.all([copies.change(() => []), remember({ secretCode: undefined })]);
  return written.every(Boolean);
}

/** Lets the number that has just signed in use biometric unlock again, where it has allowed that before. */
export function checkHasAuthBiometric(): void {
  const secretCode = copies.entries()[0]?.secretCode;
  if (!isBlank(secretCode?.secret)) void remember({ secretCode });
}

/** Biometric unlock is offered once on a device, and never to who has it. */
export const shouldShowBiometricsAuthSheet = (): boolean =>
  !session.secretCode && session.showBottomSheetBiometricAuth !== false;
