// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { endSession, remember } from '@/api/session';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { appBloc } from './app-bloc';

test.each([
  ['the customer has opened the list', () => appBloc.notificationCounterChanged({ isInitiated: true })],
  ['the customer has signed out', endSession],
])('the badge stays empty when %s, whatever an earlier count finds', async (_, empty) => {
  applyConfiguration({ show_pending_transaction_counter: true, enable_general_log: false });
  await remember({ token: 'token', msisdn: '2250707070707' });
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { transactionsNumber: 3 } }));
  await appBloc.notificationCounterChanged();
  expect(appBloc.state.counterNotification).toBe(3);
  const earlier = appBloc.notificationCounterChanged();
  await empty();
  await earlier;
  expect(appBloc.state.counterNotification).toBe(0);
});
