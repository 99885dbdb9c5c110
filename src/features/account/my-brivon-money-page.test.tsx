// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { track } from '@/core/analytics';
import { http } from '@/core/http-client';
import { navigate } from '@/navigation/navigate';
import { eventually, pages, startApp } from '@/testing/app-fixture';

vi.mock('@/core/analytics', { spy: true });

test('the collector knows a service by where it leads, whatever the server calls it', async () => {
  const items = [
    { title: 'Touch ID', destinationModel: { routeName: '/AuthBiometricsPagePagePath' } },
    { title: 'Nouveau code', destinationModel: { routeName: 'ChangeMySecretCodePagePath' } },
    { title: 'Favoris', destinationModel: { routeName: '/EditFavoritePageDevuPath' } },
  ];
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) =>
    ok({ status: 200, body: path === '/wallet/verify' ? { verify: true } : { items } }),
  );
  await remember({ token: 'token' });
  await startApp(pages('/Account', ...items.map(({ destinationModel }) => destinationModel.routeName)));
  navigate('/MyBrivonMoneyPage');
  for (const { title } of items) {
    await eventually(() => {
      const item = [...document.querySelectorAll('button')].find((button) => button.textContent === title);
      expect(item).toBeDefined();
      item?.click();
    });
  }
  const events = vi.mocked(track).mock.calls.map(([event]) => event);
  expect(events.filter((event) => event.endsWith('Button Clicked'))).toEqual([
    ' Touch ID Button Clicked',
    'Change My Secret Code Button Clicked',
  ]);
});
