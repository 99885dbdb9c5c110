import * as z from 'zod/mini';
import { localStore } from '@/core/local-store';
import { isBlank } from '@/core/text';
import { opt } from '@/entities/codecs';
import { perNumberList } from './per-number-list';
import { remember, SecretCodeData, session } from './session';

const COPIES = 'LIST_SECRET_CODE__KEY';
const Copy = z.object({ secretCode: opt(SecretCodeData) });
const copies = perNumberList(COPIES, 'key', Copy);

/** Keeps the encoded code for biometric unlock, now and at this number's next sign-ins. */
export async function storeCodeCopy(secretCode: SecretCodeData): Promise<boolean> {
  const written = await Promise.all([
    copies.change(() => [{ secretCode }]),
    remember({ codeCopy: secretCode }),
  ]);
  return written.every(Boolean);
}

/** Turns biometric unlock off for this number. */
export async function removeCodeCopy(): Promise<boolean> {
  const written = await Promise.all([copies.change(() => []), remember({ codeCopy: undefined })]);
  return written.every(Boolean);
}

/**
 * Phones whose passkeys have no key were once given open copies, and whoever has such a phone's files can pay with them.
 * Removes those of every number.
 */
export async function removeOpenCopies(): Promise<void> {
  const { list = [] } =
    z.safeParse(z.object({ list: z.array(z.unknown()) }), localStore.peek(COPIES)).data ?? {};
  const sealed = list.filter((entry) => z.safeParse(Copy, entry).data?.secretCode?.guard);
  if (sealed.length === list.length) return;
  if (!session.codeCopy?.guard) await remember({ codeCopy: undefined });
  await localStore.write(COPIES, { list: sealed });
}

/** Lets the number that has just signed in use biometric unlock again, where it has allowed that before. */
export function restoreCodeCopy(): void {
  const secretCode = copies.entries()[0]?.secretCode;
  if (!isBlank(secretCode?.secret)) void remember({ codeCopy: secretCode });
}

/** Biometric unlock is offered once on a device, and never to who has it. */
export const shouldShowBiometricsAuthSheet = (): boolean =>
  !session.codeCopy && session.showBottomSheetBiometricAuth !== false;
