import { expect, test } from 'vitest';
import { withContactNames } from './contact-names';

const contacts: Record<string, string> = { '0708091011': 'Awa', '2250102030405': 'Koffi', '0600000000': '' };
const findContactName = (number: string) => contacts[number.replace(/\D/g, '')];

test.each([
  ['Transfer to 0708091011', 'Transfer to Awa'],
  ['+225 01 02 03 04 05, 07-08-09-10-11', 'Koffi, Awa'],
  ['To 0708091011000', 'To 0708091011000'],
  ['To 0600000000', 'To 0600000000'],
  ['Order 12 of 5/3', 'Order 12 of 5/3'],
])('%s reads %s', (text, shown) => {
  expect(withContactNames(text, findContactName)).toBe(shown);
});
