import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { transactionHistory } from './transaction-history';

const rows = (count: number) => {
  const grouppedSubItems = Array.from({ length: count }, () => ({ label: { text: 'Top-up' } }));
  return ok({ status: 200, body: { organisms: { org1: { grouppedSubItems } } } });
};

test('each page is asked for once, a lost one again, and none after the last', async () => {
  const lost = err(new RemoteException('timeout'));
  const send = vi.spyOn(http, 'send').mockResolvedValue(rows(1));
  send.mockResolvedValueOnce(rows(20)).mockResolvedValueOnce(lost);
  const history = transactionHistory({
    requestHistoryTransaction: { path: '/history', requestParams: { type: 'ALL' } },
    em: 'keypad',
    secret: '',
  });
  await Promise.all([history.loadMore(), history.loadMore()]);
  await history.loadMore();
  expect([history.state.rows.length, history.state.failure?.type]).toEqual([20, 'remote']);
  await history.loadMore();
  await history.loadMore();
  expect(history.state).toMatchObject({ isEndReached: true, failure: undefined });
  expect(history.state.rows).toHaveLength(21);
  expect(send.mock.calls.map(([{ body }]) => body)).toEqual(
    ['0', '1', '1'].map((page) => ({ type: 'ALL', skip: '20', page })),
  );
});
