import { constants, generateKeyPairSync, privateDecrypt, randomInt, randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import type { GenerateKeyboardEntity } from '@/templates/pin-pad/keyboard';
import type { Customer, Json } from '../kit/kit';

/** How long a keypad waits for its first code. One that has taken the right code serves until that code changes. */
const LIFETIME = 5 * 60_000;

interface Keypad {
  customer: Customer;
  seq: string;
  expires: number;
  /** Names the key that the code may be encrypted with; its kind says how the result is written. */
  key?: `${'topup' | 'wallet'}-${string}`;
}

const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
const keypads = new Map<string, Keypad>();

/** Ten digits and two empty places, in an order that only this keypad has. */
function scrambled(): string {
  const places = [...'0123456789--'];
  for (let last = places.length - 1; last > 0; last--) {
    const other = randomInt(last + 1);
    [places[last], places[other]] = [places[other] as string, places[last] as string];
  }
  return places.join('');
}

export function makeKeypad(customer: Customer, body: Json): z.input<typeof GenerateKeyboardEntity> {
  for (const [em, { expires }] of keypads) if (expires < Date.now()) keypads.delete(em);
  const em = randomUUID();
  const keypad: Keypad = { customer, seq: scrambled(), expires: Date.now() + LIFETIME };
  keypads.set(em, keypad);
  if (body.hasSpecificEncryption !== true) return { em, seq: keypad.seq };
  keypad.key = `${body.usage === 'TOPUP' ? 'topup' : 'wallet'}-${em.slice(0, 8)}`;
  // Biometric unlock keeps a code under this key, to send it on any later day.
  keypad.expires = Number.POSITIVE_INFINITY;
  const specific = {
    id: keypad.key,
    type: 'RSA',
    algorithm: 'RSA/ECB/PKCS1Padding',
    publicKey: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
  };
  return { em, seq: keypad.seq, specific };
}

const findKeypad = (customer: Customer, em: unknown) => {
  const keypad = keypads.get(String(em));
  return keypad?.customer === customer && keypad.expires > Date.now() ? keypad : undefined;
};

/** The digits behind a code's places on a keypad, or behind its encrypted form; nothing for a keypad that is too old. */
export function readCode(customer: Customer, body: Json): string | undefined {
  const { em, secret, encryptionKey } = body;
  if (em === undefined) return readTypedCode(customer, body);
  const keypad = findKeypad(customer, em);
  if (!keypad) return undefined;
  if (encryptionKey === undefined) {
    return [...String(secret)].map((place) => keypad.seq[Number.parseInt(place, 12)] ?? '?').join('');
  }
  return encryptionKey === keypad.key ? decrypted(String(secret), keypad.key) : '';
}

/** The code page has no keypad: it sends the code under a top-up key, or as it was typed. */
function readTypedCode(customer: Customer, { secret, encryptionKey, password }: Json): string | undefined {
  if (typeof password === 'string') return password;
  const key = String(encryptionKey);
  const isKnown = [...keypads.values()].some((keypad) => keypad.customer === customer && keypad.key === key);
  return isKnown && key.startsWith('topup') ? decrypted(String(secret), key) : undefined;
}

function decrypted(secret: string, key: string): string {
  const bytes = Buffer.from(secret, key.startsWith('topup') ? 'base64' : 'hex');
  if (bytes.length !== 256) return '';
  const block = privateDecrypt({ key: privateKey, padding: constants.RSA_NO_PADDING }, bytes);
  // 0, 2, at least eight random bytes, 0, the code.
  const end = block.indexOf(0, 2);
  return block[1] === 2 && end > 9 ? block.subarray(end + 1).toString() : '';
}

/** A wrong code uses its keypad up; the right one makes it last. */
export function settleKeypad(customer: Customer, em: unknown, right: boolean): void {
  const keypad = findKeypad(customer, em);
  if (keypad && right) keypad.expires = Number.POSITIVE_INFINITY;
  else keypads.delete(String(em));
}

/** What was typed before the code changed is worth nothing any more. A keypad that still waits for a code stays. */
export function forgetKeypads(whose: Customer): void {
  for (const [em, { customer, expires }] of keypads) {
    if (customer === whose && expires === Number.POSITIVE_INFINITY) keypads.delete(em);
  }
}
