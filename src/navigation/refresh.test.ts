// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';
import { refreshPage, showTabInside, useAskedTab, useRefresh } from './refresh';
import { closePage, push, router } from './router/router';

test('each signal reaches every open listener of its name once, also below the top', async () => {
  const heard: string[] = [];
  const listening = (name: string, ...signals: string[]) => ({
    page: async () => ({
      default: () => {
        useRefresh(signals, ({ index }) => heard.push(`${name} ${index}`));
        return null;
      },
    }),
  });
  await startApp({
    '/Wallet': listening('wallet', 'MY_WALLET', 'VERIFY_WALLET'),
    '/Line': listening('line', 'MY_LINE', 'MY_WALLET'),
    ...pages('/Top'),
  });
  push({ page: '/Line' });
  push({ page: '/Top' });
  await expectOnTop('/Top');

  const expectHeard = (names: string[]) =>
    eventually(() => {
      heard.length = 0;
      refreshPage('MY_WALLET', { index: 1 });
      refreshPage('NOBODY');
      expect(heard).toEqual(names);
    });
  await expectHeard(['wallet 1', 'line 1']);
  closePage(router.getRootState()?.routes[1]?.key ?? '');
  await expectHeard(['wallet 1']);
});

test('a tab inside a screen is shown once, whether the screen was open already or not', async () => {
  const shown: number[] = [];
  const page = async () => ({
    default: () => {
      useAskedTab('MARKET', (index) => shown.push(index));
      return null;
    },
  });
  await startApp({ ...pages('/Top', '/Other'), '/Market': { page } });
  showTabInside('MARKET', 2);
  push({ page: '/Market' });
  await eventually(() => expect(shown).toEqual([2]));
  showTabInside('MARKET', 1);
  push({ page: '/Market' });
  push({ page: '/Other' });
  await expectOnTop('/Other');
  expect(shown).toEqual([2, 1]);
});
