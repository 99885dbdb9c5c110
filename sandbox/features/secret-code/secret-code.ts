import { randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import type { ChangeSecretCodeEntity } from '@/features/secret-code/change-secret-code';
import { type Customer, endpoint, type Json, refuse, type Said, type SignedIn, slice } from '../../kit/kit';
import { forgetKeypads, makeKeypad, readCode, settleKeypad } from '../../operator/keypads';
import { walletAccess } from '../../operator/wallet-access';

/** What is known of a customer's secret code beside its digits. */
export const secretCodeState = slice(() => ({
  wrongInARow: 0,
  /** Why nothing goes on before the customer has chosen another code. */
  mustChange: undefined as 'BR_200_200-PIN_NEVERCHANGED' | 'BR_200_200-PIN_EXPIRED' | undefined,
}));

const KEYPAD_TOO_OLD: Said = {
  fr: 'Le clavier a expiré. Saisissez à nouveau votre code.',
  en: 'The keypad has expired. Enter your code again.',
  ar: 'انتهت صلاحية لوحة المفاتيح. أدخل رمزك مرة أخرى.',
};

endpoint('/encode-wallet', ({ customer, body }) => makeKeypad(customer, body));

/**
 * Refuses the call unless `body` carries the customer's secret code as the keypad of the app encoded it: "em",
 * "secret" and, with them or not, "position" and "encryptionKey"; or as the code page sends it: "secret" and
 * "encryptionKey", or "password". The third wrong code in a row blocks the wallet.
 */
export function checkSecretCode(call: SignedIn, body: Json = call.body): void {
  checkDigits(call, body);
  const { mustChange } = secretCodeState(call.customer);
  if (mustChange) refuse(400, mustChange);
}

function checkDigits({ customer, say }: SignedIn, body: Json): void {
  const state = secretCodeState(customer);
  const access = walletAccess(customer);
  if (!customer.secretCode) refuse(400, 'BR_200_200-101');
  if (access.blocked) refuse(400, 'BR_200_200-PIN_INCORRECT_3');
  const code = readCode(customer, body);
  if (code === undefined) refuse(400, 'BR_200_200-KEYPAD_EXPIRED', say(KEYPAD_TOO_OLD));
  const right = code === customer.secretCode && (body.position ?? body.secret) === body.secret;
  settleKeypad(customer, body.em, right);
  if (right) {
    state.wrongInARow = 0;
    return;
  }
  state.wrongInARow += 1;
  const refusal = `BR_200_200-PIN_INCORRECT_${state.wrongInARow}`;
  if (state.wrongInARow === 3) {
    state.wrongInARow = 0;
    access.blocked = true;
  }
  refuse(400, refusal);
}

endpoint('/secret-code/verify', (call) => checkSecretCode(call));

export const isGuessable = (code: string) =>
  /^(\d)\1+$/.test(code) || '01234567890'.includes(code) || '09876543210'.includes(code);

/** Gives the customer the code that was typed as `newSecret` on the same keypad as the present one. */
export function changeSecretCode(call: SignedIn, { newSecret, ...present }: Json): void {
  const { customer } = call;
  const state = secretCodeState(customer);
  checkDigits(call, present);
  const code = readCode(customer, { em: present.em, secret: newSecret }) ?? '';
  if (!/^\d{4}$/.test(code)) refuse(400, 'BR_200_200-PIN_NOTNUMERIC');
  if (code === customer.secretCode) {
    const isFirst = state.mustChange === 'BR_200_200-PIN_NEVERCHANGED';
    refuse(400, `BR_200_200-PIN_SAMEAS${isFirst ? 'DEFAULT' : 'PREVIOUS'}`);
  }
  if (isGuessable(code)) refuse(400, 'BR_200_200-PIN_POLICYNOTRESPECTED');
  setSecretCode(customer, code);
}

export function setSecretCode(customer: Customer, code: string): void {
  customer.secretCode = code;
  Object.assign(secretCodeState(customer), { wrongInARow: 0, mustChange: undefined });
  forgetKeypads(customer);
}

endpoint('/change-pin', (call): z.input<typeof ChangeSecretCodeEntity> => {
  changeSecretCode(call, call.body);
  return { status: 'SUCCESS', operationId: randomUUID(), transactionId: randomUUID() };
});
