import { afterEach, expect, test } from 'vitest';
import {
  isAcceptedNumber,
  isInOwnRanges,
  nationalNumberOf,
  readableNumber,
  withoutDialCode,
} from './phone-numbers';
import { applyConfiguration } from './settings';

afterEach(() => applyConfiguration({}));

test.each([
  ['+225 07 08 09 10 11', '0708091011'],
  ['2250708091011', '0708091011'],
  ['+33612345678', '612345678'],
  ['0708091011', '0708091011'],
  ['BRIVON', 'BRIVON'],
])('%s is dialled at home as %s', async (number, national) => {
  expect(await withoutDialCode(number)).toBe(national);
});

test.each([
  ['2250708091011', '07 08 09 10 11'],
  ['33612345678', '+33 6 12 34 56 78'],
  ['110', '110'],
])('%s reads %s', async (number, written) => {
  applyConfiguration({ country: 'CI' });
  expect(await readableNumber(number)).toBe(written);
});

test('a typed number is cleaned in the region that was chosen', async () => {
  expect(await nationalNumberOf({ phoneNumber: '07 08 09 10 11', isoCode: 'CI' })).toBe('0708091011');
  expect(await nationalNumberOf({ phoneNumber: '12-3' })).toBe('123');
  expect(await nationalNumberOf({})).toBe('');
});

test('the operator adds ranges to the numbering plan', async () => {
  const phone = { phoneNumber: '+2252720000005', isoCode: 'CI' };
  expect(await isAcceptedNumber(phone)).toBe(false);

  applyConfiguration({ additional_valid_phone_numbers: [{ start: '2720000000', end: '2720000009' }] });
  expect(await isAcceptedNumber(phone)).toBe(true);
  expect(await isInOwnRanges({ phoneNumber: '+2252720000010', isoCode: 'CI' })).toBe(false);
  expect(await isAcceptedNumber({ phoneNumber: '+2250708091011', isoCode: 'CI' })).toBe(true);
  expect(await isInOwnRanges({})).toBe(false);
});
