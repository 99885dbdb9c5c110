// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';
import { openScannedText } from './scanned-text';

const SERVICE = '/LoadingServiceByQRCodePage';
const INSTANT_PAYMENT = '000201int.bceao.pi5802CI';

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false, named_mini_services: ['gozem'] });
  await startApp(pages('/HomePage', '/SearchPagePath', SERVICE));
  await expectOnTop('/HomePage');
});

test.each([
  ['bmk://gozem?ride=7', { redirectionType: 'DEVOZE' }, SERVICE],
  [
    'bmk://gozem?ride=7',
    { redirectionType: 'NATIVE', destinationModel: { routeName: 'SearchPagePath' } },
    '/SearchPagePath',
  ],
  [
    INSTANT_PAYMENT,
    { redirectionType: 'NATIVE', destinationModel: { routeName: 'SearchPagePath' } },
    '/SearchPagePath',
  ],
])('%s, of which the server says %j, opens %s', async (text, body, page) => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));
  expect(openScannedText(text)).toBe(true);
  await expectOnTop(page);
});

test('behind an instant payment that the server doesn’t know stands no service', async () => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { redirectionType: 'DEVOZE' } }));
  openScannedText(INSTANT_PAYMENT);
  await eventually(() => expect(messenger.state.snackbar?.sign).toBe('error'));
  await expectOnTop('/HomePage');
});
