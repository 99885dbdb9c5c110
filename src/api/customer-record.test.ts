// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import * as z from 'zod/mini';
import { CustomerDetail, getItemFromList, SelfSubscriptionEntity } from '@/entities/customer-record';
import { connectSandbox } from '@/testing/sandbox';
import '../../sandbox/features/sign-up/customer-record';
import { setLanguage } from '@/l10n/texts';
import { findOrAddCustomer } from '../../sandbox/operator/customers';
import { openSession } from '../../sandbox/operator/sessions';
import { getAccountInfo, getGenders } from './customer-record';
import { read } from './post';
import { remember } from './session';

const network = connectSandbox();

test('the record comes in the customer’s language, and not without a number', async () => {
  const msisdn = '2250707070707';
  await remember({ token: openSession(findOrAddCustomer(msisdn)).access_token, language: 'en' });
  expect((await getAccountInfo()).isErr()).toBe(true);
  expect(network.asked).toEqual([]);

  await remember({ msisdn });
  await setLanguage('en');
  const { customerDetail, customerSupportedNationality } = (await getAccountInfo())._unsafeUnwrap();
  const { gender, nationality, familyName } = customerDetail.identity;
  expect(familyName).toBe('Koné');
  expect(getGenders().map(({ id }) => id)).toContain(gender);
  expect(getItemFromList(customerSupportedNationality, nationality)?.name).toBe('Ivorian');
  expect(getItemFromList(customerSupportedNationality, 'CD')?.name).toBe('Congolese (DR Congo)');
});

test('details that nobody knows are written with every key, and with no date made up', () => {
  const { customerDetail } = read(SelfSubscriptionEntity, {
    customerDetail: { document: {} },
  })._unsafeUnwrap();
  const nulls = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, null]));
  expect(z.encode(CustomerDetail, customerDetail)).toStrictEqual({
    address: nulls('country', 'zipCode', 'address', 'city'),
    signature: nulls('rightsHolder', 'encryptedSignature'),
    identity: nulls('phoneNumber', 'gender', 'nationality', 'encryptedSelfie', 'familyName', 'name'),
    document: {
      ...nulls('number', 'type', 'encryptedPhotos', 'creationPlace'),
      creationDate: '',
      expirationDate: '',
    },
    birth: { birthCity: null, birthDate: '' },
    job: nulls('activityField', 'incomeLevel'),
  });
});

test.each([
  [{ birth: { birthDate: '1990-02-03T00:00:00Z' } }, { birth: { birthDate: '1990-02-03' } }],
  [{ identity: { gender: 'FEMALE' } }, { identity: { gender: 'mrs' } }],
  [{ identity: { gender: 'OTHER' } }, { identity: { gender: 'defaultGender' } }],
  [{ birth: { birthDate: '1955-00-00' } }, { birth: { birthDate: '1955-00-00' } }],
  [{ address: { city: {} } }, undefined],
  [{ address: { zipCode: 12345 } }, { address: { zipCode: '12345' } }],
])('%j is read as %j', (wire, detail) => {
  const answer = read(CustomerDetail, wire);
  if (detail) expect(answer._unsafeUnwrap()).toMatchObject(detail);
  else expect(answer.isErr()).toBe(true);
});
