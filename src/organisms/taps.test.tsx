// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import type { ComponentType } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { secretCode } from '@/app-state/secret-code';
import * as analytics from '@/core/analytics';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { type OrganismProps, PageParams } from '@/engine/organisms';
import type { JsonMap } from '@/entities/codecs';
import TransactionDetailsPage from '@/features/transactions/transaction-details-page';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { useAskedTab } from '@/navigation/refresh';
import { DASHBOARD_TABS } from '@/navigation/router/dashboard-tabs';
import { Signal } from '@/navigation/signals';
import { eventually, expectOnTop, flow, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { OrgCardLBalance } from './balances/large-balance/view';
import { OrgQuickActionCarousel } from './controls/quick-actions/carousel';
import { OrgEmpty } from './lists/empty/view';
import { OrgListCardDescriptionButton } from './lists/one-line-cards/view';
import { OrgContentTextLButton } from './lists/text-row/view';
import { OrgHorizBannerActions } from './media/banner-actions/view';
import {
  CardMediaLargeCarousel,
  CarouselCardLargeWithoutThumbnail,
  CarouselCardSmallWithoutThumbnail,
  OrgCarouselCardCoverOverlay,
} from './media/card-carousels/carousels';
import { CardCarouselWithoutThumbnail, OrgListCardWithoutThumbnailL } from './offers/bookable-cards/view';
import { OrgCardDescriptionMusic } from './offers/catalog-overview/music';
import { OrgCatalogOverview } from './offers/catalog-overview/view';
import { OrgCarouselBanner } from './offers/details-head/view';
import { OrgCardLInformationListMix } from './offers/line-offers/large';
import { OrgStickedButtonsWithTitle } from './offers/place-contact/view';
import { OrgListDetailsLService } from './offers/purchases/view';
import { OrgRatingReview } from './offers/reviews/view';
import { OrgListCardLActions } from './offers/service-actions/view';
import { OrgListCardLHistory } from './transactions/latest/view';
import { OrgDetailsLList } from './transactions/movements/view';
import { OrgDetailsLListHistoryTransaction } from './transactions/movements-filtered/view';
import { OrgDetailsLTransactionList } from './transactions/transactions-and-earnings/view';

vi.mock('@/core/analytics', { spy: true });

const ACCESS = '/AccessModeBottomSheetPagePath';
const IMAGE = '/FullScreenImagePage';
const MEDIA = '/FullScreenMediaPage';
const LIST = '/ItemsByCategoryPage';
const ASSISTANCE = '/AssistancePagePath';
const REVIEWS = '/AllRatingReviewPagePath';
const SHEET = '/BasicBottomSheetPath';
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
  const button = [...blocks.querySelectorAll('button')].find(({ textContent, ariaLabel }) =>
    `${textContent}${ariaLabel}`.includes(label),
  );
  expect(button, label).toBeDefined();
  button?.click();
}

beforeEach(async () => {
  given.clear();
  vi.mocked(analytics.track).mockClear();
  await startApp({
    ...tabs('/DashboardPage', ...DASHBOARD_TABS),
    ...pages(ACCESS, IMAGE, MEDIA, LIST, ASSISTANCE, REVIEWS, SHEET),
    ...flow('/Flow', '/First', '/Second', '/Third'),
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

test('a wallet that the server couldn’t check isn’t called missing', async () => {
  const rules = { pin_pad: { isWallet: 'true' }, access_mode: { accessTo: 'WALLET', apiFailed: 'true' } };
  const items = [{ title: 'Pay', destinationModel: { ...destinationModel, ...rules } }];
  tap(OrgListCardDescriptionButton, { items }, 'Pay');
  await expectOnTop(ACCESS);
  expect(given.get(ACCESS)?.data).toMatchObject({ apiFailed: true });
});

test.each([
  ['its button', CarouselCardLargeWithoutThumbnail, 'Book', ASSISTANCE],
  ['itself, when the button of a list has no label', CardCarouselWithoutThumbnail, '', LIST],
  ['itself, when the button of a carousel has no label', CarouselCardLargeWithoutThumbnail, '', LIST],
])('an event opens by %s', async (_, Block, label, page) => {
  const button = { label, destinationModel: { routeName: ASSISTANCE } };
  tap(Block, { items: [{ title: 'Derby', button, destinationModel }] }, label || 'Derby');
  await expectOnTop(page);
  expect(blocks.querySelectorAll('button')).toHaveLength(1);
});

const film = { title: 'Film', video: { type: 'VIDEO', value: 'https://a.example/film' } };
const song = { title: 'Song', audio: { type: 'AUDIO', value: 'https://a.example/song' } };

test.each<[string, ComponentType<OrganismProps>, JsonMap]>([
  [
    'an event whose button alone leads on, without a label',
    CarouselCardLargeWithoutThumbnail,
    { button: { destinationModel } },
  ],
  ['an album', CarouselCardSmallWithoutThumbnail, { destinationModel }],
  ['a film that can’t be played here', CardMediaLargeCarousel, { destinationModel }],
  ['a song that can’t be played here', OrgCardDescriptionMusic, { destinationModel }],
])('%s opens where it leads', async (_, Block, item) => {
  tap(Block, { items: [{ title: 'This', ...item }] }, 'This');
  await expectOnTop(LIST);
});

test.each<[string, ComponentType<OrganismProps>, JsonMap]>([
  ['a film without a destination', CardMediaLargeCarousel, film],
  ['a song without a destination', OrgCardDescriptionMusic, song],
])('%s offers no tap', (_, Block, item) => {
  flushSync(() => root.render(<Block json={{ items: [item] }} />));
  expect(blocks.textContent).toContain(item.title);
  expect(blocks.querySelector('button:enabled')).toBeNull();
});

test.each([
  ['transactions', OrgListCardLHistory],
  ['new services', OrgHorizBannerActions],
])('the latest %s keep the link to all of them without a title', async (_, Block) => {
  tap(Block, { seeAll: { label: 'All', show: 'true', destination: { routeName: LIST } } }, 'All');
  await expectOnTop(LIST);
});

test('an empty page inside a flow leads on without closing the flow', async () => {
  openDestination({ routeName: '/Flow' });
  await expectOnTop('/Flow', '/First');
  openDestination({ routeName: '/Second' });
  await expectOnTop('/Flow', '/Second');
  tap(OrgEmpty, { destinationModel: { routeName: '/Third' } }, S.label_continue);
  await expectOnTop('/Flow', '/Third');
  given.get('/Third')?.close();
  await expectOnTop('/Flow', '/First');
});

test.each([
  ['/First', ['/Flow', '/First']],
  [ASSISTANCE, HOME],
])('a row’s button that leads back to %s opens nothing', async (routeName, expected) => {
  openDestination({ routeName: '/Flow' });
  await expectOnTop('/Flow', '/First');
  openDestination({ routeName: '/Second' });
  await expectOnTop('/Flow', '/Second');
  tap(
    OrgContentTextLButton,
    { labelButton: 'Go', buttonDestination: { popUntilRoot: 'true', routeName } },
    'Go',
  );
  await expectOnTop(...expected);
});

const reviews = {
  activeReview: 'true',
  section1: { canReview: 'true', labelButton: 'Go', destinationModel },
};
const seeAll = { label: 'Go', destination: { routeName: LIST, screenName: 'ALL', entityType: 'OWN' } };

test.each<[string, ComponentType<OrganismProps>, JsonMap, string, object]>([
  ['the button under a rating', OrgRatingReview, reviews, LIST, {}],
  [
    'a balance’s “see all”',
    OrgCardLBalance,
    { transaction: { seeAll: { ...seeAll, show: 'true' } } },
    LIST,
    { entityType: 'ALL' },
  ],
  [
    '“see all” of transactions, by its label alone',
    OrgDetailsLTransactionList,
    { sectionTitle: 'Last', seeAll, transactions: [{}] },
    LIST,
    { entityType: 'OWN' },
  ],
  [
    'an overlay card',
    OrgCarouselCardCoverOverlay,
    { items: [{ title: 'Go', thumbnail: cover, destinationModel }] },
    LIST,
    { thumbnail: cover },
  ],
  [
    'a favourite with an icon',
    OrgQuickActionCarousel,
    { quickActions: [{ label: 'Go', thumbnail: { type: 'LOCAL', value: 'icon.svg' }, destinationModel }] },
    LIST,
    { typeScreen: 'data' },
  ],
  [
    'an event’s button, named as the server names the page',
    CarouselCardLargeWithoutThumbnail,
    { items: [{ title: 'Derby', button: { label: 'Go', destinationModel } }] },
    LIST,
    { title: '' },
  ],
  [
    'a service’s unknown action',
    OrgListCardLActions,
    { items: [{ label: 'Go', action: { path: '/x', body: { actionName: 'NEW' } }, destinationModel }] },
    LIST,
    {},
  ],
])('%s opens its page', async (_, Block, json, page, data) => {
  tap(Block, json, 'Go');
  await expectOnTop(page);
  expect(given.get(page)?.data).toMatchObject(data);
});

test('what can be done about a transaction is in the sheet of its details, as the server has sent it', async () => {
  const destination = { routeName: LIST, pin_pad: { isWallet: 'true', mode: 'READ' } };
  const items = [
    { title: 'Sent', subTitle1: 'Awa', actions: [{ label: 'Receipt', destinationModel: destination }] },
  ];
  tap(OrgDetailsLTransactionList, { transactions: [{ date: 'Today', items }] }, 'Awa');
  await expectOnTop(SHEET);
  expect(given.get(SHEET)?.data).toMatchObject({
    body: {
      body: { subTitle5: { text: 'Today' }, actions: [{ label: 'Receipt', destinationModel: destination }] },
    },
  });
});

test('a transaction without actions has no sheet, and tells the rest in its row', () => {
  const items = [{ title: 'Sent', subTitle2: 'Failed' }];
  flushSync(() =>
    root.render(<OrgDetailsLTransactionList json={{ transactions: [{ date: 'Today', items }] }} />),
  );
  expect(blocks.textContent).toContain('Today · Failed');
  expect(blocks.querySelector('button')).toBeNull();
});

const TransactionDetails = ({ json }: OrganismProps) => (
  <TransactionDetailsPage data={{ body: { body: json } }} onResult={() => {}} close={() => true} />
);

test.each([
  [
    '“See all” of the wallet',
    OrgDetailsLTransactionList,
    (destination: JsonMap) => ({
      sectionTitle: 'Last',
      seeAll: { label: 'Go', destination },
      transactions: [{}],
    }),
  ],
  [
    'a transaction’s receipt',
    TransactionDetails,
    (destinationModel: JsonMap) => ({ actions: [{ label: 'Go', destinationModel }] }),
  ],
])(
  '%s takes the code along, refuses by no rule that the server hasn’t sent, and is told of',
  async (_, Block, json) => {
    secretCode.hold({ em: 'e', secret: '0a37' });
    const track = { eventName: 'Tapped', properties: { from: 'wallet' } };
    const pin_pad = { isWallet: 'true', accessWallet: 'true', mode: 'READ' };
    tap(Block, json({ ...destinationModel, pin_pad, track, body: { walletId: '1' } }), 'Go');
    await expectOnTop(LIST);
    expect(given.get(LIST)?.data).toMatchObject({ body: { walletId: '1', em: 'e', secret: '0a37' } });
    expect(vi.mocked(analytics.track).mock.calls).toEqual([['Tapped', track.properties]]);
  },
);

test('the wallet’s eye, where the server gives it no action, asks for access', async () => {
  flushSync(() => root.render(<OrgCardLBalance json={{}} screenName="MY_WALLET" />));
  blocks.querySelector('button')?.click();
  await expectOnTop(ACCESS);
});

test.each([
  ['large cards leads to its tab', OrgListCardWithoutThumbnailL, '3', ['/DashboardPage', '/MarketPlacePage']],
  ['movements without a tab leads to the first', OrgDetailsLListHistoryTransaction, '', HOME],
])('an empty list of %s', async (_, Block, index, expected) => {
  openDestination({ routeName: LIST });
  await expectOnTop(LIST);
  tap(Block, { checkEmpty: 'true', isEmpty: 'true', label: 'Go', destinationModel: { index } }, 'Go');
  await expectOnTop(...expected);
});

const EventReviews = (props: OrganismProps) => (
  <PageParams value={{ itemId: '7', entityType: 'EVENT' }}>
    <OrgRatingReview {...props} />
  </PageParams>
);

test('whoever gets no review form sees all reviews of the page’s item', async () => {
  tap(EventReviews, { activeReview: 'true', section1: { canReview: 'false' } }, S.label_btn_see_all);
  await expectOnTop(REVIEWS);
  const request = { entityId: '7', entityType: 'EVENT' };
  expect(given.get(REVIEWS)?.data).toMatchObject({
    section1: { canReview: false, destinationModel: { body: { action: { body: { request } } } } },
  });
});

test('a service’s rating opens the reviews that the server answers, or says that there are none', async () => {
  const send = vi.spyOn(http, 'send');
  const json = { items: [{ label: 'Go', action: { path: '/ratings', body: { actionName: 'RATING' } } }] };
  send.mockResolvedValueOnce(ok({ status: 200, body: {} }));
  tap(OrgListCardLActions, json, 'Go');
  await eventually(() => expect(messenger.state.snackbar?.message).toBe(S.label_empty_reviews));

  send.mockResolvedValueOnce(ok({ status: 200, body: { section1: { averageRating: '4.5' } } }));
  tap(OrgListCardLActions, json, 'Go');
  await expectOnTop(REVIEWS);
  expect(given.get(REVIEWS)?.data).toMatchObject({ section1: { averageRating: '4.5' } });
});

test('a service is shared in the words that its page shows, where the browser can share', () => {
  const request = { description: 'L&#x27;offre', link: 'https:&#x2F;&#x2F;a.example' };
  const json = { items: [{ label: 'Go', action: { body: { actionName: 'SHARE', request } } }] };
  flushSync(() => root.render(<OrgListCardLActions json={json} />));
  expect(blocks.querySelector('button')).toBeNull();

  const share = vi.fn(async () => {});
  Object.defineProperty(navigator, 'share', { configurable: true, value: share });
  tap(OrgListCardLActions, { ...json }, 'Go');
  expect(share).toHaveBeenCalledWith({ text: "L'offre\nhttps://a.example", title: "L'offre" });
});

const onChip = vi.fn();
function Purchases(props: OrganismProps) {
  useAskedTab(Signal.marketplaceChip, onChip);
  return <OrgListDetailsLService {...props} />;
}

test.each([
  ['page', { destinationModel }],
  ['button’s page', { button: { destinationModel } }],
])('a subscribed service opens its %s, by an arrow where it has no picture for that', async (_, item) => {
  tap(OrgListDetailsLService, { items: [{ title: 'Music', ...item }] }, 'Open Music');
  expect(blocks.querySelector('button img')?.getAttribute('src')).toMatch(/right_outlined/);
  await expectOnTop(LIST);
});

test.each([
  ['both', { lat: '5.3', lon: '-4' }, '0707', ['Way', 'Call']],
  ['no number', { lat: '5.3', lon: '-4' }, null, ['Way']],
  ['half a position', { lat: '5.3' }, '0707', ['Call']],
])('a shop with %s has no button that could do nothing', (_, location, phone, labels) => {
  const json = {
    title: 'Shop',
    destinationItineraryModel: { label: 'Way', destinationModel: { location } },
    destinationCallModel: { label: 'Call', destinationModel: { destinationType: 'ACTION_CALL', phone } },
  };
  flushSync(() => root.render(<OrgStickedButtonsWithTitle json={json} />));
  expect([...blocks.querySelectorAll('button')].map(({ textContent }) => textContent)).toEqual(labels);
});

test('a list in which a filter has found nothing keeps its way to the filter', async () => {
  tap(OrgDetailsLList, { checkEmpty: 'true', isEmpty: 'true', title: 'None', destinationModel }, '');
  expect(blocks.textContent).toContain('None');
  await expectOnTop(LIST);
});

test.each([
  [{ price: '500' }, '500', []],
  [{ price: '500', priceDiscount: '400' }, '400', ['500']],
])('of the prices %j, %s is to be paid and %j struck through', (prices, toPay, struck) => {
  const card = Object.fromEntries(
    Object.entries(prices).map(([name, value]) => [name, { value, currency: 'FCFA' }]),
  );
  flushSync(() =>
    root.render(<OrgCardLInformationListMix json={{ items: [{ items: [{ title: 'Pass', ...card }] }] }} />),
  );
  const old = [...blocks.querySelectorAll('s, del, [class*=struck]')].map(({ textContent }) => textContent);
  expect(old.map((text) => text?.match(/\d+/)?.[0])).toEqual(struck);
  expect(blocks.textContent).toMatch(new RegExp(`${toPay}\\D`));
});

test('an empty list of purchases leads to its tab, and to its chip there', async () => {
  const destinationModel = { index: '3', subIndex: '1' };
  tap(Purchases, { checkEmpty: 'true', isEmpty: 'true', label: 'Go', destinationModel }, 'Go');
  await expectOnTop('/DashboardPage', '/MarketPlacePage');
  expect(onChip).toHaveBeenCalledWith(1);
});

test('a catalogue’s section has no link beside its title', () => {
  const section5 = { sectionTitle: 'On stage', seeAll: { ...seeAll, show: 'true' }, items: [{}] };
  flushSync(() => root.render(<OrgCatalogOverview json={{ section5 }} />));
  expect(blocks.textContent).toBe('On stage');
});
