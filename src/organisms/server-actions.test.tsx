// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { refreshPage, useRefresh } from '@/navigation/refresh';
import { OrgButton } from './controls/button/view';
import { OrgQuickActionsSmall } from './controls/quick-actions/small';
import { OrgListCardLActions } from './offers/service-actions/view';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));

const send = vi.spyOn(http, 'send');
const answers = (body: object) => send.mockResolvedValueOnce(ok({ status: 200, body }));

const place = document.body.appendChild(document.createElement('div'));
const root = createRoot(place);
const show = (view: ReactNode) => act(async () => root.render(view));
const tap = (label: string) =>
  act(async () => {
    const buttons = [...place.querySelectorAll('button')];
    buttons.find((one) => `${one.textContent}${one.ariaLabel}`.includes(label))?.click();
  });

beforeEach(() => {
  send.mockReset();
  messenger.hideSnackbar();
});
afterEach(() => show(null));

const button = { text: 'Renew', action: { path: '/renew', body: { id: '1' } } };

const onRefresh = vi.fn();
function Page() {
  useRefresh('MY_LINE', onRefresh);
  return <OrgButton json={{ enabled: 'true', mol_button: button }} />;
}

test('a button does what the server answers, also when that is a refusal', async () => {
  await show(<Page />);
  answers({ message: 'Not now', successful: 'false', refreshScreen: 'MY_LINE' });
  await tap('Renew');
  expect(send.mock.calls.map(([{ path, body }]) => [path, body])).toEqual([['/renew', { id: '1' }]]);
  expect(messenger.state.snackbar).toMatchObject({ message: 'Not now', sign: 'error' });
  expect(onRefresh).toHaveBeenCalledOnce();
});

test('a button that the page can’t describe comes from the server, or not at all', async () => {
  const json = { request: { selfCall: 'true', path: '/button' } };
  answers({ enabled: 'true', mol_button: button });
  await show(<OrgButton json={json} />);
  expect(place.textContent).toBe('Renew');
  await show(null);
  send.mockResolvedValueOnce(err(new RemoteException('serverUndefined')));
  await show(<OrgButton json={json} />);
  expect(place.textContent).toBe('');
});

test('a subscription ends only once the customer has confirmed it', async () => {
  const action = {
    path: '/end',
    body: { actionName: 'UNSUBSCRIPTION' },
    successMessage: 'Ended',
    confirmDialog: { title: 'Sure?' },
  };
  await show(<OrgListCardLActions json={{ items: [{ label: 'End it', action }] }} />);
  await tap('End it');
  expect(send).not.toHaveBeenCalled();
  answers({});
  await act(async () => messenger.state.dialogs.at(-1)?.onPositive?.());
  expect(send).toHaveBeenCalledOnce();
  expect(messenger.state.snackbar).toMatchObject({ message: 'Ended', sign: 'success' });
});

test.each([
  [{ path: '/tiles' }, 1, 'Newer'],
  [undefined, 0, 'Older'],
])('quick actions with the action %j ask %i times for a signal', async (action, times, label) => {
  const json = { action, quickActions: [{ label: 'Older' }] };
  await show(<OrgQuickActionsSmall json={json} screenName="MY_WALLET" />);
  answers({ organisms: { org1: { quickActions: [{ label: 'Newer' }] } } });
  await act(async () => refreshPage('MY_WALLET_REFRESH_DATA'));
  expect(send).toHaveBeenCalledTimes(times);
  expect(place.textContent).toBe(label);
});
