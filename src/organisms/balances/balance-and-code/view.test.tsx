// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { accessModeDestination } from '@/app-state/access';
import { http } from '@/core/http-client';
import { refreshPage } from '@/navigation/refresh';
import { eventually, expectOnTop, given, pages, startApp } from '@/testing/app-fixture';
import { OrgCardSBalanceWelcomeV2 } from './view';

const ACCESS = '/AccessModeBottomSheetPagePath';

const send = vi.spyOn(http, 'send');
const answers = (org1: object) =>
  send.mockResolvedValueOnce(ok({ status: 200, body: { organisms: { org1 } } }));
const tap = (label: string) =>
  eventually(() => {
    const buttons = [...document.querySelectorAll('button')];
    const button = buttons.find((one) => `${one.textContent}${one.ariaLabel}`.includes(label));
    expect(button).toBeDefined();
    button?.click();
  });
const expectText = (text: string) => eventually(() => expect(document.body.textContent).toContain(text));

test('the card opens with the access that the sheet grants, and reads its balance under either name', async () => {
  const access_mode = { accessTo: 'WALLET', enable: 'false', apiFailed: 'true' };
  const json = { access_mode, action: { path: '/balance', destinationModel: { access_mode } } };
  await remember({ token: 'token' });
  await startApp({
    '/HomePage': { page: async () => ({ default: () => <OrgCardSBalanceWelcomeV2 json={json} /> }) },
    ...pages(ACCESS),
  });
  await tap('Open a BM account');
  await expectOnTop(ACCESS);
  accessModeDestination.walletAccessGranted = true;
  given.get(ACCESS)?.close();
  given.get(ACCESS)?.onResult(true);

  answers({ amount: { value: '900' } });
  await tap('Show');
  await expectText('900');
  answers({ walletBalance: { value: '400' } });
  refreshPage('MY_WALLET_REFRESH_DATA');
  await expectText('400');
});
