import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { contacts } from '@/app-state/contacts';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { TransactionHistory } from './transaction-history';

const send = vi.spyOn(http, 'send');
beforeEach(() => void send.mockReset());

const rows = (count: number, destinationModel?: object) => {
  const grouppedSubItems = Array.from({ length: count }, () => ({ label: { text: 'Top-up' } }));
  return ok({ status: 200, body: { organisms: { org1: { grouppedSubItems, destinationModel } } } });
};

test('each page is asked for once, a lost one again, and none after the last', async () => {
  const lost = err(new RemoteException('timeout'));
  send.mockResolvedValue(rows(1));
  send.mockResolvedValueOnce(rows(20)).mockResolvedValueOnce(lost);
  const { transactions: history } = new TransactionHistory({
    requestHistoryTransaction: { path: '/history', requestParams: { type: 'ALL' } },
    em: 'keypad',
    secret: '',
  });
  await Promise.all([history.loadMore(), history.loadMore()]);
  await history.loadMore();
  expect([history.state.rows.length, history.state.failure?.type]).toEqual([20, 'remote']);
  await history.loadMore();
  await history.loadMore();
  expect(history.state).toMatchObject({ isEndReached: true, failure: undefined });
  expect(history.state.rows).toHaveLength(21);
  expect(send.mock.calls.map(([{ body }]) => body)).toEqual(
    ['0', '1', '1'].map((page) => ({ type: 'ALL', skip: '20', page })),
  );
});

const ASKED = {
  requestHistoryTransaction: { path: '/history', requestParams: { type: 'ALL' } },
  requestSearchTransaction: { path: '/search' },
  em: 'keypad',
  secret: '0a37',
};
const FIRST = { type: 'ALL', page: '0', skip: '20', em: 'keypad', secret: '0a37' };

test('a short history can be filtered, and a failed filter is repeated with its values', async () => {
  const history = new TransactionHistory(ASKED);
  send.mockResolvedValueOnce(rows(3, { body: { screenName: 'FILTER' } }));
  await history.transactions.loadMore();
  const filter = { type: 'SENT', startDate: '2025-06-01' };
  send.mockResolvedValueOnce(err(new RemoteException('network'))).mockResolvedValueOnce(rows(1));
  await history.applyFilter(filter);
  await history.transactions.loadMore();
  expect(send.mock.lastCall?.[0].body).toEqual({ ...FIRST, ...filter });
  expect(history.transactions.state.rows).toHaveLength(1);
  expect(history.filterDestination?.body).toEqual({
    screenName: 'FILTER',
    filterValueMultiple: {},
    startDate: '2025-06-01',
    endDate: null,
  });
});

test('a search has pages of its own, and an empty page may come without a list', async () => {
  const withoutList = ok({ status: 200, body: { organisms: { org1: {} } } });
  const history = new TransactionHistory(ASKED);
  send.mockResolvedValue(rows(20));
  await history.transactions.loadMore();
  send.mockResolvedValueOnce(withoutList);
  const search = history.search('077');
  await search.loadMore();
  expect(send.mock.lastCall?.[0]).toMatchObject({ path: '/search', body: { ...FIRST, filterValue: '077' } });
  expect(search.state).toMatchObject({ rows: [], isEndReached: true });
  send.mockResolvedValueOnce(withoutList);
  await history.transactions.loadMore();
  expect(send.mock.lastCall?.[0]).toMatchObject({ path: '/history', body: { page: '1' } });
  expect(history.transactions.state).toMatchObject({ isEndReached: true, failure: undefined });
});

const pageOf = (...ids: (number | string)[]) => {
  const grouppedSubItems = ids.map((id) =>
    typeof id === 'string' ? id : { destinationModel: { body: { bottomSheet: { id } } } },
  );
  return ok({ status: 200, body: { organisms: { org1: { grouppedSubItems } } } });
};
const idsOf = ({ state }: TransactionHistory['transactions']) =>
  state.rows.flatMap((row) => Object(row?.destinationModel?.body?.bottomSheet).id ?? []);
const upTo = (last: number, first = 1) => Array.from({ length: last - first + 1 }, (_, at) => first + at);

test('a row that can’t be read doesn’t end the history, and what money coming in pushes on stands once', async () => {
  const { transactions } = new TransactionHistory(ASKED);
  send.mockResolvedValueOnce(pageOf(...upTo(19), 'unreadable')).mockResolvedValueOnce(pageOf(18, 19, 20, 21));
  await transactions.loadMore();
  await transactions.loadMore();
  expect(idsOf(transactions)).toEqual(upTo(21));
});

test('a person is found by the customer’s name for them, and a number however it is written', async () => {
  applyConfiguration({ country: 'CI' });
  await contacts.add([
    { name: 'Awa Koné', phone: ['+225 07 08 08 08 08', '05-05-05-05-05'] },
    { name: 'Fatou', phone: ['0101010101'] },
  ]);
  const found: Record<string, ReturnType<typeof pageOf>> = {
    '0708080808,0': pageOf(...upTo(20)),
    '0708080808,1': pageOf(21),
    '0505050505,0': pageOf(22),
  };
  const asked: string[] = [];
  send.mockImplementation(async ({ body }) => {
    const { filterValue, page } = Object(body);
    asked.push(`${filterValue},${page}`);
    return found[`${filterValue},${page}`] ?? pageOf();
  });
  const history = new TransactionHistory(ASKED);
  const searchWhole = async (keyword: string) => {
    const list = history.search(keyword);
    while (!list.state.isEndReached) await list.loadMore();
    return idsOf(list).sort((one, other) => one - other);
  };
  expect(await searchWhole('kone')).toEqual(upTo(22));
  expect(asked.splice(0)).toEqual(['kone,0', '0708080808,0', '0505050505,0', '0708080808,1']);

  expect(await searchWhole('+225 0708080808')).toEqual(upTo(21));
  await searchWhole('07.08.08');
  expect(asked.at(-1)).toBe('070808,0');
});

test('each result of a search is listed when it comes, whatever is late or lost beside it', async () => {
  applyConfiguration({ country: 'CI' });
  const phone = Array.from({ length: 9 }, (_, index) => `070000000${index}`);
  await contacts.add([{ name: 'Kouassi', phone }]);
  const [lost, late] = phone;
  let isLost = true;
  let letAnswer = () => {};
  const released = new Promise<void>((resolve) => (letAnswer = resolve));
  send.mockImplementation(async ({ body }) => {
    const { filterValue } = Object(body);
    if (filterValue === late) await released;
    if (filterValue === lost && isLost) return err(new RemoteException('timeout'));
    return filterValue === 'kouassi' ? pageOf() : pageOf(Number(filterValue));
  });
  const list = new TransactionHistory(ASKED).search('kouassi');
  for (const _ of phone.slice(2)) await list.loadMore();
  expect(idsOf(list)).toHaveLength(7);
  letAnswer();
  while (!list.state.failure) await list.loadMore();
  expect(idsOf(list)).toHaveLength(8);
  isLost = false;
  while (!list.state.isEndReached) await list.loadMore();
  expect(idsOf(list).sort()).toEqual(phone.map(Number));
});
