import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  isWrittenNumber,
  mobileNumberOf,
  msisdnOf,
  nationalNumberOf,
  plainFormsOf,
  plainMsisdnOf,
  readableNumber,
  searchedDigits,
  serverNamesOf,
} from './phone-numbers';
import { applyConfiguration } from './settings';

beforeEach(() => applyConfiguration({ country: 'CI' }));
afterEach(() => applyConfiguration({}));

const AT_HOME = '2250708091011';
const IN_SENEGAL = '221771234567';

test.each([
  ['0708091011', AT_HOME],
  ['2250708091011', AT_HOME],
  ['+225 07 08 09 10 11', AT_HOME],
  ['00225 07.08.09.10.11', AT_HOME],
  ['(225) 07/08/09/10/11', AT_HOME],
  ['(+225) 07-08-09-10-11', AT_HOME],
  ['\u202a+225\u00a007\u201108\u201109\u201110\u201111\u202c', AT_HOME],
  ['tel:+225-07-08-09-10-11;ext=12', AT_HOME],
  ['٠٧٠٨٠٩١٠١١', AT_HOME],
  ['+221 77 123 45 67', IN_SENEGAL],
  ['00221771234567', IN_SENEGAL],
  ['221771234567', IN_SENEGAL],
  ['+33 (0)6 12 34 56 78', '33612345678'],
  ['2207012345', '2207012345'],
  ['07080910', 'mistyped'],
  ['07080910111', 'mistyped'],
  ['225070809101', 'mistyped'],
  ['+22107080910', 'mistyped'],
  ['*144#', 'mistyped'],
  ['', 'mistyped'],
  ['2720000005', 'unfit'],
  ['+33123456789', 'unfit'],
])('"%s" stands for %s', async (written, meant) => {
  const number = await mobileNumberOf({ phoneNumber: written });
  expect(number.isOk() ? number.value : number.error).toBe(meant);
});

test.each([
  ['0708091011', 'CI', true],
  [AT_HOME, 'CI', true],
  [IN_SENEGAL, 'CI', true],
  ['671234567', 'CM', true],
  ['0022507080', 'CI', false],
  ['2207012345', 'CI', false],
  ['0612345678', 'FR', false],
  ['13812345678', 'CN', false],
])(
  'without the numbering plans, %s in %s is read as with them, or not at all',
  async (phoneNumber, isoCode, isRead) => {
    const number = { phoneNumber, isoCode };
    expect(plainMsisdnOf(number)).toBe(isRead ? await msisdnOf(number) : undefined);
  },
);

test('a number is read in the region that was chosen for it, and refused abroad where only local ones will do', async () => {
  const french = { phoneNumber: '06 12 34 56 78', isoCode: 'FR' };
  expect((await mobileNumberOf(french))._unsafeUnwrap()).toBe('33612345678');
  expect((await mobileNumberOf(french, { onlyLocal: true }))._unsafeUnwrapErr()).toBe('unfit');
  expect((await mobileNumberOf({ phoneNumber: AT_HOME, isoCode: 'FR' }))._unsafeUnwrap()).toBe(AT_HOME);
});

test.each([
  [AT_HOME, '07 08 09 10 11'],
  ['0708091011', '07 08 09 10 11'],
  ['33612345678', '+33 6 12 34 56 78'],
  ['110', '110'],
  ['BRIVON', 'BRIVON'],
])('%s reads %s', async (number, written) => {
  expect(await readableNumber(number)).toBe(written);
});

test('the server may name a number of this country with its dial code or without', async () => {
  expect(await serverNamesOf('00225 07 08 09 10 11')).toEqual([AT_HOME, '0708091011']);
  expect(await serverNamesOf('+221 77 123 45 67')).toEqual([IN_SENEGAL]);
  expect(await nationalNumberOf(AT_HOME)).toBe('0708091011');
});

test('whoever takes a number in one way only gets it in that', async () => {
  expect(await plainFormsOf('00225 07-08-09-10-11')).toEqual(['0708091011', AT_HOME, `+${AT_HOME}`]);
  expect(await plainFormsOf(IN_SENEGAL)).toEqual([`+${IN_SENEGAL}`, IN_SENEGAL]);
  expect(await plainFormsOf('awa0708@pi')).toEqual([]);
});

test.each([
  ['07 08', '0708'],
  ['+225 07', '22507'],
  ['00225 07', '22507'],
  ['(225)07/08-0', '22507080'],
  ['tel:07.', '07'],
  ['Awa 2', undefined],
  ['1e3', undefined],
  ['-', undefined],
])('a search for "%s" compares %s', (query, digits) => {
  expect(isWrittenNumber(query) ? searchedDigits(query) : undefined).toBe(digits);
});

test('the operator adds ranges to the numbering plan', async () => {
  const ranges = { additional_valid_phone_numbers: [{ start: '2720000000', end: '2720000009' }] };
  applyConfiguration({ country: 'CI', ...ranges });
  expect((await mobileNumberOf({ phoneNumber: '27 20 00 00 05' }))._unsafeUnwrap()).toBe('2252720000005');
  expect((await mobileNumberOf({ phoneNumber: '27 20 00 00 10' }))._unsafeUnwrapErr()).toBe('unfit');
});
