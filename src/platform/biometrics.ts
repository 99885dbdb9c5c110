import { base64Of, bytesOf } from '@/core/base64';

/** A passkey of this device that opens only for its owner's finger, face or screen lock. */
export interface Guard {
  credential: string;
  /** What the passkey's own key is derived from. */
  salt: string;
}

const RANDOM_BYTES = 32;
/** ECDSA and RSA with SHA-256: one of them is known to every device. */
const ALGORITHMS = [-7, -257];

const random = () => crypto.getRandomValues(new Uint8Array(RANDOM_BYTES));

/** Whether this device can recognise its owner. */
export async function isBiometricsAvailable(): Promise<boolean> {
  if (!('PublicKeyCredential' in globalThis)) return false;
  return PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable().catch(() => false);
}

/** Whether passkeys can guard anything here, as far as the browser knows: only those of the newer kind have a key. */
export async function hasPasskeyKeys(): Promise<boolean | undefined> {
  const can = await PublicKeyCredential.getClientCapabilities?.().catch(() => undefined);
  return can?.conditionalGet === false ? false : can?.['extension:prf'];
}

/** The key that only this passkey knows; absent where the device has none for it. */
async function keyOf(credential: PublicKeyCredential): Promise<CryptoKey | undefined> {
  const output = credential.getClientExtensionResults().prf?.results?.first;
  return output && crypto.subtle.importKey('raw', output, 'AES-GCM', false, ['encrypt', 'decrypt']);
}

/** Nothing when the customer refuses, or waits too long. */
const answerOf = async (credential: Promise<Credential | null>) =>
  ((await credential.catch(() => null)) ?? undefined) as PublicKeyCredential | undefined;

/**
 * Asks the device's owner to stand guard from now on. `account` is what the device calls the new passkey. Not every
 * device gives it a key: then it guards nothing.
 */
export async function createGuard(account: string): Promise<{ guard: Guard; key?: CryptoKey } | undefined> {
  const salt = random();
  const created = await answerOf(
    navigator.credentials.create({
      publicKey: {
        rp: { name: 'Tavik' },
        user: { id: random(), name: account, displayName: account },
        challenge: random(),
        pubKeyCredParams: ALGORITHMS.map((alg) => ({ type: 'public-key', alg })),
        authenticatorSelection: {
          authenticatorAttachment: 'platform',
          // Only passkeys of this kind have a key of their own on phones.
          residentKey: 'preferred',
          userVerification: 'required',
        },
        extensions: { prf: { eval: { first: salt } } },
      },
    }),
  );
  if (!created) return undefined;
  const guard = { credential: base64Of(new Uint8Array(created.rawId)), salt: base64Of(salt) };
  if (!created.getClientExtensionResults().prf?.enabled) return { guard };
  const key = await keyOf(created);
  // Some devices tell the key only when the passkey is used.
  const opened = key ? { key } : await passGuard(guard);
  return opened && { guard, ...opened };
}

/** Asks the device's owner to show that it is them. Nothing when it isn't, or when they turn away. */
export async function passGuard(
  { credential, salt }: Guard,
  signal?: AbortSignal,
): Promise<{ key?: CryptoKey } | undefined> {
  const passed = await answerOf(
    navigator.credentials.get({
      signal,
      publicKey: {
        challenge: random(),
        allowCredentials: [{ type: 'public-key', id: bytesOf(credential), transports: ['internal'] }],
        userVerification: 'required',
        extensions: { prf: { eval: { first: bytesOf(salt) } } },
      },
    }),
  );
  return passed && { key: await keyOf(passed) };
}
