// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { storeCodeCopy } from '@/api/biometric-unlock';
import { remember, session } from '@/api/session';
import { secretCode } from '@/app-state/secret-code';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import * as navigation from '@/navigation/navigate';
import { generateKeyboard, getPinPadPosition } from '@/templates/pin-pad/keyboard';
import { connectSandbox } from '@/testing/sandbox';
import { findOrAddCustomer, resetCustomers } from '../../../sandbox/operator/customers';
import '../../../sandbox/features/secret-code/secret-code';
import { planFaults } from '../../../sandbox/kit/faults';
import { openSession } from '../../../sandbox/operator/sessions';
import { ChangeMySecretCodeBloc } from './change-my-secret-code-bloc';

const AWA = '2250707070707';

connectSandbox();

const navigate = vi.spyOn(navigation, 'navigate').mockReturnValue(undefined);
const opened = () => navigate.mock.lastCall;

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false });
  resetCustomers();
  await remember({ token: openSession(findOrAddCustomer(AWA)).access_token, msisdn: AWA });
  await storeCodeCopy({ secret: 'copy', guard: { credential: 'passkey', salt: '' } });
  secretCode.hold({ em: 'keypad', secret: 'held' });
});

/** The whole way from the present code to the repeated new one. */
async function change(newCode: string, repeated = newCode, meanwhile = (_: ChangeMySecretCodeBloc) => {}) {
  const keyboard = (await generateKeyboard({}))._unsafeUnwrap();
  const places = (code: string) => getPinPadPosition(code, [...(keyboard.seq ?? '')]);
  const present = places('2580');
  const bloc = new ChangeMySecretCodeBloc(() => {});
  bloc.presentEntered({ em: keyboard.em ?? '', secret: present, position: present }, keyboard);
  const back = vi.fn();
  const ended = bloc.newEntered(places(newCode)) ?? bloc.confirmed(places(repeated), back);
  meanwhile(bloc);
  return { refusal: await ended, back, bloc };
}

test('a change leaves nothing of the old code', async () => {
  expect((await change('9036')).refusal).toBeUndefined();
  expect(opened()).toEqual(['/ChangeSecretSuccessPagePath']);
  expect(findOrAddCustomer(AWA).secretCode).toBe('9036');
  expect([session.codeCopy, secretCode.current()]).toEqual([undefined, undefined]);
});

test('the present code again goes no further', async () => {
  expect((await change('2580')).refusal).toContain('You have just entered your old secret code');
  expect(findOrAddCustomer(AWA).secretCode).toBe('2580');
});

test('after two different codes both are asked for again: nobody knows which one was mistyped', async () => {
  const { back, bloc } = await change('9036', '9037');
  expect(back).toHaveBeenCalledOnce();
  expect(bloc.state.refusal).toBe(S.new_secret_code_not_match);
  expect(findOrAddCustomer(AWA).secretCode).toBe('2580');
});

test.each([
  ['9036', S.title_change_secret_success],
  ['0000', 'security rules'],
])('whoever a link has led elsewhere meanwhile is told of %s in a message', async (code, message) => {
  await change(code, code, (bloc) => bloc.close());
  expect(messenger.state.snackbar?.message).toContain(message);
  expect(opened()).toEqual(['/ConfirmNewSecretCodePagePath']);
});

test('a code that the server finds too easy leads back to choosing another', async () => {
  for (const code of ['0000', '4321']) {
    const { back, bloc } = await change(code);
    expect(back).toHaveBeenCalledOnce();
    expect(bloc.state.refusal).toContain('security rules');
    expect(opened()).toEqual(['/ConfirmNewSecretCodePagePath']);
  }
  expect(session.codeCopy?.secret).toBe('copy');
});

test('without a network the customer stays, and is told', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(false);
  expect((await change('9036')).refusal).toBe(S.noInternetException);
  expect(opened()).toEqual(['/ConfirmNewSecretCodePagePath']);
});

test.each([
  ['a refusal says why', { status: 400, answer: { message: 'Not today.' } }, 'Not today.'],
  ['a lost answer is no failure', { lost: true }, 'We don’t know yet'],
])('%s', async (_, fault, message) => {
  planFaults([{ path: '/change-pin', times: 1, ...fault }]);
  await change('9036');
  expect(opened()).toEqual(['/ChangeSecretEchecPagePath', expect.stringContaining(message)]);
});
