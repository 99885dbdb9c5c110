// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { endSession, remember, session } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { grantedAccess } from './access';
import { appBloc } from './app-bloc';
import { secretCode } from './secret-code';

test.each([
  ['the customer has opened the list', () => appBloc.clearBadge()],
  ['the customer has signed out', endSession],
])('the badge stays empty when %s, whatever an earlier count finds', async (_, empty) => {
  applyConfiguration({ show_pending_transaction_counter: true, enable_general_log: false });
  await remember({ token: 'token', msisdn: '2250707070707' });
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { transactionsNumber: 3 } }));
  await appBloc.countNotifications();
  expect(appBloc.state.counterNotification).toBe(3);
  const earlier = appBloc.countNotifications();
  await empty();
  await earlier;
  expect(appBloc.state.counterNotification).toBe(0);
});

test('a count that gets lost leaves the badge as it was', async () => {
  await remember({ token: 'token', msisdn: '2250707070707' });
  const answer = ok({ status: 200, body: { transactionsNumber: 3 } });
  const send = vi.spyOn(http, 'send').mockResolvedValue(answer);
  await appBloc.countNotifications();
  send.mockResolvedValue(err(new RemoteException('timeout')));
  await appBloc.countNotifications();
  expect(appBloc.state.counterNotification).toBe(3);
});

test('a customer whom the answer to their sign-in didn’t name is called as their profile has it', async () => {
  const user = { name: '2250707070707', avatar: 'a.svg' };
  await remember({ token: 'token', msisdn: '2250707070707', user });
  for (const name of ['Awa Koné', null]) {
    vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { name } }));
    await appBloc.getUserInfo();
    expect(session.user).toMatchObject({ name: 'Awa Koné', avatar: 'a.svg' });
  }
});

test('whoever signs in next gets neither the access nor the secret code of the last customer', async () => {
  await remember({ token: 'one', msisdn: '2250707070707' });
  grantedAccess.walletAccessGranted = true;
  secretCode.hold({ em: 'keypad', secret: '0a37' });
  await remember({ token: 'two', msisdn: '2250101010101' });
  expect([grantedAccess.walletAccessGranted, secretCode.current()]).toEqual([false, undefined]);
});
