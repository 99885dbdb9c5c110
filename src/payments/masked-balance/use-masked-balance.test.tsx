// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { PageSignal } from '@/engine/organisms';
import { ActionOrganism } from '@/entities/actions';
import { refreshPage } from '@/navigation/refresh';
import { AvailableBalance } from './available-balance';
import { readBalance, useMaskedBalance } from './use-masked-balance';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

vi.stubGlobal('matchMedia', () => new EventTarget());

const send = vi.spyOn(http, 'send');
const tells = (value: string, name = 'walletBalance') =>
  send.mockResolvedValueOnce(
    ok({ status: 200, body: { organisms: { org1: { [name]: { value, currency: 'FCFA' } } } } }),
  );

const action = ActionOrganism.parse({
  path: '/balance',
  body: { walletId: '1' },
  destinationModel: {
    access_mode: { accessTo: 'WALLET', enable: true },
    pin_pad: { isWallet: true, accessWallet: true, mode: 'READ' },
  },
});

let balance: ReturnType<typeof useMaskedBalance>;

function Card() {
  const { path, body, destinationModel } = action;
  balance = useMaskedBalance({
    of: 'wallet',
    destination: destinationModel,
    read: (code) => readBalance({ path, body: { ...code, ...body } }, 'walletBalance', 'amount'),
  });
  return null;
}

const view = document.createElement('div');
const root = createRoot(view);
const show = () =>
  act(async () =>
    root.render(
      <PageSignal value="PAGE">
        <Card />
      </PageSignal>,
    ),
  );
afterEach(() => act(async () => root.render(null)));

beforeEach(() => {
  send.mockReset();
  secretCode.hold({ em: 'e', secret: '0a37' });
});

test('a balance that is seen follows the payments, and goes with the secret code', async () => {
  await show();
  expect(balance.price).toBeUndefined();
  tells('125 400');
  await act(async () => balance.toggle());
  expect(balance.price?.value).toBe('125 400');
  expect(send.mock.calls[0]?.[0].body).toEqual({ em: 'e', secret: '0a37', walletId: '1' });

  tells('122 875', 'amount');
  await act(async () => refreshPage('MY_WALLET_REFRESH_DATA'));
  expect(balance.price?.value).toBe('122 875');

  await act(async () => refreshPage('REFRESH_MY_WALLET'));
  expect(balance.price).toBeUndefined();
  await act(async () => refreshPage('MY_WALLET_REFRESH_DATA'));
  expect(send).toHaveBeenCalledTimes(2);
});

test('a balance that is seen is read again with its page, and once where both hear of a payment', async () => {
  await show();
  await act(async () => refreshPage('PAGE'));
  expect(send).not.toHaveBeenCalled();
  tells('125 400');
  await act(async () => balance.toggle());

  send.mockResolvedValueOnce(err(new RemoteException('timeout')));
  await act(async () => refreshPage('PAGE'));
  expect(balance.price?.value).toBe('125 400');
  tells('122 875');
  await act(async () => refreshPage('PAGE'));
  expect(balance.price?.value).toBe('122 875');

  tells('120 000');
  await act(async () => {
    refreshPage('PAGE');
    refreshPage('MY_WALLET_REFRESH_DATA');
  });
  expect(balance.price?.value).toBe('120 000');
  expect(send).toHaveBeenCalledTimes(4);
});

test('a payment while the balance is being read has it read again', async () => {
  await show();
  tells('125 400');
  tells('122 875');
  await act(async () => {
    balance.toggle();
    refreshPage('MY_WALLET_REFRESH_DATA');
  });
  expect(balance.price?.value).toBe('122 875');
  expect(send).toHaveBeenCalledTimes(2);
});

test.each([
  ['a payment', 'MY_WALLET_REFRESH_DATA'],
  ['a newer page', 'PAGE'],
])('without a code at hand, %s hides the balance: the old one would be wrong', async (_, signal) => {
  await show();
  tells('125 400');
  await act(async () => balance.toggle());
  secretCode.forget();
  await act(async () => refreshPage(signal));
  expect(balance.price).toBeUndefined();
  expect(send).toHaveBeenCalledTimes(1);
});

test('the balance beside an amount is masked when a finished transfer asks for its page anew', async () => {
  await act(async () => root.render(<AvailableBalance walletBalance={{ action }} />));
  send.mockResolvedValueOnce(ok({ status: 200, body: { value: '900', currency: 'FCFA' } }));
  await act(async () => view.querySelector('button')?.click());
  await act(async () => refreshPage('TRANSFER_MONEY_WALLET'));
  expect(view.textContent).toContain('900');
  await act(async () => refreshPage('TRANSFER_MONEY_WALLET', { refresh: true }));
  expect(view.textContent).not.toContain('900');
});
