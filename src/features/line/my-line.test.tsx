// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { http } from '@/core/http-client';
import { refreshPage } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { eventually, expectOpen, startApp, tabs } from '@/testing/app-fixture';
import '@/organisms/balances/large-balance/register';

const card = { organismName: 'org_card_l_balance', action: { path: '/credit', body: { line: 1 } } };

test('what has been bought or pulled for is read anew, also by blocks that ask for nothing themselves', async () => {
  const send = vi.spyOn(http, 'send').mockImplementation(async ({ path }) => {
    const templates = { MY_LINE: btoa(JSON.stringify({ organisms: { card } })) };
    return ok({ status: 200, body: path === '/templates' ? templates : {} });
  });
  const loads = () =>
    ['/screens/data', '/credit'].map(
      (asked) => send.mock.calls.filter(([{ path }]) => path === asked).length,
    );
  await remember({ token: 'token' });
  const { '/MyLinePage': _, ...others } = tabs('/DashboardPage', '/HomePage', '/MyLinePage');
  await startApp(others);
  await expectOpen(['/DashboardPage', '/HomePage']);
  changeTabIndex(2);
  await eventually(() => expect(loads()).toEqual([1, 1]));
  refreshPage('MY_LINE_REFRESH_DATA');
  await eventually(() => expect(loads()).toEqual([2, 2]));
});
