import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { endSession, remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { recentTransactions } from './recent-transactions';
import { secretCode } from './secret-code';

const send = vi.spyOn(http, 'send');
const answer = (body: unknown) => send.mockResolvedValueOnce(ok({ status: 200, body }));
const SERGE = { msisdn: '2250709090909', transactionDate: '2026-03-05T17:08' };

test('the last list stays until a sound one takes its place or the customer signs out', async () => {
  await remember({ token: 'of Awa' });
  secretCode.hold({ em: 'keypad', secret: '1234' });
  answer([SERGE]);
  await recentTransactions.getListTransactions();
  expect(send.mock.lastCall?.[0].body).toEqual({ em: 'keypad', secret: '1234', limit: 50 });
  const listTransactionDetails = [{ ...SERGE, transactionDateParsed: new Date(2026, 2, 5, 17, 8) }];
  expect(recentTransactions.state).toEqual({
    listTransactionDetails,
    statusGetListTransactionDetails: 'success',
  });

  for (const body of [[], [SERGE, { msisdn: '2250101010101' }]]) {
    answer(body);
    await recentTransactions.getListTransactions();
    expect(recentTransactions.state).toEqual({
      listTransactionDetails,
      statusGetListTransactionDetails: 'error',
    });
  }

  send.mockImplementationOnce(async () => {
    await endSession();
    return err(new RemoteException('cancellation'));
  });
  await recentTransactions.getListTransactions();
  expect(recentTransactions.state).toEqual({ statusGetListTransactionDetails: 'init' });
});
