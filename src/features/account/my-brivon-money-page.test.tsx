// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { grantedAccess } from '@/app-state/access';
import { track } from '@/core/analytics';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { S, setLanguage } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { goBack, push } from '@/navigation/router/router';
import { tellOfWallet } from '@/templates/tell-of-wallet';
import { eventually, expectOpen, given, pages, startApp } from '@/testing/app-fixture';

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

test('a wallet that has just been unlocked isn’t called blocked any more, though the next answer is lost', async () => {
  const shows = (text: string) => eventually(() => expect(document.body.textContent).toContain(text));
  const verify = vi.fn(
    async (): Promise<Awaited<ReturnType<typeof http.send>>> =>
      ok({ status: 200, body: { verify: true, blocked: true } }),
  );
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) =>
    path === '/wallet/verify' ? verify() : ok({ status: 200, body: { items: [{ title: 'Touch ID' }] } }),
  );
  await startApp(pages('/Account'));
  navigate('/MyBrivonMoneyPage');
  await shows(S.title_wallet_blocked);

  let lose = () => {};
  verify.mockReturnValueOnce(
    new Promise((resolve) => {
      lose = () => resolve(err(new RemoteException('timeout')));
    }),
  );
  void tellOfWallet();
  await eventually(() => expect(document.body.textContent).not.toContain(S.title_wallet_blocked));
  lose();
  await shows(S.label_btn_try_again);

  verify.mockResolvedValue(ok({ status: 200, body: { verify: true } }));
  void tellOfWallet();
  await shows('Touch ID');
  // Whoever has a wallet that works keeps what they look at.
  verify.mockReturnValueOnce(new Promise(() => {}));
  const asked = verify.mock.calls.length;
  void tellOfWallet();
  await eventually(() => expect(verify.mock.calls.length).toBeGreaterThan(asked));
  expect(document.body.textContent).toContain('Touch ID');
});

test('whoever comes back from unlocking their wallet finds its services, before the server is asked again', async () => {
  const shows = (text: string) => eventually(() => expect(document.body.textContent).toContain(text));
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) =>
    ok({
      status: 200,
      body: path === '/wallet/verify' ? { verify: true, blocked: true } : { items: [{ title: 'Touch ID' }] },
    }),
  );
  await startApp(pages('/Account', '/Unlocking'));
  navigate('/MyBrivonMoneyPage');
  await shows(S.title_wallet_blocked);
  push({ page: '/Unlocking' });
  await expectOpen(['/Unlocking']);
  grantedAccess.walletUnlocked = true;
  goBack();
  await eventually(() => expect(document.body.textContent).not.toContain(S.title_wallet_blocked));
  await shows('Touch ID');
});
