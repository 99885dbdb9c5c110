import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { http } from '@/core/http-client';
import { ServicePiBloc } from './service-pi-bloc';

async function flowOf(customerDetail?: object) {
  await remember({ msisdn: '2250707070707', language: 'en' });
  const account = {
    customerDetail,
    customerSupportedDocument: [
      { id: 'CNI', description: 'Identity card' },
      { id: 'PASS', description: 'Passport' },
    ],
  };
  const action = { path: '/aliases', body: { kept: 1, request: { channel: 'APP' } } };
  vi.spyOn(http, 'send').mockImplementation(async ({ method }) =>
    ok({ status: 200, body: method === 'GET' ? account : action }),
  );
  const flow = new ServicePiBloc();
  await flow.load();
  return flow;
}

test('an address sends what its form shows, which a look at the number leaves as it was', async () => {
  const flow = await flowOf({ identity: { gender: 'MALE', nationality: 'CI' }, document: { type: 'CNI' } });
  flow.selectItem('ADDRESS');
  flow.enter({ nationality: 'null', identificationDocNum: 'A1' });
  expect(flow.missing).toEqual(['nationality', 'countryOfResidence']);
  expect(flow.action.body?.request).toMatchObject({ genre: 'MALE', identificationDocType: 'CNI' });

  flow.enter({ gender: 'miss', nationality: 'FR', countryOfResidence: 'ML', identificationDocType: 'PASS' });
  flow.selectItem('PHONE');
  expect(flow.action.body?.request).toMatchObject({ nationality: 'CI', identificationDocType: 'CNI' });
  flow.selectItem('ADDRESS');
  expect(flow.action.body).toEqual({
    kept: 1,
    request: {
      channel: 'APP',
      aliasType: 'ADDRESS',
      genre: 'FEMALE',
      nationality: 'FR',
      countryOfResidence: 'ML',
      identificationDocType: 'Passport',
      identificationDocNum: 'A1',
    },
  });
});

test('a number without papers on file is sent with empty texts, and lacks nothing', async () => {
  const flow = await flowOf();
  flow.selectItem('PHONE');
  expect(flow.missing).toEqual([]);
  expect(flow.action.body?.request).toMatchObject({ aliasType: 'PHONE', genre: '', nationality: '' });
});
