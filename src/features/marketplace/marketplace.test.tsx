// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import type { RatingModel } from '@/entities/reviews';
import { S } from '@/l10n/texts';
import { navigate, navigateByName } from '@/navigation/navigate';
import { newMoment, refreshAndWait, refreshPage } from '@/navigation/refresh';
import { pagesOnTop } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import '@/organisms/offers/subscribe/register';
import { eventually, pages, startApp } from '@/testing/app-fixture';
import { addReview, draftOf, isComplete, ratingBodyOf, reviewsOf } from './reviews';
import { submitReason } from './unsubscribe';

const buy = JSON.stringify({ organisms: { buy: { organismName: 'org_subscribe', label: 'Buy' } } });
const kind = { id: 'vip', title: 'VIP', tag: 'ONSALE' };
const seats = { organismName: 'org_card_description_ticketcounter', items: [kind] };
const templates = {
  EVENT_DETAILS: btoa(buy),
  OTHER: btoa(buy),
  SEATS: btoa(JSON.stringify({ organisms: { seats } })),
  BROKEN: btoa('{"organisms":'),
};

let answer: unknown;
let sent: unknown[];

beforeEach(async () => {
  sent = [];
  vi.spyOn(http, 'send').mockImplementation(async ({ path, body }) => {
    if (path.endsWith('/templates')) return ok({ status: 200, body: templates });
    sent.push(JSON.parse(JSON.stringify(body)));
    return answer instanceof RemoteException ? err(answer) : ok({ status: 200, body: answer });
  });
  await remember({ token: 'token', templates });
  await startApp(pages('/First'));
  await eventually(() => expect(document.body.textContent).toBe(''));
});

const ITEM = { itemId: '7', entityType: 'SERVICE' };

test.each([
  ['/DetailServicePage', { type: 'TV', more: 1 }, { type: 'TV', more: 1 }],
  ['/PartnersDetailsPagePath', { reference: 'r' }, { reference: 'r' }],
  ['/DetailServicePage', { screenName: 'OTHER' }, ITEM],
  ['/EventDetailsPagePath', { type: 'TV' }, ITEM],
  ['/ContactSectionBottomSheet', { screenName: 'OTHER' }, { screenName: 'OTHER' }],
])('%s with the body %j asks for %j', async (path, body, request) => {
  answer = { screenName: 'OTHER' };
  navigateByName(path, { ...ITEM, body });
  await eventually(() => expect(document.body.textContent).toBe('Buy'));
  expect(sent).toEqual([request]);
});

test('an event has its button once, and a review doesn’t load it again', async () => {
  answer = { screenName: 'EVENT_DETAILS' };
  navigateByName('/EventDetailsPagePath', ITEM);
  await eventually(() => expect(document.querySelector('[data-bottom-bar]')?.textContent).toBe('Buy'));
  expect(document.body.textContent).toBe('Buy');
  refreshPage('DetailServiceRefresh');
  refreshPage('/DetailServicePage', { body: { itemId: 'another' } });
  await eventually(() => expect(sent).toEqual([ITEM, ITEM]));
});

test.each([{ screenName: 'BROKEN' }, { screenName: 'UNKNOWN' }, {}])(
  'the answer %j is an error',
  async (data) => {
    answer = data;
    navigateByName('/DetailServicePage', ITEM);
    await eventually(() => expect(document.body.textContent).toContain(S.label_btn_try_again));
  },
);

test('a first page of reviews keeps its failure, and a short one ends the list', async () => {
  const list = reviewsOf({});
  answer = new RemoteException('network');
  await list.loadMore();
  expect(list.state.failure).toBe(answer);
  answer = [{ note: '4' }];
  await list.loadMore();
  await list.loadMore();
  expect(list.state).toMatchObject({ rows: [{ note: 4 }], failure: undefined });
  expect(sent).toEqual(Array(2).fill({ entityId: '', entityType: '', limit: 10, offset: 0 }));
});

test('a review that can’t be read doesn’t end the list', async () => {
  const list = reviewsOf({});
  answer = [...Array(9).fill({ note: '4' }), null];
  await list.loadMore();
  await list.loadMore();
  expect(sent).toHaveLength(2);
});

test('a page stays while it loads again, but not after a payment', async () => {
  answer = { screenName: 'OTHER' };
  navigateByName('/DetailServicePage', ITEM);
  await eventually(() => expect(document.body.textContent).toBe('Buy'));
  const button = document.querySelector('main button');
  refreshPage('/DetailServicePage');
  await eventually(() => expect(sent).toHaveLength(2));
  expect(document.querySelector('main button')).toBe(button);
  refreshPage('/DetailServicePage', { refresh: true });
  await eventually(() => expect(sent).toHaveLength(3));
  await eventually(() => expect(document.body.textContent).toBe('Buy'));
  expect(document.querySelector('main button')).not.toBe(button);
});

test('seats that may have been paid for are chosen no more, those chosen since the payment was confirmed stay', async () => {
  answer = { screenName: 'SEATS' };
  const before = newMoment();
  navigateByName('/EventTicketsBottomSheetPagePath', { body: {} });
  const chosen = () => document.querySelector('output')?.textContent;
  await eventually(() => expect(chosen()).toBe('0'));
  document.querySelector<HTMLElement>(`[aria-label="${S.label_add}"]`)?.click();
  await eventually(() => expect(chosen()).toBe('1'));
  await refreshAndWait(Signal.done, { refresh: true, confirmedAt: before });
  expect([chosen(), sent.length]).toEqual(['1', 2]);
  await refreshAndWait(Signal.done, { refresh: true });
  await eventually(() => expect(chosen()).toBe('0'));
});

test('guests from whom the server keeps the reviews get to sign-in', async () => {
  answer = new RemoteException('unAuthenticated', { httpStatus: 401 });
  navigate('/AllRatingReviewPagePath', {});
  await eventually(() => {
    const signIn = [...document.querySelectorAll('button')].find(
      ({ textContent }) => textContent === S.label_connect_now,
    );
    signIn?.click();
    expect(pagesOnTop()).toEqual(['/VerifyPhoneNumberPage']);
  });
});

test.each<[RatingModel | undefined, object, boolean]>([
  [undefined, { pseudo: 'Awa', note: 1 }, true],
  [{ rating: 'OPTIONAL' }, { pseudo: 'Awa' }, false],
  [{ nickName: 'OPTIONAL' }, { pseudo: '+2250707070707', note: 4 }, false],
  [{ nickName: 'DISABLED', rating: 'DISABLED' }, {}, true],
  [{ comment: 'REQUIRED' }, { pseudo: 'Awa', note: '4' }, false],
])('with the model %j, the review %j can be saved: %s', (model, request, expected) => {
  expect(isComplete(draftOf(ratingBodyOf({ action: { body: { request } } })), model)).toBe(expected);
});

test.each([
  [{ pseudo: '07 07 07 07 07', text: 'Son < 3 et image > 4' }, '', 'Son < 3 et image > 4'],
  [{ pseudo: '+225 (07) 07-07', text: 'un &lt;vrai&gt; plus' }, '', 'un <vrai> plus'],
  [{ pseudo: 'Awa <3', text: 'un <vrai> plus' }, 'Awa <3', 'un <vrai> plus'],
])('the review %j is edited as it was typed', (request, pseudo, comment) => {
  expect(draftOf(ratingBodyOf({ action: { body: { request } } }))).toEqual({ pseudo, comment, note: 0 });
});

test('a review goes with what the server gave, and an empty answer is a failure', async () => {
  const body = { actionName: 'RATE', request: { entityId: '7' }, trackreview: { eventName: 'Rated' } };
  answer = null;
  const outcome = await addReview(
    { action: { path: '/reviews', body } },
    { pseudo: 'Awa', comment: '', note: 4 },
  );
  expect(outcome.isErr()).toBe(true);
  expect(sent).toEqual([{ ...body, request: { entityId: '7', pseudo: 'Awa', text: '', note: '4' } }]);
});

test('any answer of success ends a service; without a request nothing is sent, and that is a failure', async () => {
  answer = 'OK';
  const action = { path: '/end', body: { request: { id: 1 } } };
  expect((await submitReason(action, { keyword: 'PRICE' }, 'left over')).isOk()).toBe(true);
  expect((await submitReason(action, { reason: 'Other', isInput: true }, 'why')).isOk()).toBe(true);
  expect((await submitReason({ path: '/end' }, {}, '')).isErr()).toBe(true);
  expect(sent).toEqual([
    { request: { id: 1, reason: null, keyword: 'PRICE' } },
    { request: { id: 1, reason: 'Other', keyword: null, alternative: 'why' } },
  ]);
});
