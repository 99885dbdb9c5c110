// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { signalsSoFar, wasSentSince } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { marksOfPayments } from '@/payments/left-payment';
import { isPaying } from '@/payments/payment';
import { eventually, expectOpen, startApp, tabs } from '@/testing/app-fixture';
import { AmountPageData, DataTransferMultipleBloc } from './data/data-transfer';
import { loadTransfer, readInterAccount } from './money/transfer';
import { MultipleTransferStatusBloc, transferredAmount } from './several/multiple-transfer';
import { SelectMultiContactBloc } from './several/select-multi-contact';

const send = vi.spyOn(http, 'send');
const answer = (body: unknown) => ok({ body }) as Awaited<ReturnType<typeof http.send>>;
const paths = () => send.mock.calls.map(([{ path }]) => path.replace('/public', ''));

beforeEach(() => {
  send.mockReset();
  localStorage.clear();
  applyConfiguration({ country: 'CI' });
});

const awa = { itemId: '221771234567', title: 'Awa' };
const receiver = { msisdn: '221771234567', name: 'Awa', country: null, currency: 'XOF' };
const several = { actionType: 'TRANSFER_MONEY_MULTIPLE' };
const list = [{ name: 'Awa', phone: '0708080808' }];

test.each([
  ['one currency', awa, ['XOF'], { receiver: {}, currency: '' }, { receiver, currency: 'FCFA' }],
  ['one currency, and no key for it', awa, ['XOF'], {}, { receiver: null }],
  ['a choice of currencies', awa, ['XOF', 'EUR'], { receiver: {} }, { receiver: {} }],
  [
    'several recipients',
    { entityType: 'TRANSFER_MULTIPLE', body: { receiversList: list } },
    ['XOF'],
    { ...several, receiver: {} },
    { ...several, receiversList: list },
  ],
])('the request of the recap, with %s', async (_, args, receiverCurrency, body, expected) => {
  send.mockResolvedValue(
    answer({ screenName: 'X', currency: ['FCFA'], receiverCurrency, destinationModel: { body } }),
  );
  expect((await loadTransfer(args))._unsafeUnwrap().body).toEqual(expected);
});

test('between own wallets the next step comes laid flat', () => {
  const transfer = readInterAccount({
    min: '1.5',
    body: { routeName: '/Next', senderWalletId: '' },
  })._unsafeUnwrap();
  expect(transfer.body).toEqual({ senderWalletId: '' });
  expect(transfer.page).toMatchObject({ min: 1.5, destinationModel: { routeName: '/Next' } });
  expect(readInterAccount({ body: 'text' }).isErr()).toBe(true);
});

test('five recipients at most, each once however fast or however written', async () => {
  send.mockResolvedValue(answer({ type: 'BM' }));
  const choice = new SelectMultiContactBloc();
  await Promise.all([choice.propose('0708080801', ''), choice.propose('0708080801', '')]);
  for (const number of ['2250708080801', '+225 07 08 08 08 01', '12', '221771234567'])
    await choice.propose(number, '');
  expect(send.mock.calls.map(([{ body }]) => body)).toEqual([
    { receiverMsisdn: '2250708080801' },
    { receiverMsisdn: '221771234567' },
  ]);
  for (const last of '2345') await choice.propose(`070808080${last}`, '');
  expect(choice.state.receivers).toHaveLength(5);
  expect(choice.state.refusal).toBe(S.label_max_receivers_error(5));
});

describe('a transfer to several people', () => {
  const entry = (path: string, value = '1 000') => ({
    action: { path },
    amount: { value },
    fees: { value: '0.1' },
  });
  const success = answer({ subscriptionStatus: 'SUCCESS', screenData: {} });

  test('tells each ending, sends equal entries once, and counts only what has surely left', async () => {
    const endings: Record<string, Awaited<ReturnType<typeof http.send>>> = {
      '/blocked': answer({ subscriptionStatus: 'BLOCKED', screenData: {} }),
      '/refused': answer({ screenDataFailure: { description: 'Too little' } }),
      '/empty': answer({}),
      '/bare': answer({ subscriptionStatus: 'SUCCESS' }),
      '/late': err(new RemoteException('timeout')),
      '/page': answer({ destinationModel: { routeName: 'SubscriptionSuccessPage' }, screenData: {} }),
      '/web': answer({ destinationModel: { routeName: 'InAppWebViewPage' }, screenData: {} }),
      '/words': answer({ screenData: { title: 'Too little', description: 'Top up.' } }),
      '/title': answer({ screenDataFailure: { title: 'Too little' } }),
    };
    const actionsList = [
      entry('/a'),
      entry('/a'),
      entry('/b', '12,500.1'),
      ...Object.keys(endings).map((path) => entry(path)),
    ];
    send.mockResolvedValueOnce(answer({ actionsList }));
    send.mockImplementation(async ({ path }) => endings[path.replace('/public', '')] ?? success);
    const job = new MultipleTransferStatusBloc({}, () => true);
    await job.start();
    const { transfers } = job.state;
    expect(transfers.map(({ status }) => status)).toEqual([
      'SUCCESS',
      'SUCCESS',
      'FAILED',
      'FAILED',
      'UNKNOWN',
      'SUCCESS',
      'UNKNOWN',
      'SUCCESS',
      'UNKNOWN',
      'UNKNOWN',
      'FAILED',
    ]);
    expect(transfers[3]?.reason).toBe('Too little');
    expect(transfers[9]?.reason).toBe('Too little\nTop up.');
    expect(transfers[10]?.reason).toBe('Too little');
    expect(transferredAmount(transfers)).toBe(15_500.1);
    expect(transferredAmount([...transfers, { status: 'SUCCESS' }])).toBeUndefined();
  });

  test('tells whoever has left how each ended', async () => {
    const to = (title: string) => ({ ...entry(`/${title}`), title });
    send.mockResolvedValueOnce(answer({ actionsList: [to('Awa'), to('Koffi'), to('Issa')] }));
    send.mockImplementation(async ({ path }) => {
      if (path.endsWith('Issa')) return answer({ screenData: { title: 'Too little' } });
      return path.endsWith('Awa') ? success : err(new RemoteException('timeout'));
    });
    await new MultipleTransferStatusBloc({}, () => false).start();
    await vi.waitFor(() => expect(messenger.state.dialogs).toHaveLength(1));
    const [dialog] = messenger.state.dialogs;
    expect(dialog).toMatchObject({
      title: S.label_transfers_completed(1, 3),
      description: `Awa – Success\nKoffi – Unconfirmed\nIssa – Unconfirmed\nToo little\n${S.label_some_transfers_unknown}`,
      positiveButtonText: '',
    });
    expect(marksOfPayments()).toHaveLength(3);
    dialog?.onNegative?.();
    await vi.waitFor(() => expect(marksOfPayments()).toEqual([]));
  });

  test('where all were refused, leads back to the wallet from any tab', async () => {
    await startApp(tabs('/DashboardPage', '/HomePage', '/MyWalletPage'));
    send.mockResolvedValueOnce(answer({ actionsList: [entry('/a')] }));
    send.mockResolvedValue(answer({ subscriptionStatus: 'BLOCKED', screenData: {} }));
    const start = signalsSoFar();
    void new MultipleTransferStatusBloc({}, () => true).start();
    await eventually(() => {
      const buttons = [...document.querySelectorAll('button')];
      const back = buttons.find(({ textContent }) => textContent === S.label_back_to_brivon_money);
      expect(back).toBeDefined();
      back?.click();
    });
    await expectOpen(['/DashboardPage', '/MyWalletPage']);
    expect(wasSentSince(start, Signal.done)).toBe(false);
  });

  test('pays one opening once, and not at all for whoever has left before the list came', async () => {
    send.mockImplementation(async ({ path }) =>
      path === '/screens/data' ? answer({ actionsList: [entry('/a')] }) : success,
    );
    const list = new Promise<ReturnType<typeof answer>>(() => {});
    send.mockReturnValueOnce(list);
    const opening = {};
    const left = new MultipleTransferStatusBloc(opening, () => true);
    const loading = left.start();
    const whileLoading = isPaying();
    left.close();
    await loading;
    expect([whileLoading, isPaying()]).toEqual([true, false]);
    await left.start();
    expect(paths()).toEqual(['/screens/data']);
    expect(messenger.state.snackbar?.message).toBe(S.title_operation_not_done);

    const job = new MultipleTransferStatusBloc(opening, () => true);
    await Promise.all([job.start(), job.start()]);
    await job.start();
    await new MultipleTransferStatusBloc(opening, () => true).start();
    expect(paths().filter((path) => path === '/a')).toHaveLength(1);
  });

  test('tells whoever is on another page by then that no transfer could leave', async () => {
    const serverError = { message: 'Too late' };
    send.mockResolvedValue(err(new RemoteException('serverDefined', { httpStatus: 400, serverError })));
    await new MultipleTransferStatusBloc({}, () => false).start();
    await vi.waitFor(() => expect(messenger.state.dialogs.at(-1)?.description).toBe('Too late'));
    messenger.state.dialogs.at(-1)?.onPositive?.();
  });

  const to = (title: string) => ({ ...entry(`/${title}`), title });
  const question = {
    showConfirmDialog: true,
    screenData: { title: 'Again?', description: 'Just paid' },
    dialogConfirmAction: { path: '/second', body: { identicalTransactionRequest: { id: '7' } } },
  };
  const asked = () => messenger.state.dialogs.filter(({ open, title }) => open && title === 'Again?');

  test('asks nobody about a second payment whose payer has signed out', async () => {
    await remember({ msisdn: '2250707070707', token: 'awa' });
    send.mockImplementation(async ({ path }) =>
      answer(path === '/screens/data' ? { actionsList: [to('Awa'), to('Koffi')] } : question),
    );
    const over = new MultipleTransferStatusBloc({}, () => false).start();
    await vi.waitFor(() => expect(asked()).toHaveLength(1));
    await remember({ msisdn: undefined, token: undefined });
    messenger.clear();
    await over;
    expect(asked()).toEqual([]);
    await vi.waitFor(() => expect(messenger.state.dialogs.at(-1)?.title).toBe(S.label_failed_money_transfer));
    messenger.state.dialogs.at(-1)?.onPositive?.();
  });

  test('asks whether somebody is to be paid a second time, one after the other', async () => {
    const answered: unknown[] = [];
    send.mockImplementation(async ({ path, body }) => {
      if (path === '/screens/data') return answer({ actionsList: [to('Awa'), to('Koffi')] });
      if (!path.endsWith('/second')) return answer(question);
      answered.push(body);
      return success;
    });
    const job = new MultipleTransferStatusBloc({}, () => true);
    const over = job.start();
    for (const [name, press] of [
      ['Awa', 'onPositive'],
      ['Koffi', 'onNegative'],
    ] as const) {
      await vi.waitFor(() => expect(asked()).toMatchObject([{ description: `${name}\nJust paid` }]));
      asked()[0]?.[press]?.();
    }
    await over;
    expect(job.state.transfers).toMatchObject([
      { status: 'SUCCESS' },
      { status: 'FAILED', reason: 'Just paid' },
    ]);
    expect(answered).toMatchObject(
      ['CONFIRM_TRANSACTION', 'REJECT_TRANSACTION'].map((action) => ({
        identicalTransactionRequest: { id: '7', action },
      })),
    );
  });
});

test.each([
  [
    { max: 3.7, range: { min: '99.9', max: '5000' } },
    { max: 3, range: { min: 99.9, max: 5000 } },
  ],
  [{ range: { max: '10' } }, { max: 1, range: { min: 0, max: 10 } }],
  [{ range: { min: '1' } }, undefined],
  [{ range: { min: 1, max: '10' } }, { max: 1, range: { min: 1, max: 10 } }],
  [{ range: { max: 'all' } }, undefined],
])('the limits of a data transfer: %j', (wire, limits) => {
  expect(AmountPageData.safeParse(wire).data).toEqual(limits);
});

test('a data transfer without a choice of balance asks with the body that it was given', async () => {
  send.mockResolvedValue(answer({}));
  const flow = new DataTransferMultipleBloc({ body: { entityType: 'CREDIT' } });
  await flow.getAmountPageData();
  expect(send.mock.lastCall?.[0].body).toEqual({ entityType: 'CREDIT' });
  expect(flow.recap(undefined).body).toMatchObject({ filterValue: '', itemId: '', screenName: '' });
});
