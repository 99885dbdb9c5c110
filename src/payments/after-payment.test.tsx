// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { performPayment } from '@/api/actions';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { type Answer, http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { signalsSoFar, useRefresh, wasSentSince } from '@/navigation/refresh';
import { push } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import { eventually, expectOnTop, given, pages, startApp } from '@/testing/app-fixture';
import { confirmPayment } from './confirm-payment';
import { OrgConfirmPaymentEntity } from './confirm-record';
import { marksOfPayments } from './left-payment';
import { meaningOf } from './meaning';
import { payOnPage } from './payment';

const FAILED = '/SubscriptionFailedPage';
const WEB_PAGE = '/InAppWebViewPage';
const PIN_PAD = '/PinPadPagePath';

const send = vi.spyOn(http, 'send');
const waiting: ((answer: Outcome<Answer>) => void)[] = [];
const reply = async (answer: Outcome<Answer>) => {
  await eventually(() => expect(waiting).not.toHaveLength(0));
  waiting.shift()?.(answer);
};
const answer = (body: object): Outcome<Answer> => ok({ status: 200, body });
const failure = (...failure: ConstructorParameters<typeof RemoteException>) =>
  err<Answer, AppException>(new RemoteException(...failure));

const heard: string[] = [];
const opened: string[] = [];

/** A page with something to choose. */
const choosing = (name: string) => ({
  page: async () => ({
    default: () => {
      useRefresh(Signal.done, ({ refresh }) => heard.push(`${name} ${refresh ? 'anew' : 'in place'}`));
      useRefresh(Signal.home, () => heard.push(`${name} balance`));
      useEffect(() => void opened.push(name), []);
      return null;
    },
  }),
});

beforeEach(async () => {
  given.clear();
  localStorage.clear();
  waiting.length = 0;
  opened.length = 0;
  send.mockReset().mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  await startApp({
    '/Before': choosing('before'),
    '/Since': choosing('since'),
    ...pages(PIN_PAD, '/SubscriptionSuccessPage', '/TransactionStatusPagePath', FAILED, WEB_PAGE),
  });
  await eventually(() => expect(opened).toContain('before'));
  heard.length = 0;
});

// The customer has read how it ended.
afterEach(() =>
  vi.waitFor(() => {
    for (const { open, onPositive } of messenger.state.dialogs) if (open) onPositive?.();
    expect(marksOfPayments()).toEqual([]);
  }, 30_000),
);

const openAnother = async () => {
  push({ page: '/Since' });
  await eventually(() => expect(opened).toContain('since'));
};

const balances = ['before balance', 'since balance'];
const spent = [...balances, 'before anew', 'since in place'];
const to = (routeName: string, more: object = {}) => answer({ destinationModel: { routeName, ...more } });
const card = { paymentStatus: '/paid', body: { screenData: { title: 'Paid' } } };

test.each<[string, Outcome<Answer>, string[], boolean]>([
  ['a refusal in words', answer({ screenDataFailure: { title: 'Too little money' } }), balances, true],
  ['the page of every refusal', to(FAILED), balances, true],
  ['a block', answer({ subscriptionStatus: 'BLOCKED' }), balances, true],
  ['a refusal by its status', failure('serverDefined', { httpStatus: 400 }), [], true],
  ['a card’s page, which tells its end itself', to(WEB_PAGE, card), balances, false],
  ['a web page that can’t tell its end', to(WEB_PAGE), spent, false],
  ['a success', to('SubscriptionSuccessPage'), spent, false],
  ['an answer that means nothing', answer({}), spent, false],
  ['no answer', failure('timeout'), spent, true],
])(
  'what was chosen before a payment goes only where money may have moved; what was since, never: %s',
  async (_, ending, expected, isNotDone) => {
    const pin_pad = { isWallet: true, accessWallet: true, mode: 'WRITE' };
    const destinationModel = { access_mode: { accessTo: 'WALLET', enable: true }, pin_pad };
    confirmPayment(OrgConfirmPaymentEntity.parse({ destinationModel, action: { path: '/pay' } }));
    await expectOnTop(PIN_PAD);
    // A message has led there.
    await openAnother();
    given.get(PIN_PAD)?.onResult({ em: 'e' });
    const start = signalsSoFar();
    await reply(ending);
    await eventually(() => expect(heard).toEqual(expected));
    await eventually(() => expect(wasSentSince(start, Signal.notDone)).toBe(isNotDone));
    expect(heard).toEqual(expected);
  },
);

const refused = to(FAILED);

test.each<[string, Outcome<Answer>[], string[], boolean]>([
  ['all are refused in words', [refused, refused], balances, true],
  ['one is refused in words, and one by its status', [refused, failure('unAuthenticated')], balances, true],
  ['one has been paid', [refused, to('SubscriptionSuccessPage')], spent, false],
  ['nobody knows of one', [refused, failure('timeout')], spent, true],
])(
  'the same holds for several payments of one page, of which %s',
  async (_, endings, expected, isNotDone) => {
    const start = signalsSoFar();
    const ended = payOnPage({
      of: {},
      requests: () => endings.map(() => () => performPayment({ path: '/pay' })),
      mayBePaid: (answer) => meaningOf(answer) !== 'refused',
      tell: async (_, told) => void told(),
    });
    await openAnother();
    for (const ending of endings) await reply(ending);
    await ended;
    expect(heard).toEqual(expected);
    expect(wasSentSince(start, Signal.notDone)).toBe(isNotDone);
  },
);
