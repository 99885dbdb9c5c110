import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { endSession, remember } from '@/api/session';
import { localStore } from '@/core/local-store';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { contacts } from './contacts';
import { contactsTexts } from './contacts-texts';

const AWA = '2250707070707';
const YASMINE = '2250708080808';
const signIn = (msisdn: string) => remember({ msisdn, token: `token of ${msisdn}` });

const names = () => contacts.state.listContact.map(({ name }) => name);

beforeEach(async () => {
  applyConfiguration({ country: 'CI', enable_general_log: false });
  await localStore.remove('CONTACTS_KEY');
  await endSession();
  await signIn(AWA);
});

test('a contact is found by each of its numbers, however the server writes them, and by no part of them', async () => {
  await contacts.add([
    { name: 'serge', phone: ['07 09 09 09 09', '+33 6 12 34 56 78'] },
    { name: 'Fatou', phone: ['00225 0101010101'] },
    { name: 'Serge (SIM 2)', phone: ['0709090909'] },
  ]);
  const { names } = contacts.state;
  expect([names['2250709090909'], names['0709090909'], names['33612345678'], names['0101010101']]).toEqual([
    'serge',
    'serge',
    'serge',
    'Fatou',
  ]);
  expect(names['612345678'] ?? names['09090909']).toBeUndefined();
});

test('each customer of the device has contacts of their own, and finds them again', async () => {
  await contacts.add([{ name: 'Ziad', phone: ['0102030405'] }]);
  await contacts.add([
    { name: 'awa', phone: ['0102030406'] },
    { name: 'ZIAD', phone: ['+2250102030405'] },
  ]);
  expect(names()).toEqual(['awa', 'ZIAD']);

  await endSession();
  expect(contacts.state).toEqual({ listContact: [], names: {} });
  await signIn(YASMINE);
  expect(names()).toEqual([]);

  await signIn(AWA);
  expect(names()).toEqual(['awa', 'ZIAD']);
});

const HOME = '2720202020';
test.each<[string, string, string[], boolean, string[]]>([
  ['another of the same name', 'Maman', ['0101010101'], false, ['Awa', 'Maison', 'Maman', 'Maman']],
  ['the same with another number', 'Maman\u00a0', ['0101010101', HOME], false, ['Awa', 'Maison', 'Maman']],
  [
    'exactly their numbers under another name',
    'Adjoua',
    ['+225 0505050505'],
    false,
    ['Adjoua', 'Maison', 'Maman'],
  ],
  [
    'one of their numbers under another name',
    'Papa',
    ['0708080808'],
    false,
    ['Awa', 'Maison', 'Maman', 'Papa'],
  ],
  ['the name in a whole address book', 'Maman', ['0101010101'], true, ['Awa', 'Maison', 'Maman']],
  ['nobody’s name in a whole address book', '', ['0101010101'], true, ['', 'Awa', 'Maison', 'Maman']],
])('among known contacts comes %s', async (_, name, phone, isWholeBook, known) => {
  await contacts.add([
    { name: 'Maman', phone: ['0708080808', HOME] },
    { name: 'Maison', phone: [HOME] },
    { name: 'Awa', phone: ['0505050505'] },
  ]);
  await contacts.add([{ name, phone }], { isWholeBook });
  expect(names().map((name) => name.trim())).toEqual(known);
});

test.each<[string, string[], string[], string?]>([
  ['in Arabic digits', ['\u202a٠٧٠٨٠٩١٠١١'], ['Awa 0708091011']],
  ['without a number', ['?'], [], contactsTexts().noNumber],
])('a contact that is picked %s', async (_, tel, known, told) => {
  messenger.hideSnackbar();
  vi.stubGlobal('navigator', { contacts: { select: async () => [{ name: ['Awa'], tel }] } });
  await contacts.pick().finally(() => vi.unstubAllGlobals());
  expect(contacts.state.listContact.map(({ name, phone }) => `${name} ${phone}`)).toEqual(known);
  expect(messenger.state.snackbar?.message).toBe(told);
});
