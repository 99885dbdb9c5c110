import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { type Outcome, RemoteException } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import type { Price } from '@/entities/price';
import { MaskedBalance } from './masked-balance';

const price = { value: '125 000', currency: 'FCFA' };

test('is asked for once at a time and forgotten when hidden', async () => {
  const balance = new MaskedBalance();
  let answer = (_: Outcome<Price>) => {};
  const read = vi.fn(() => new Promise<Outcome<Price>>((resolve) => (answer = resolve)));
  const shown = balance.show(read);
  await balance.show(read);
  expect(read).toHaveBeenCalledTimes(1);
  answer(ok(price));
  await shown;
  expect(balance.state).toEqual({ isLoading: false, price });
  balance.hide();
  expect(balance.state.price).toBeUndefined();

  const late = balance.show(read);
  balance.hide();
  answer(ok(price));
  await late;
  expect(balance.state).toEqual({ isLoading: false, price: undefined });
});

test('is hidden when the server refuses, which only the customer who has asked for it is told', async () => {
  const told = vi.spyOn(messenger, 'showErrorSnackbar');
  const balance = new MaskedBalance();
  const refuse = async () => err(new RemoteException('network'));
  await balance.show(refuse);
  expect([balance.state, told.mock.calls.length]).toEqual([{ isLoading: false, price: undefined }, 1]);
  await balance.show(async () => ok(price));
  await balance.show(refuse);
  expect([balance.state, told.mock.calls.length]).toEqual([{ isLoading: false, price: undefined }, 1]);
});
