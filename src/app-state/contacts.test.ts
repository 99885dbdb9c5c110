import 'fake-indexeddb/auto';
import { beforeEach, expect, test } from 'vitest';
import { endSession, remember } from '@/api/session';
import { localStore } from '@/core/local-store';
import { applyConfiguration } from '@/core/settings';
import { contacts } from './contacts';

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
    { name: 'Ziad Haddad', phone: ['+2250102030405'] },
  ]);
  expect(names()).toEqual(['awa', 'Ziad Haddad']);

  await endSession();
  expect(contacts.state).toEqual({ listContact: [], names: {} });
  await signIn(YASMINE);
  expect(names()).toEqual([]);

  await signIn(AWA);
  expect(names()).toEqual(['awa', 'Ziad Haddad']);
});

test('a later import renews the same person, and keeps somebody else who shares a number', async () => {
  const office = '2720202020';
  await contacts.add([
    { name: 'Élan', phone: ['0708080808', office] },
    { name: 'Yao', phone: ['0505050505', office] },
  ]);
  await contacts.add([{ name: 'Yao', phone: ['0101010101', office] }]);
  expect(contacts.state.listContact.map(({ name, phone }) => `${name} ${phone[0]}`)).toEqual([
    'Yao 0101010101',
    'Élan 0708080808',
  ]);
});
