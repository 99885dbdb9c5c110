// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import type { ComponentType } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import type { OrganismProps } from '@/engine/organisms';
import type { JsonMap } from '@/entities/codecs';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { DASHBOARD_TABS } from '@/navigation/router/dashboard-tabs';
import { expectOnTop, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { OrgEmpty } from './lists/empty/view';
import { OrgListCardDescriptionButton } from './lists/one-line-cards/view';
import { CarouselCardLargeWithoutThumbnail } from './media/card-carousels/carousels';
import { OrgCarouselBanner } from './offers/details-head/view';

const ACCESS = '/AccessModeBottomSheetPagePath';
const IMAGE = '/FullScreenImagePage';
const MEDIA = '/FullScreenMediaPage';
const LIST = '/ItemsByCategoryPage';
const ASSISTANCE = '/AssistancePagePath';
const HOME = ['/DashboardPage', '/HomePage'];

vi.stubGlobal(
  'IntersectionObserver',
  class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
);

const blocks = document.body.appendChild(document.createElement('aside'));
const root = createRoot(blocks);

function tap(Block: ComponentType<OrganismProps>, json: JsonMap, label: string): void {
  flushSync(() => root.render(<Block json={json} />));
  const button = [...blocks.querySelectorAll('button')].find(({ textContent }) =>
    textContent?.includes(label),
  );
  expect(button, label).toBeDefined();
  button?.click();
}

beforeEach(async () => {
  given.clear();
  await startApp({
    ...tabs('/DashboardPage', ...DASHBOARD_TABS),
    ...pages(ACCESS, IMAGE, MEDIA, LIST, ASSISTANCE),
  });
  await expectOnTop(...HOME);
});

const cover = { type: 'IMAGE', value: 'https://a.example/cover.png' };
const destinationModel = { routeName: LIST };

test.each([
  ['a picture', { media: { type: 'IMAGE' }, cover, destinationModel }, IMAGE, cover.value],
  [
    'a recording, before its cover',
    { media: { type: 'AUDIO', value: 'https://a.example/?a=1&amp;b=2' }, cover, destinationModel },
    MEDIA,
    { urlVideo: 'https://a.example/?a=1&b=2', autoPlay: true, background: cover.value },
  ],
  ['a recording that is missing', { media: { type: 'AUDIO' }, destinationModel }, LIST, { title: 'Page' }],
  ['a game', { media: { type: 'EXTERNAL', value: 'x' }, destinationModel }, LIST, { title: 'Page' }],
])('the head of a details page opens %s', async (_, item, page, data) => {
  tap(OrgCarouselBanner, { title: 'Page', items: [{ title: 'Medium', ...item }] }, 'Medium');
  await expectOnTop(page);
  expect(given.get(page)?.data).toEqual(typeof data === 'string' ? data : expect.objectContaining(data));
});

test.each([
  ['back to an open page', { popUntilRoot: 'true', routeName: 'ItemsByCategoryPage' }, [LIST]],
  [
    'to a tab',
    { popUntilRoot: 'true', routeName: '/Elsewhere', index: '3' },
    ['/DashboardPage', '/MarketPlacePage'],
  ],
  ['on to a new page', { routeName: ASSISTANCE }, [ASSISTANCE]],
])('an empty page leads %s', async (_, destination, expected) => {
  openDestination({ routeName: LIST });
  await expectOnTop(LIST);
  navigate(IMAGE, cover.value);
  await expectOnTop(IMAGE);
  tap(OrgEmpty, { destinationModel: { title: 'Go', ...destination } }, 'Go');
  await expectOnTop(...expected);
});

test.each([
  ['has none', { isWallet: 'true' }, ACCESS, { mode: 'HAS_NO_WALLET' }],
  ['is blocked', { isWallet: 'true', accessWallet: 'true', blocked: 'true' }, ACCESS, { mode: 'BLOCKED' }],
  ['is open', { isWallet: 'true', accessWallet: 'true' }, LIST, {}],
])('paying from the wallet, when the customer’s %s', async (_, pin_pad, page, data) => {
  const items = [{ title: 'Pay', destinationModel: { ...destinationModel, pin_pad } }];
  tap(OrgListCardDescriptionButton, { items }, 'Pay');
  await expectOnTop(page);
  expect(given.get(page)?.data).toMatchObject(data);
});

test.each([
  ['its button', 'Book', ASSISTANCE],
  ['itself, when the button has no label', '', LIST],
])('an event opens by %s', async (_, label, page) => {
  const button = { label, destinationModel: { routeName: ASSISTANCE } };
  tap(
    CarouselCardLargeWithoutThumbnail,
    { items: [{ title: 'Derby', button, destinationModel }] },
    label || 'Derby',
  );
  await expectOnTop(page);
  expect(blocks.querySelectorAll('button')).toHaveLength(1);
});
