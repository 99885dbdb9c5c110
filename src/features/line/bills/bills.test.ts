import { expect, test, vi } from 'vitest';
import type { Bills } from '@/entities/bills';
import { getBills, PayMyBillsBloc, totalOf } from './bill-list';
import { SearchMyBillsBloc } from './bill-search';

const post = vi.hoisted(() => vi.fn());
vi.mock('@/api/post', () => ({ post }));
vi.mock('@/api/session', () => ({ session: { msisdn: '+2250707070707' } }));

test.each([
  [['0.1', '0.2'], '0.3'],
  [['250', '1 500'], '1750'],
  [['1 000 000', '250.00'], '1000250'],
  [['12.50', '1'], '13.50'],
  [['12.50', undefined], '-'],
  [['12,500.50', '1 000,25'], '13500.75'],
  [['0.05', '-1'], '-0.95'],
  [['100', 'n/a'], '-'],
])('%j add up to %s', (values, total) => {
  expect(totalOf(values.map((value) => ({ amount: { value } })))).toBe(total);
});

const A: Bills = { id: 'a', type: 'MOBILE', state: 'UNPAID' };
const B: Bills = { id: 'b', type: 'MOBILE', state: 'PARTIALLY_PAID' };
const PAID: Bills = { id: 'c', type: 'MOBILE', state: 'PAID' };
const UNCLEAR: Bills = { id: 'e', type: 'MOBILE', state: '' };
const FIXED: Bills = { id: 'd', type: 'FIXED', state: 'PAID' };
const filter = { filterType: 'CUSTOMER_ID', filterValue: '7', label: 'Id', requestKey: 'customerCode' };

function listOf(bills: Bills[], multiple = true) {
  const list = new PayMyBillsBloc({ multiple, filter });
  list.list(bills);
  return list;
}

test('a bill counts once, is known by its id, and goes only with bills of its type', () => {
  const list = listOf([A, B, FIXED]);
  for (const bill of [A, A, B]) list.selectBill(bill, true);
  expect(list.selectBill(FIXED, true)).toBe(false);
  expect(list.recapBody).toEqual({
    screenName: 'TRANSACTION_RECAP',
    customerCode: '7',
    actionType: 'PAY_INVOICE',
    bills: ['a', 'b'],
  });
  list.selectBill({ ...A, remainingDays: 'one less' }, false);
  expect(list.selectedBills).toEqual([B]);
});

test('where one bill is paid at a time, a second takes the place of the first', () => {
  const list = listOf([A, FIXED], false);
  for (const bill of [A, FIXED]) list.selectBill(bill, true);
  expect(list.selectedBills).toEqual([FIXED]);
});

test('"all" takes what is still to pay, unless the page has two types; other bills drop the selection', () => {
  expect(listOf([A, FIXED]).selectAll(true)).toBe(false);
  const list = listOf([A, PAID, UNCLEAR, B]);
  list.selectAll(true);
  expect(list.selectedBills).toEqual([A, B]);
  // While those of another status are on their way.
  list.list(undefined);
  list.list([A, B]);
  expect(list.state).toMatchObject({ selectedBillsIds: [], allSelected: false });
});

test('the bills of one status are asked for by what was searched for', () => {
  getBills({ filter }, { billStatus: 'UNPAID' });
  expect(post.mock.lastCall?.[2]).toEqual({
    screenName: 'PAY_BILLS',
    filterType: 'CUSTOMER_ID',
    filterValue: '7',
    billStatus: 'UNPAID',
  });
});

test('after a refusal, what can still be paid stays selected', () => {
  const list = listOf([A, B]);
  list.selectAll(true);
  list.list([{ ...A, state: 'PAID' }, B]);
  expect(list.recapBody.bills).toEqual(['b']);
});

test('only what stands in the field is searched for', async () => {
  const search = new SearchMyBillsBloc({ searchChoices: [{ type: 'PHONE' }, { type: 'CUSTOMER_ID' }] });
  const type = (phoneNumber: string) => search.changePhoneNumber(phoneNumber, { phoneNumber, isoCode: 'CI' });
  search.selectSearchMode(search.choices[0]);
  await type('07 08 08 08 08');
  expect(search.state.filter).toMatchObject({ filterValue: '2250708080808', requestKey: 'msisdn' });
  await Promise.all([type('07 08 08 08 09'), type('07 08')]);
  expect(search.state.filter).toBeUndefined();

  search.selectSearchMode(search.choices[1]);
  search.changeCustomerId(' 7 ');
  expect(search.state.filter).toMatchObject({ filterValue: ' 7 ', requestKey: 'customerCode' });
  search.changeCustomerId('null');
  expect(search.state.filter).toBeUndefined();
});

test('the own number as the only choice can be searched for at once', () => {
  const { filter } = new SearchMyBillsBloc({ searchChoices: [{ type: 'MY_PHONE_NUMBER' }] }).state;
  expect(filter?.filterValue).toBe('2250707070707');
});
