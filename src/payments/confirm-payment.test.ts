// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { performPayment } from '@/api/actions';
import { remember } from '@/api/session';
import { track } from '@/core/analytics';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { type Answer, http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { goBack, pagesOnTop, popToRoot, push } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';
import { eventually, expectOnTop, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { confirmPayment } from './confirm-payment';
import { OrgConfirmPaymentEntity } from './confirm-record';
import { leftPayment, marksOfPayments, paymentSent } from './left-payment';
import { pay, payOnPage } from './payment';
import { painted, tellEnding, tellUnknown } from './show-result';

vi.mock('@/core/analytics', { spy: true });

const PIN_PAD = '/PinPadPagePath';
const CODE_PAGE = '/VerifySecretCodePagePath';
const SUCCESS = '/SubscriptionSuccessPage';
const FAILED = '/SubscriptionFailedPage';
const WALLET = '/MyWalletPage';
const RECAP = '/RecapSubscriptionPage';

const send = vi.spyOn(http, 'send');
const answer = (body: object): Outcome<Answer> => ok({ status: 200, body });
const success = answer({ destinationModel: { routeName: 'SubscriptionSuccessPage' } });

/** The requests wait until the test answers them, in their order. */
const waiting: ((answer: Outcome<Answer>) => void)[] = [];
const posted = () => send.mock.calls.map(([{ path, body }]) => [path, body]);
const reply = async (reply: Outcome<Answer>) => {
  await eventually(() => expect(waiting).not.toHaveLength(0));
  waiting.shift()?.(reply);
};

const open = { access_mode: { accessTo: 'WALLET', enable: true } };
const step = (more: object = {}, destinationModel: object = open) =>
  OrgConfirmPaymentEntity.parse({
    destinationModel,
    action: { path: '&#x2F;pay', body: { amount: '500' } },
    ...more,
  });

const dialog = async (title: string) => {
  await eventually(() => expect(messenger.state.dialogs.find(({ open }) => open)?.title).toBe(title));
  const shown = messenger.state.dialogs.at(-1);
  // As when it is drawn.
  void shown?.takesTapsAfter?.();
  return shown;
};
const isIdle = () => eventually(() => expect(messenger.state.loadings).toEqual([]));
const isMarked = () => marksOfPayments().length > 0;
const isTold = () => vi.waitFor(() => expect(isMarked()).toBe(false), { timeout: 30_000 });

afterEach(isTold);

beforeEach(async () => {
  given.clear();
  localStorage.clear();
  waiting.length = 0;
  send.mockReset().mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  await startApp({
    ...tabs('/DashboardPage', '/HomePage', WALLET),
    ...pages(
      PIN_PAD,
      CODE_PAGE,
      SUCCESS,
      '/TcmppPaymentSuccessPagePath',
      '/TransactionStatusPagePath',
      '/WalletPayPath',
      '/SosPagePath',
      RECAP,
    ),
    [FAILED]: { page: () => Promise.reject(new Error('no network')) },
  });
  await expectOnTop('/DashboardPage', '/HomePage');
});

test('any number of taps pay once, until the answer has been followed', async () => {
  const recap = step();
  confirmPayment(recap);
  confirmPayment(recap);
  await reply(success);
  // The next tap comes as fast as the answer.
  confirmPayment(recap);
  await expectOnTop(SUCCESS);
  expect(posted()).toEqual([['/public/pay', { amount: '500' }]]);

  await isTold();
  confirmPayment(step());
  await reply(success);
  await isIdle();
  expect(send).toHaveBeenCalledTimes(2);
});

test('whoever has sent the wait away and taps again sees it again; another payment has to wait', async () => {
  const recap = step();
  confirmPayment(recap);
  messenger.state.loadings[0]?.close();
  expect(messenger.state.loadings).toEqual([]);
  confirmPayment(recap);
  expect(messenger.state.loadings).toHaveLength(1);
  confirmPayment(step());
  await reply(success);
  await isIdle();
  expect(send).toHaveBeenCalledTimes(1);
  const told = messenger.state.dialogs.filter(({ open }) => open);
  expect(told.map(({ description }) => description)).toEqual([S.error_other_payment]);
  told[0]?.onPositive?.();
});

test('a code pays once, and takes the place of what the action says of it', async () => {
  const action = { path: '/pay', body: { amount: '500', secret: '' } };
  const pin_pad = { isWallet: true, accessWallet: true, mode: 'WRITE' };
  confirmPayment(step({ action }, { ...open, pin_pad }), { always: { addMerchantToFavorite: false } });
  await expectOnTop(PIN_PAD);
  expect(send).not.toHaveBeenCalled();
  given.get(PIN_PAD)?.onResult({ em: 'e', secret: '0a37' });
  await reply(success);
  await isIdle();
  given.get(PIN_PAD)?.onResult({ em: 'e', secret: '0a37' });
  expect(posted()).toEqual([
    ['/public/pay', { amount: '500', em: 'e', secret: '0a37', addMerchantToFavorite: false }],
  ]);
});

test('the page that asks for the code and pays is told what else was chosen', async () => {
  const always = { addMerchantToFavorite: true };
  confirmPayment(step({}, { ...open, otpValidation: 'true' }), { always });
  await expectOnTop(CODE_PAGE);
  expect(given.get(CODE_PAGE)?.data).toMatchObject({ action: { body: { amount: '500' } }, always });
});

test('no second code is asked for while the payment that the first one paid still waits', async () => {
  const recap = step({}, { ...open, pin_pad: { isWallet: true, accessWallet: true, mode: 'WRITE' } });
  confirmPayment(recap);
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.close();
  given.get(PIN_PAD)?.onResult({ em: 'e', secret: '0a37' });
  messenger.state.loadings[0]?.close();
  confirmPayment(recap);
  const whileWaiting = { pages: pagesOnTop(), waits: messenger.state.loadings.length };
  await reply(success);
  await isIdle();
  expect(whileWaiting).toEqual({ pages: ['/DashboardPage', '/HomePage'], waits: 1 });
});

const refused = { screenDataFailure: { title: 'Refused' } };
const reasonBeside = { screenData: { title: 'Refused' }, screenDataFailure: { properties: {} } };

test.each([
  ['the app has no such page', 'NewerPage', { screenData: { title: 'Paid' } }, 'Paid'],
  ['the page can’t be loaded', FAILED, { screenData: { title: 'Refused' } }, 'Refused'],
  ['the words of a refusal stand apart', FAILED, { screenData: { title: 'Paid' }, ...refused }, 'Refused'],
  ['there is none, and only words of a refusal', undefined, refused, 'Refused'],
  ['there are no words for it either', 'NewerPage', {}, 'No answer yet'],
  ['a refusal has room but no words', undefined, { screenDataFailure: { properties: {} } }, 'No answer yet'],
  ['the words of a refusal stand with all others', FAILED, reasonBeside, 'Refused'],
])('a dialog tells how the payment has ended where %s', async (_, routeName, words, title) => {
  confirmPayment(step());
  await reply(answer({ destinationModel: { routeName }, ...words }));
  const told = await dialog(title);
  told?.onPositive?.();
});

test('a yes that leads nowhere has the page of every success: nothing waits below a dialog to pay again', async () => {
  confirmPayment(step());
  const transactionStatusDataBottomSheet = { title: 'Paid', price: null };
  const screenData = { title: 'Thanks', price: { value: '500' } };
  await reply(answer({ subscriptionStatus: 'SUCCESS', screenData, transactionStatusDataBottomSheet }));
  await expectOnTop(SUCCESS);
  expect(given.get(SUCCESS)?.data).toMatchObject({ screenData: { title: 'Paid', price: { value: '500' } } });
});

test('a yes stays a yes, however odd a value beside it is', async () => {
  confirmPayment(step());
  const screenData = { title: 'Paid', price: { value: {} } };
  await reply(answer({ destinationModel: { routeName: SUCCESS, itemId: 77 }, screenData }));
  await expectOnTop(SUCCESS);
  expect(given.get(SUCCESS)?.data).toMatchObject({ screenData: { title: 'Paid' } });
});

const second = {
  path: '/pay/second',
  body: { identicalTransactionRequest: { id: '7', secret: 'used', position: 'used' } },
};
const question = (more: object) =>
  answer({ showConfirmDialog: true, screenData: { title: 'Again?' }, ...more });

test.each([
  ['onPositive', 'CONFIRM_TRANSACTION'],
  ['onNegative', 'REJECT_TRANSACTION'],
  ['onDismiss', 'REJECT_TRANSACTION'],
] as const)(
  'the question about a second payment closes before its answer goes out: %s',
  async (press, action) => {
    const body = { amount: '500', secret_identical: '0a37' };
    confirmPayment(step({ action: { path: '/pay', body } }), { always: { addMerchantToFavorite: true } });
    await reply(question({ dialogConfirmAction: second }));
    const asked = await dialog('Again?');
    send.mockClear();
    asked?.[press]?.();
    asked?.[press]?.();
    await vi.waitFor(() => expect(send).toHaveBeenCalled());
    expect(isMarked()).toBe(action === 'CONFIRM_TRANSACTION');
    expect(messenger.state.dialogs.some(({ open }) => open)).toBe(false);
    const identicalTransactionRequest = { id: '7', secret: '0a37', position: '0a37', action };
    expect(posted()).toEqual([
      ['/public/pay/second', { identicalTransactionRequest, addMerchantToFavorite: true }],
    ]);
    await reply(action === 'CONFIRM_TRANSACTION' ? success : lost);
    await isIdle();
    expect(pagesOnTop()).toEqual(
      action === 'CONFIRM_TRANSACTION' ? [SUCCESS] : ['/DashboardPage', '/HomePage'],
    );
    expect(messenger.state.dialogs.some(({ open }) => open)).toBe(false);
  },
);

test('where no second payment is possible the customer can only leave it', async () => {
  const onTwinRefused = vi.fn();
  confirmPayment(step(), { onTwinRefused });
  await reply(question({}));
  const asked = await dialog('Again?');
  expect(asked?.positiveButtonText).toBeUndefined();
  asked?.onNegative?.();
  await vi.waitFor(() => expect(onTwinRefused).toHaveBeenCalled());
  expect(send).toHaveBeenCalledTimes(1);
});

const failure = (...failure: ConstructorParameters<typeof RemoteException>) =>
  err<Answer, AppException>(new RemoteException(...failure));
const lost = failure('timeout', { httpStatus: -1, serverError: { code: 500 } });

test.each([
  ['no answer', lost],
  [
    'an answer lost between the servers',
    failure('serverDefined', { httpStatus: 502, serverError: { businessCode: 'BR_200_502' } }),
  ],
  [
    'a message from a server in front of the operator’s',
    failure('serverDefined', { httpStatus: 503, serverError: { message: 'Internal server error' } }),
  ],
  ['a server that broke down', failure('serverDefined', { httpStatus: 500, serverError: { code: 500 } })],
  [
    'a breakdown with a name',
    failure('serverDefined', { httpStatus: 503, serverError: { businessCode: 'UPSTREAM_TIMEOUT' } }),
  ],
  ['a server that was too slow', failure('serverDefined', { httpStatus: 408 })],
  ['a question that can’t be read', answer({ subscriptionStatus: 'SUCCESS', showConfirmDialog: {} })],
  ['an answer that says nothing', answer({})],
  ['an answer to a session that has ended', failure('cancellation')],
])('%s is never told as a failure: the history knows', async (_, unknown) => {
  confirmPayment(step());
  await reply(unknown);
  const told = await dialog('No answer yet');
  told?.onPositive?.();
  await expectOnTop('/DashboardPage', WALLET);
  expect(send).toHaveBeenCalledTimes(1);
});

test('who signs out during the wait hears of the payment when they are back, and nobody else does', async () => {
  const signIn = (msisdn: string) => remember({ msisdn, token: `token of ${msisdn}` });
  await signIn('2250707070707');
  confirmPayment(step());
  await eventually(() => expect(waiting).toHaveLength(1));
  await remember({ msisdn: undefined, token: undefined });
  await signIn('2250708080808');
  await reply(failure('cancellation'));
  await isIdle();
  expect(messenger.state.dialogs.filter(({ open }) => open)).toEqual([]);
  expect(await leftPayment()).toBeUndefined();
  await signIn('2250707070707');
  const told = await leftPayment();
  told?.();
  expect(isMarked()).toBe(false);
  await remember({ msisdn: undefined, token: undefined });
});

test.each([
  ['at once', ''],
  ['when its payer is back, where somebody else has signed in', '2250708080808'],
])('a refusal that comes with the end of the session is told %s', async (_, next) => {
  const signIn = (msisdn: string) => remember({ msisdn, token: msisdn && `token of ${msisdn}` });
  await signIn('2250707070707');
  confirmPayment(step());
  await eventually(() => expect(waiting).toHaveLength(1));
  await signIn(next);
  await reply(failure('unAuthenticated', { httpStatus: 401 }));
  await isIdle();
  expect(isMarked()).toBe(false);
  if (next) {
    await vi.waitFor(() => expect(messenger.state.dialogs.filter(({ open }) => open)).toEqual([]));
    await signIn('2250707070707');
  }
  const told = await dialog('Transaction not completed');
  expect(told?.description).toBe(S.error_session_ended);
  told?.onPositive?.();
  await signIn('');
});

test('nobody pays what was confirmed by whoever held the phone before them, who hear of it when they are back', async () => {
  const signIn = (msisdn: string) => remember({ msisdn, token: `token of ${msisdn}` });
  await signIn('2250707070707');
  const prepare = () => signIn('2250708080808').then(() => ok({}));
  await pay({ of: {}, path: '/pay', prepare });
  expect(send).not.toHaveBeenCalled();
  expect(messenger.state.dialogs.filter(({ open }) => open)).toEqual([]);
  await signIn('2250707070707');
  (await dialog('Transaction not completed'))?.onPositive?.();
  await remember({ msisdn: undefined, token: undefined });
});

test.each([
  [[RECAP], ['2250707070707']],
  [['/WalletPayPath', RECAP], []],
  [['/SosPagePath', RECAP], ['2250707070707']],
])('what was confirmed on %j may stand in the histories of the lines %j', async (open, lines) => {
  await remember({ msisdn: '2250707070707' });
  for (const page of open) push({ page });
  await expectOnTop(RECAP);
  expect(paymentSent()()).toEqual(lines);
  await remember({ msisdn: undefined });
});

test('whoever has left a payment is led to its own lines, whatever was paid on this phone since', async () => {
  localStorage.setItem('payment 1', '2250707070707 2250707070707 2250747474747');
  localStorage.setItem('payment 2', '2250708080808 2250708080808');
  // As earlier versions wrote it.
  localStorage.setItem('payment 3', '2250707070707');
  await remember({ msisdn: '2250707070707' });
  const told = await leftPayment();
  expect(told?.()).toEqual(['2250707070707', '2250747474747']);
  expect(marksOfPayments()).toEqual(['payment 2']);
  localStorage.clear();
  await remember({ msisdn: undefined });
});

test('a refusal says why and lets the customer try again', async () => {
  const recap = step();
  confirmPayment(recap);
  await reply(failure('serverDefined', { httpStatus: 400, serverError: { message: 'Too little money' } }));
  const told = await dialog('Transaction not completed');
  expect(told?.description).toBe('Too little money');
  told?.onPositive?.();
  await vi.waitFor(() => {
    confirmPayment(recap);
    expect(send).toHaveBeenCalledTimes(2);
  });
  await reply(success);
  await isIdle();
});

test('nothing is sent from a phone without a network', async () => {
  const offline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  confirmPayment(step());
  const told = await dialog('Transaction not completed');
  offline.mockRestore();
  expect(send).not.toHaveBeenCalled();
  told?.onPositive?.();
});

test.each([
  ['the app pays there', { goToDestination: true }],
  ['there is nothing to post here', { action: undefined }],
])('the next page is opened with the code, where %s', async (_, more) => {
  const pin_pad = { isWallet: true, accessWallet: true, mode: 'WRITE' };
  const next = { routeName: 'WalletPayPath', body: { id: '1', secret: '' }, track: { eventName: 'Agreed' } };
  const toldSoFar = () => vi.mocked(track).mock.calls.filter(([name]) => name === 'Agreed').length;
  const before = toldSoFar();
  confirmPayment(step(more, { ...open, pin_pad, ...next }), { countsCode: true });
  expect(toldSoFar() - before).toBe(1);
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.onResult({ em: 'e', secret: '0a37' });
  await expectOnTop('/WalletPayPath');
  expect(given.get('/WalletPayPath')?.data).toMatchObject({ body: { id: '1', em: 'e', secret: '0a37' } });
  expect(toldSoFar() - before).toBe(2);
  expect(send).not.toHaveBeenCalled();
});

const paid = answer({ destinationModel: { routeName: SUCCESS }, screenData: { title: 'Paid' } });

test('the result page is loaded before the payment leaves', async () => {
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const page = vi.fn(() => arrived.then(() => ({ default: () => null })));
  registerRoutes({ [SUCCESS]: { ...pages(SUCCESS)[SUCCESS], page } } as object);
  confirmPayment(step());
  await eventually(() => expect(page).toHaveBeenCalled());
  expect(send).not.toHaveBeenCalled();
  arrive();
  await reply(paid);
  await isIdle();
});

/** Pays in an app that draws nothing until `draw` is called, as in the background. */
async function payUnseen(ending = paid, page = SUCCESS) {
  const frames: FrameRequestCallback[] = [];
  const held = vi.spyOn(window, 'requestAnimationFrame').mockImplementation((frame) => frames.push(frame));
  confirmPayment(step());
  await reply(ending);
  await expectOnTop(page);
  await eventually(() => expect(frames).not.toHaveLength(0));
  return () => {
    held.mockRestore();
    for (const frame of frames) frame(0);
  };
}

const frames = async () => {
  for (const _ of [1, 2, 3]) await painted();
};

/** Draws the result, lets something happen after some time, and then lets the customer read. */
async function drawAndWait(draw: () => void, time: number, happen: () => unknown) {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  draw();
  await frames();
  await vi.advanceTimersByTimeAsync(time);
  await frames();
  const happened = happen();
  for (const _ of [1, 2, 3]) {
    await vi.advanceTimersByTimeAsync(2_000);
    await frames();
  }
  vi.useRealTimers();
  await happened;
}

/** A result's own, at its foot. */
function pressButton(): void {
  const bar = document.body.appendChild(document.createElement('div'));
  bar.dataset.bottomBar = '';
  bar.appendChild(document.createElement('button')).click();
  bar.remove();
  popToRoot();
}

test('a payment stays marked until its result could be read', async () => {
  const draw = await payUnseen();
  const marks = [isMarked()];
  await drawAndWait(draw, 900, () => marks.push(isMarked()));
  expect([...marks, isMarked()]).toEqual([true, true, false]);
});

test('a result that comes on screen late leaves the next payment marked', async () => {
  const draw = await payUnseen();
  confirmPayment(step());
  await eventually(() => expect(waiting).toHaveLength(1));
  await drawAndWait(draw, 0, () => {});
  expect(isMarked()).toBe(true);
  await reply(paid);
});

test('a result that Back closes before it is drawn is told in a dialog, which the next Back doesn’t take', async () => {
  const draw = await payUnseen();
  const now = vi.spyOn(performance, 'now').mockReturnValue(performance.now());
  goBack();
  draw();
  (await dialog('Paid'))?.onDismiss();
  const again = await dialog('Paid');
  now.mockRestore();
  expect(isMarked()).toBe(true);
  again?.onPositive?.();
});

test('a dialog that comes while the app is away isn’t taken by Back as soon as the customer returns', async () => {
  const frames: FrameRequestCallback[] = [];
  const held = vi.spyOn(window, 'requestAnimationFrame').mockImplementation((frame) => frames.push(frame));
  confirmPayment(step());
  await reply(lost);
  const told = await dialog('No answer yet');
  const now = vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000);
  held.mockRestore();
  for (const frame of frames) frame(0);
  told?.onDismiss();
  const again = await dialog('No answer yet');
  now.mockRestore();
  expect(isMarked()).toBe(true);
  again?.onNegative?.();
});

test('two endings that come at once are told one after the other', async () => {
  for (const title of ['First', 'Second']) void tellEnding({ title });
  for (const title of ['First', 'Second']) {
    const told = await dialog(title);
    expect(messenger.state.dialogs.filter(({ open }) => open)).toHaveLength(1);
    told?.onPositive?.();
  }
});

test('a dialog that can’t be loaded doesn’t count as read, and is tried again after a while', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'performance'] });
  const isOpen = () => messenger.state.dialogs.some(({ open }) => open);
  const told = vi.fn();
  void tellUnknown(told);
  await vi.advanceTimersByTimeAsync(20_000);
  messenger.state.dialogs.at(-1)?.onDismiss();
  await vi.advanceTimersByTimeAsync(4_000);
  const tries = [isOpen()];
  await vi.advanceTimersByTimeAsync(2_000);
  expect([...tries, isOpen()]).toEqual([false, true]);
  expect(told).not.toHaveBeenCalled();
  vi.useRealTimers();
  messenger.state.dialogs.at(-1)?.onNegative?.();
});

test.each([
  ['Back', 0, goBack, { notes: ['Paid'] }],
  ['a tap that was meant for the keypad', 0, pressButton, { notes: ['Paid'] }],
  ['a page that opens over it', 0, () => push({ page: '/WalletPayPath' }), { notes: ['Paid'] }],
  ['a tap that was meant for the wait', 400, pressButton, { notes: ['Paid'] }],
  ['its own button, once seen,', 700, pressButton, {}],
  ['nobody', 0, () => {}, {}],
])('a result that %s takes away before it could be read is told again', async (_, time, takeAway, told) => {
  await remember({ token: 'awa' });
  const notes = vi.spyOn(messenger, 'showSnackbar');
  const draw = await payUnseen();
  await drawAndWait(draw, time, takeAway);
  expect({
    notes: notes.mock.calls.map(([{ message }]) => message),
    dialogs: messenger.state.dialogs.filter(({ open }) => open).map(({ title }) => title),
  }).toEqual({ notes: [], dialogs: [], ...told });
  notes.mockRestore();
  messenger.state.dialogs.at(-1)?.onPositive?.();
  await remember({ token: undefined });
});

test('a result that the end of the session takes away is told again to its payer alone', async () => {
  const signIn = (msisdn: string) => remember({ msisdn, token: `token of ${msisdn}` });
  const shown = () => messenger.state.dialogs.filter(({ open }) => open).map(({ title }) => title);
  await signIn('2250707070707');
  const draw = await payUnseen();
  await drawAndWait(draw, 3_000, () => remember({ msisdn: undefined, token: undefined }));
  const seen = [...shown()];
  await signIn('2250708080808');
  seen.push(...shown());
  await signIn('2250707070707');
  const told = await dialog('Paid');
  expect(seen).toEqual([]);
  told?.onPositive?.();
  await remember({ msisdn: undefined, token: undefined });
});

test('a question about a payment closes with the session, and counts as unread', async () => {
  await remember({ token: 'awa' });
  const told = vi.fn();
  const ended = tellUnknown(told);
  await dialog(S.title_payment_unknown);
  await remember({ token: undefined });
  messenger.clear();
  await ended;
  expect(messenger.state.dialogs.some(({ open }) => open)).toBe(false);
  expect(told).not.toHaveBeenCalled();
});

test('that nobody knows how a payment has ended is told again, also to whoever has pressed on', async () => {
  const page = '/TransactionStatusPagePath';
  const draw = await payUnseen(answer({ destinationModel: { routeName: page } }), page);
  await drawAndWait(draw, 700, pressButton);
  const told = await dialog(S.title_payment_unknown);
  expect(isMarked()).toBe(true);
  told?.onNegative?.();
});

test('a payment for a mini-program that went well is no unknown one, also where the answer has no words', async () => {
  const page = '/TcmppPaymentSuccessPagePath';
  const draw = await payUnseen(answer({ destinationModel: { routeName: page } }), page);
  await drawAndWait(draw, 700, pressButton);
  expect(messenger.state.dialogs.filter(({ open }) => open)).toEqual([]);
});

test('several payments that were refused as the session had ended are told all the same', async () => {
  await remember({ msisdn: '2250707070707', token: 'awa' });
  const tell = vi.fn(async () => {});
  const requests = ['/a', '/b'].map((path) => () => performPayment({ path }));
  const ended = payOnPage({ of: {}, requests: () => requests, tell });
  await eventually(() => expect(waiting).toHaveLength(2));
  await remember({ msisdn: undefined, token: undefined });
  for (const _ of requests) await reply(failure('unAuthenticated', { httpStatus: 401 }));
  expect(await ended).toHaveLength(2);
  expect(tell).toHaveBeenCalledOnce();
  expect(isMarked()).toBe(false);
});

test('several payments of one page end each in its own way, once, and are told together', async () => {
  const onEnded = vi.fn();
  const tell = vi.fn(async () => {});
  const requests = ['/a', '/b', '/c'].map((path) => () => performPayment({ path }));
  const payments = { of: {}, requests: () => requests, onEnded, tell };
  const ended = payOnPage(payments);
  void payOnPage(payments);
  await reply(success);
  await reply(failure('serverDefined', { httpStatus: 500, serverError: { businessCode: 'DATABASE_DOWN' } }));
  await reply(failure('serverDefined', { httpStatus: 503, serverError: { businessCode: 'BR_120_400' } }));
  await ended;
  await payOnPage(payments);
  expect(onEnded.mock.calls.map(([{ status }, index]) => [index, status])).toEqual([
    [0, 'answered'],
    [1, 'unknown'],
    [2, 'refused'],
  ]);
  expect(send).toHaveBeenCalledTimes(3);
  expect(tell).toHaveBeenCalledOnce();
  expect(isMarked()).toBe(true);
  const [, told] = tell.mock.lastCall as unknown as [unknown, () => void];
  told();
});
