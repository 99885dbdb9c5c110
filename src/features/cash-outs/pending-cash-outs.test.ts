import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { PendingCashOuts } from './pending-cash-outs';

test('what the customer asks for comes, however slowly: the list’s own looks wait for it', async () => {
  vi.useFakeTimers();
  const list = (transactionId: string) => ok({ status: 200, body: [{ transactionId }] });
  const send = vi.spyOn(http, 'send').mockResolvedValue(list('old'));
  const cashOuts = new PendingCashOuts();
  await cashOuts.load();
  const leave = cashOuts.keepFresh();
  await vi.advanceTimersByTimeAsync(6000);
  send.mockReturnValue(new Promise(() => {}));
  send.mockReturnValueOnce(new Promise((resolve) => setTimeout(() => resolve(list('new')), 5000)));
  void cashOuts.load();
  await vi.advanceTimersByTimeAsync(5000);
  expect(cashOuts.state.listTransaction).toMatchObject([{ transactionId: 'new' }]);
  leave();

  // Back after a call: what is still under way may be dead.
  void cashOuts.load();
  send.mockClear();
  cashOuts.keepFresh()();
  expect(send).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
