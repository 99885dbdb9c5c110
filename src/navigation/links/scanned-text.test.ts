// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';
import { linkedMsisdnOf, openScanned } from './scanned-text';

const SERVICE = '/LoadingServiceByQRCodePage';
const RIDE = {
  text: 'bmk://gozem?ride=7',
  kind: 'miniService',
  reference: 'gozem',
  redirection: { type: 'GOZEM' },
} as const;
const INSTANT_PAYMENT = {
  text: '000201int.bceao.pi5802CI',
  kind: 'instantPayment',
  redirection: { type: 'PI' },
} as const;

// On a slow network they are long in coming.
vi.mock('@/core/numbering-plans', () => new Promise(() => {}));

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false });
  await startApp(pages('/HomePage', '/SearchPagePath', SERVICE));
  await expectOnTop('/HomePage');
});

test.each([
  [RIDE, { redirectionType: 'DEVOZE' }, SERVICE],
  [RIDE, { redirectionType: 'NATIVE', destinationModel: { routeName: 'SearchPagePath' } }, '/SearchPagePath'],
  [
    INSTANT_PAYMENT,
    { redirectionType: 'NATIVE', destinationModel: { routeName: 'SearchPagePath' } },
    '/SearchPagePath',
  ],
])('%j, of which the server says %j, opens %s', async (scanned, body, page) => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));
  openScanned(scanned);
  await expectOnTop(page);
});

test('behind an instant payment that the server doesn’t know stands no service', async () => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { redirectionType: 'DEVOZE' } }));
  openScanned(INSTANT_PAYMENT);
  await eventually(() => expect(messenger.state.snackbar?.sign).toBe('error'));
  await expectOnTop('/HomePage');
});

test('a linked person is looked up at once', async () => {
  applyConfiguration({ country: 'CI' });
  const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: {} }));
  openScanned({ text: '', kind: 'transfer', number: '0708080808' });
  const receiver = expect.objectContaining({ body: { receiverMsisdn: '2250708080808' } });
  await eventually(() => expect(send).toHaveBeenCalledWith(receiver));
});

test('only a number that isn’t plain waits for the numbering plans, until Back', async () => {
  applyConfiguration({ country: 'CI' });
  expect(await linkedMsisdnOf({ phoneNumber: '0708080808' })).toBe('2250708080808');
  const foreign = linkedMsisdnOf({ phoneNumber: '2207012345' });
  messenger.callOff();
  expect(await foreign).toBeUndefined();
});
