// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { track } from '@/core/analytics';
import { http } from '@/core/http-client';
import { setLanguage } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { eventually, given, pages, startApp } from '@/testing/app-fixture';

vi.mock('@/core/analytics', { spy: true });

test('a service opens its page, and the collector knows it by that, whatever the server calls it', async () => {
  const body = { screenName: 'FAVORITES' };
  const items = [
    { title: 'Touch ID', destinationModel: { routeName: '/AuthBiometricsPagePagePath' } },
    { title: 'Nouveau code', destinationModel: { routeName: 'ChangeMySecretCodePagePath' } },
    { title: 'Favoris', destinationModel: { routeName: '/EditFavoritePageDevuPath', body } },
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
  await eventually(() => expect(given.get('/EditFavoritePageDevuPath')?.data).toMatchObject({ body }));
  const events = vi.mocked(track).mock.calls.map(([event]) => event);
  expect(events.filter((event) => event.endsWith('Button Clicked'))).toEqual([
    ' Touch ID Button Clicked',
    'Change My Secret Code Button Clicked',
  ]);
});

test('the services follow the customer into another language', async () => {
  let title = 'Secret code';
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) =>
    ok({ status: 200, body: path === '/wallet/verify' ? { verify: true } : { items: [{ title }] } }),
  );
  await startApp(pages('/Account'));
  navigate('/MyBrivonMoneyPage');
  await eventually(() => expect(document.body.textContent).toContain(title));
  title = 'Code secret';
  await setLanguage('fr');
  await eventually(() => expect(document.body.textContent).toContain(title));
});
