// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import { navigate, navigateByName } from '@/navigation/navigate';
import { eventually, expectOpen, pages, startApp } from '@/testing/app-fixture';

const TV = '/TavikTvPagePath';
const SERVICE = '/DetailServicePage';

const Products = [{ Prices: [{ ProductExternalIdentifier: 'cinema' }] }];
const ANSWERS: Record<string, object> = {
  DeviceBootstrap: { PagesConfig: [{ IsInMenu: true }] },
  Authenticate: { Token: 'token' },
  GetPageContent: { SectionContents: [{ SectionType: 'List', TilesIds: [{ Id: 'vod.1' }] }] },
  GetTiles: {
    Tiles: [{ Id: 'vod.1', Title: 'Film', PurchaseOptions: [{ PlatformCodename: 'android', Products }] }],
  },
};
vi.stubGlobal('fetch', async (url: URL) =>
  Response.json(ANSWERS[url.pathname.split('/').at(-1) ?? ''] ?? {}),
);

const buttons = () => [...document.querySelectorAll('button')];
const press = (label: string) =>
  eventually(() => {
    const button = buttons().find(({ textContent }) => textContent === label);
    expect(button).toBeDefined();
    button?.click();
  });

test.each([
  ['to TV opens the film again', { routeName: TV }, '/TvVodPagePath'],
  ['to a newly opened TV doesn’t', { routeName: TV, popUntilRoot: false }, TV],
  ['that closes TV, and its login with it, doesn’t offer the film for sale again', {}, '/HomePage'],
])('a way back from a purchase %s', async (_, destination, page) => {
  applyConfiguration({ base_url_zaroze_di: '/tv' });
  await startApp(pages('/HomePage', SERVICE));
  await eventually(() => expect(buttons()).toEqual([]));
  navigate(TV, { specificToken: 'token' });
  await press('Film');
  await press('Get access');
  await expectOpen([SERVICE]);
  const back = { popUntilRoot: true, screenName: 'TAVIK_TV', refresh: true, ...destination };
  const buttonPrimary = { title: 'Watch now', destination: back };
  navigateByName('/SubscriptionSuccessPage', { screenData: { buttonPrimary } });
  await press('Watch now');
  await expectOpen([page]);
});
