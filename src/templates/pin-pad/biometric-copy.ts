import { err, ok, Result } from 'neverthrow';
import { removeCodeCopy, storeCodeCopy } from '@/api/biometric-unlock';
import { type SecretCodeData, session } from '@/api/session';
import { base64Of, bytesOf } from '@/core/base64';
import { cipher } from '@/core/encrypted-store';
import type { Outcome } from '@/core/failures';
import { settings } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { createGuard, passGuard } from '@/platform/biometrics';
import { type GenerateKeyboardEntity, generateKeyboard } from './keyboard';
import type { TypedCode } from './typed-code';

/** The code in every form that operations may ask for, so that no keypad is needed later. */
export async function copyOf(typed: TypedCode): Promise<Outcome<SecretCodeData>> {
  const position = typed.positions();
  const copy: SecretCodeData = { position, secret: position, em: typed.keyboard.em };
  if (!settings.specificPinPadEncryptRsa) return ok(copy);

  const keyboards = Result.combine(
    await Promise.all([
      generateKeyboard({ hasSpecificEncryption: true, usage: 'TOPUP' }),
      generateKeyboard({ hasSpecificEncryption: true }),
    ]),
  );
  if (keyboards.isErr()) return err(keyboards.error);
  const [topUps, others] = keyboards.value;
  const encrypted = (key: GenerateKeyboardEntity['specificParams'], usage?: string) =>
    key && typed.encrypted({ publicKey: key.publicKey, usage });
  return ok({
    ...copy,
    secretSpecific64: await encrypted(topUps.specificParams, 'TOPUP'),
    emSpecific: topUps.em,
    encryptionKeySpecific: topUps.specificParams?.id,
    secretSpecific16: await encrypted(others.specificParams),
    emSpecific16: others.em,
    encryptionKeySpecific16: others.specificParams?.id,
  });
}

/** The parts of a copy that stand for the code itself. */
const SEALED = ['position', 'secret', 'secretSpecific64', 'secretSpecific16'] as const;

const IV_LENGTH = 12;

async function seal(key: CryptoKey, name: string, value: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const content = await crypto.subtle.encrypt(cipher(iv, name), key, new TextEncoder().encode(value));
  return base64Of(new Uint8Array([...iv, ...new Uint8Array(content)]));
}

async function unseal(key: CryptoKey, name: string, value: string): Promise<string> {
  const bytes = bytesOf(value);
  const content = bytes.slice(IV_LENGTH);
  return new TextDecoder().decode(
    await crypto.subtle.decrypt(cipher(bytes.slice(0, IV_LENGTH), name), key, content),
  );
}

async function changeSealed(
  copy: SecretCodeData,
  change: (name: string, value: string) => Promise<string>,
): Promise<SecretCodeData> {
  const changed = { ...copy };
  for (const name of SEALED) {
    const value = copy[name];
    if (value) changed[name] = await change(name, value);
  }
  return changed;
}

/** Keeps the copy behind the owner's finger or face. False when they refuse, or the device can't seal it. */
export async function keepCopy(copy: SecretCodeData): Promise<boolean> {
  const made = await createGuard(session.msisdn);
  if (!made) return false;
  const { guard, key } = made;
  if (!key) {
    // Whoever has the phone's files could pay with an open copy.
    messenger.showErrorSnackbar(S.error_biometrics_without_key);
    return false;
  }
  const sealed = await changeSealed(copy, (name, value) => seal(key, name, value));
  return storeCodeCopy({ ...sealed, guard });
}

/** Whether the customer in front of the phone allowed biometric unlock on it. */
export const hasCopy = (): boolean => session.codeCopy?.guard !== undefined;

/** The copy, once the device's owner has shown that it is them. */
export async function openCopy(signal: AbortSignal): Promise<SecretCodeData | undefined> {
  const copy = session.codeCopy;
  if (!copy?.guard) return undefined;
  const key = (await passGuard(copy.guard, signal))?.key;
  try {
    return key && (await changeSealed(copy, (name, value) => unseal(key, name, value)));
  } catch {
    // Sealed for another passkey: it will never open again.
    await removeCodeCopy();
    return undefined;
  }
}
