// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as access from '@/api/access';
import { post } from '@/api/post';
import { remember, session } from '@/api/session';
import { grantedAccess } from '@/app-state/access';
import { secretCode } from '@/app-state/secret-code';
import type { Outcome } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { jsonMap } from '@/entities/codecs';
import type { PinPad } from '@/entities/destination';
import type { VerifyWalletEntity } from '@/entities/verifications';
import { S } from '@/l10n/texts';
import { connectSandbox } from '@/testing/sandbox';
import { checkSecretCode, secretCodeState } from '../../../sandbox/features/secret-code/secret-code';
import { findOrAddCustomer, resetCustomers } from '../../../sandbox/operator/customers';
import '../../../sandbox/operator/session-calls';
import { planFaults } from '../../../sandbox/kit/faults';
import { endpoint } from '../../../sandbox/kit/kit';
import { openSession } from '../../../sandbox/operator/sessions';
import { copyOf, keepCopy } from './biometric-copy';
import { checkCodePin, type DataPinPadCallback } from './code-fields';
import { encryptSecretCode } from './encrypt-code';
import { generateKeyboard, getPinPadPosition } from './keyboard';
import { PinPadCubit } from './pin-pad-cubit';
import { TypedCode } from './typed-code';

const passkey = vi.hoisted(() => ({ key: undefined as CryptoKey | undefined }));
vi.mock('@/platform/biometrics', () => ({
  createGuard: async () => ({ guard: { credential: 'passkey', salt: '' }, ...passkey }),
  passGuard: async () => passkey,
}));

const AWA = '2250707070707';

endpoint('/test/pay', (call) => {
  checkSecretCode(call);
  return { paid: 'yes' };
});

connectSandbox();

let taken: { code: DataPinPadCallback; typed?: TypedCode }[] = [];
let pad: PinPadCubit;

function open(data: Partial<PinPad> = {}, acceptsOutdated = false): void {
  pad = new PinPadCubit({
    data,
    acceptsOutdated,
    activeLocalAuth: true,
    pinPadCallback: (code, typed) => {
      taken.push({ code, typed });
    },
  });
  pad.start();
}

async function type(code: string): Promise<void> {
  await vi.waitFor(() => expect(pad.state).toMatchObject({ keyboard: expect.anything(), isChecking: false }));
  for (const digit of code) pad.press(pad.state.keyboard?.seq?.indexOf(digit) ?? -1);
  await vi.waitFor(() => expect(pad.state.isChecking).toBe(false));
}

beforeEach(async () => {
  passkey.key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  applyConfiguration({ enable_general_log: false, attempts_number: '3' });
  resetCustomers();
  await remember({
    token: openSession(findOrAddCustomer(AWA)).access_token,
    msisdn: AWA,
    codeCopy: undefined,
  });
  secretCode.drop();
  taken = [];
});
afterEach(() => {
  pad?.close();
  vi.useRealTimers();
});

test.each([
  ['0123', '0123456789--', '0123'],
  ['9876', '-0123456789-', 'a987'],
  ['59', '0123-45678-9', '6b'],
  ['1x1', '1-', '00'],
])('the code %s on the keypad %s is %s', (code, keypad, positions) => {
  expect(getPinPadPosition(code, [...keypad])).toBe(positions);
});

test.each([
  ['any wallet operation', {}, /^[\da-b]{4}$/],
  ['a top-up with a key of its own', { specific: true, usage: 'TOPUP' }, /^[\w+/]{342}==$/],
  ['another operation with a key of its own', { specific: true }, /^[\da-f]{512}$/],
])('the server reads the code for %s', async (_, data, secret) => {
  open(data);
  await type('2580');
  const [code] = taken.map((one) => one.code);
  expect(code?.secret).toMatch(secret);
  expect(code?.position).toBe(code?.secret);
  expect(code?.secret_identical).toEqual(
    'specific' in data ? expect.stringMatching(/^[\da-b]{4}$/) : undefined,
  );
  expect((await post(jsonMap, '/test/pay', code))._unsafeUnwrap()).toMatchObject({ paid: 'yes' });
  // What later operations send of the same code.
  expect((await post(jsonMap, '/test/pay', secretCode.current()))._unsafeUnwrap()).toMatchObject({
    paid: 'yes',
  });
  // Nothing of the digits is left.
  expect([pad.state.length, taken[0]?.typed?.positions()]).toEqual([0, '']);
});

test.each([
  ['asks for the code', 'specific'],
  ['asks for the code', 'specificParams'],
  ['asks for nothing: the code would leave the phone as bare places', 'none'],
])('an operation with a key of its own %s when the answer has the key as "%s"', async (_, name) => {
  const body = { em: 'e', seq: '0123456789--', specific: true, [name]: { id: 'k1' } };
  vi.spyOn(http, 'send').mockResolvedValueOnce(ok({ status: 200, body }));
  open({ specific: true });
  await vi.waitUntil(() => pad.state.keyboard ?? pad.state.failure);
  expect(pad.state.keyboard?.specificParams?.id).toBe(name === 'none' ? undefined : 'k1');
});

test.each<[string, (key?: string) => string | undefined]>([
  ['between marker lines', (key) => `-----BEGIN PUBLIC KEY-----\n${key}\n-----END PUBLIC KEY-----\n`],
  ['as nothing, where the app has one of its own', () => undefined],
  ['as an empty text, where the app has one of its own', () => ''],
])('a code is encrypted with a key that the server writes %s', async (_, write) => {
  const keyboard = (await generateKeyboard({ hasSpecificEncryption: true }))._unsafeUnwrap();
  const publicKey = keyboard.specificParams?.publicKey;
  applyConfiguration({ enable_general_log: false, secret_code_public_key: publicKey });
  expect(await encryptSecretCode('2580', { publicKey: write(publicKey) })).toMatch(/^[\da-f]{512}$/);
});

test('each wrong code brings a new keypad, the third one blocks the wallet', async () => {
  grantedAccess.walletUnlocked = true;
  open();
  await type('1111');
  expect(pad.state).toMatchObject({ refusals: 1, message: expect.stringContaining('incorrect') });
  const keypads = new Set([pad.state.keyboard?.em]);

  for (const [code, title] of [
    ['1111', 'Wrong secret code, please try again.'],
    ['1111', 'Account blocked'],
    ['2580', 'Account blocked'],
  ] as const) {
    void type(code);
    await vi.waitFor(() => expect(messenger.state.dialogs.at(-1)).toMatchObject({ title, open: true }));
    messenger.state.dialogs.at(-1)?.onDismiss();
    await vi.waitFor(() =>
      expect(pad.state).toMatchObject({ isChecking: false, keyboard: expect.anything() }),
    );
    keypads.add(pad.state.keyboard?.em);
  }
  expect(keypads.size).toBe(4);
  expect([taken, secretCode.current(), grantedAccess.walletUnlocked]).toEqual([[], undefined, false]);
});

test('a blocked wallet is told of at once, and corrected where that one can’t be unblocked online', async () => {
  applyConfiguration({ enable_general_log: false, ref_unlock_wallet_account: true });
  let arrive = () => {};
  const answer = new Promise<Outcome<VerifyWalletEntity>>((resolve) => {
    arrive = () => resolve(ok({ verify: true, blocked: true, allowUnlockAccount: false }));
  });
  vi.spyOn(access, 'verifyWallet').mockReturnValueOnce(answer);
  planFaults([{ path: '/secret-code/verify', status: 400, answer: { code: 'BR_200_200-193' }, times: 1 }]);
  open();
  void type('1111');
  const expectButton = (positiveButtonText: string) =>
    vi.waitFor(() =>
      expect(messenger.state.dialogs.at(-1)).toMatchObject({ open: true, positiveButtonText }),
    );
  await expectButton('Unblock');
  arrive();
  await expectButton('Assistance');
  messenger.state.dialogs.at(-1)?.onDismiss();
});

test.each([
  ['BR_200_200-PIN_NEVERCHANGED', 'Final step!', 'Please enter your new secret code to continue.'],
  ['BR_200_200-PIN_EXPIRED', 'Secret code', 'Your secret code has expired.'],
] as const)('the answer %s asks for another code', async (mustChange, title, description) => {
  secretCodeState(findOrAddCustomer(AWA)).mustChange = mustChange;
  open();
  void type('2580');
  const dialog = await vi.waitUntil(() => messenger.state.dialogs.find((one) => one.title === title));
  expect(dialog.description).toBe(description);
  dialog.onDismiss();
  await vi.waitFor(() => expect(pad.state.isChecking).toBe(false));
  expect(taken).toEqual([]);
});

test('a code that has expired is good enough to be changed', async () => {
  secretCodeState(findOrAddCustomer(AWA)).mustChange = 'BR_200_200-PIN_EXPIRED';
  open({}, true);
  await type('2580');
  expect(taken).toHaveLength(1);
});

test('a keypad that grew old in a pocket is replaced before anybody types on it', async () => {
  open();
  await vi.waitFor(() => expect(pad.state.keyboard).toBeDefined());
  const old = pad.state.keyboard?.em;
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 6 * 60_000 });
  document.dispatchEvent(new Event('visibilitychange'));
  await type('2580');
  expect(taken).toHaveLength(1);
  expect(taken[0]?.code.em).not.toBe(old);
});

async function allowFinger(keepsEncrypted: boolean): Promise<void> {
  applyConfiguration({
    enable_general_log: false,
    specific_pin_pad_encrypt_rsa: keepsEncrypted,
  });
  const keyboard = (await generateKeyboard({}))._unsafeUnwrap();
  const typed = new TypedCode(keyboard);
  for (const digit of '2580') typed.add(keyboard.seq?.indexOf(digit) ?? -1);
  await checkCodePin({ em: keyboard.em ?? '', secret: typed.positions(), position: typed.positions() });
  await keepCopy((await copyOf(typed))._unsafeUnwrap());
  secretCode.drop();
}

test.each([{}, { specific: true }, { specific: true, usage: 'TOPUP' }])(
  'an hour later the finger still pays for %j',
  async (data) => {
    await allowFinger(true);
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60 * 60_000 });
    open(data);
    const { code } = await vi.waitUntil(() => taken[0]);
    expect((await post(jsonMap, '/test/pay', code))._unsafeUnwrap()).toMatchObject({ paid: 'yes' });
  },
);

test('a passkey without a key keeps no copy, and the customer hears why', async () => {
  passkey.key = undefined;
  await allowFinger(false);
  expect(session.codeCopy).toBeUndefined();
  expect(messenger.state.snackbar?.message).toBe(S.error_biometrics_without_key);
});

test.each([
  ['0000', true],
  ['1234', true],
  ['9876', true],
  ['1212', false],
  ['2580', false],
])('whether anybody would guess %s: %s', (code, isGuessable) => {
  const typed = new TypedCode({ seq: '3081946275', specificParams: undefined });
  for (const digit of code) typed.add('3081946275'.indexOf(digit));
  expect(typed.isGuessable()).toBe(isGuessable);
});

test('the finger is not asked for where its copy would not do', async () => {
  await allowFinger(false);
  open({ specific: true });
  expect(pad.canUnlock).toBe(false);
});

test.each([
  ['is refused with', { code: 'BR_200_200-191' }, false],
  ['is refused under a number of the server’s own,', { code: '1021' }, false],
  ['meets a server in between that answers', { code: '404' }, true],
  ['meets a wallet with an expired code,', { code: 'BR_200_200-PIN_EXPIRED' }, true],
])('the finger’s copy goes only with a refusal of the code: one that %s %j', async (_, answer, stays) => {
  vi.spyOn(messenger, 'showDialog').mockResolvedValueOnce(false);
  await allowFinger(false);
  planFaults([{ path: '/secret-code/verify', status: 404, answer, times: 1 }]);
  open();
  await vi.waitFor(() => expect(pad.state.refusals).toBe(1));
  expect(session.codeCopy !== undefined).toBe(stays);
  expect(pad.state.message === S.error_biometrics_outdated).toBe(!stays);
});

test('who leaves while the finger’s code is checked has confirmed nothing', async () => {
  await allowFinger(false);
  pad = new PinPadCubit({ pinPadCallback: (code) => void taken.push({ code }) });
  pad.subscribe(({ isChecking }) => isChecking && pad.close());
  await pad.unlock();
  expect(secretCode.current()).toBeDefined();
  expect(taken).toEqual([]);
});

test('who leaves while the finger’s old code is checked hears that the finger no longer serves', async () => {
  await allowFinger(false);
  planFaults([{ path: '/secret-code/verify', status: 404, answer: { code: 'BR_200_200-191' }, times: 1 }]);
  pad = new PinPadCubit({ pinPadCallback: () => undefined });
  pad.subscribe(({ isChecking }) => isChecking && pad.close());
  await pad.unlock();
  expect(messenger.state.snackbar?.message).toBe(S.error_biometrics_outdated);
});
