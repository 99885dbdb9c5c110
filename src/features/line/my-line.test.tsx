// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { http } from '@/core/http-client';
import { navigate } from '@/navigation/navigate';
import { refreshAndWait, refreshPage } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { eventually, expectOpen, pages, startApp, tabs } from '@/testing/app-fixture';
import '@/organisms/balances/large-balance/register';

const card = {
  organismName: 'org_card_l_balance',
  title: 'Credit',
  action: { path: '/credit', body: { line: 1 } },
};

test('the page and its blocks ask once when the line is opened, changed or has changed', async () => {
  let answers = () => new Promise<void>((resolve) => setTimeout(resolve, 10));
  const answered: string[] = [];
  const send = vi.spyOn(http, 'send').mockImplementation(async ({ path }) => {
    await answers();
    answered.push(path);
    const templates = { MY_LINE: btoa(JSON.stringify({ organisms: { card } })) };
    return ok({ status: 200, body: path === '/templates' ? templates : {} });
  });
  const asked = () =>
    ['/screens/data', '/credit'].map((one) => answered.filter((path) => path === one).length);
  const shown = () => document.querySelector('main')?.textContent;
  await remember({ token: 'token' });
  const { '/MyLinePage': _, ...others } = tabs('/DashboardPage', '/HomePage', '/MyLinePage');
  await startApp(others);
  await expectOpen(['/DashboardPage', '/HomePage']);
  changeTabIndex(2);
  await eventually(() => expect(asked()).toEqual([1, 1]));
  await refreshAndWait('MY_LINE_REFRESH_DATA');
  expect(asked()).toEqual([2, 2]);
  refreshPage('MY_LINE', { body: { msisdn: '2' } });
  await eventually(() => expect(asked()).toEqual([3, 3]));
  await refreshAndWait('MY_LINE_REFRESH_DATA');
  expect(asked()).toEqual([4, 4]);
  // As a button on the page may end.
  await refreshAndWait('MY_LINE');
  expect(asked()).toEqual([5, 5]);
  const pages = send.mock.calls.filter(([{ path }]) => path === '/screens/data');
  expect(pages.at(-1)?.[0].body).toMatchObject({ msisdn: '2' });

  // The server's own signal takes the page away meanwhile.
  expect(shown()).toContain('Credit');
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  answers = () => arrived;
  refreshPage('MY_LINE_REFRESH_SCREEN_DATA');
  await eventually(() => expect(shown()).not.toContain('Credit'));
  arrive();
  await eventually(() => expect(shown()).toContain('Credit'));
});

test('the history is filtered, also where only its request names it', async () => {
  const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: {} }));
  const screenName = 'HISTORY_LIST';
  await remember({ templates: { [screenName]: btoa('{}') } });
  await startApp(pages('/HomePage'));
  navigate('/HistoryListPagePath', { body: { screenName } });
  const body = { screenName, filterValue: 'Calls' };
  await eventually(() => {
    refreshPage(screenName, { body });
    expect(send.mock.lastCall?.[0].body).toEqual(body);
  });
});
