// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { hasLine, verifyWallet } from '@/api/access';
import { getAccountInfo } from '@/api/customer-record';
import { getTax } from '@/api/pages';
import { remember } from '@/api/session';
import { secretCode } from '@/app-state/secret-code';
import { http } from '@/core/http-client';
import { checkCodePin } from '@/templates/pin-pad/code-fields';
import { getPayMerchantDataPage, getScanEnterAmountDataPage } from './merchant-api';

const HTML = '<html><body>Welcome to our Wi-Fi</body></html>';
const answerWith = (body: unknown) => vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));

test.each([
  ['the wallet', verifyWallet],
  ['the fee', () => getTax({})],
  ['the customer, nor what the forms offer,', getAccountInfo],
  ['a merchant', () => getPayMerchantDataPage({})],
  ['whoever was scanned', () => getScanEnterAmountDataPage({})],
])('an answer that says nothing about %s is a failure', async (_, ask) => {
  await remember({ msisdn: '2250707070707' });
  for (const body of [null, {}, { message: 'Busy' }, HTML]) {
    answerWith(body);
    expect((await ask()).isErr(), JSON.stringify(body)).toBe(true);
  }
});

test('an answer that says nothing about the line closes it to nobody, and a page of HTML is none', async () => {
  for (const body of [null, {}]) {
    answerWith(body);
    expect((await hasLine())._unsafeUnwrap()).toBe(true);
  }
  answerWith(HTML);
  expect((await hasLine()).isErr()).toBe(true);
});

test.each([
  [null, true],
  [{}, true],
  ['OK', true],
  [HTML, false],
  ['{"cut', false],
])('the answer %j accepts a secret code: %s', async (body, isAccepted) => {
  secretCode.drop();
  answerWith(body);
  const checked = await checkCodePin({ em: 'e', secret: '0a37', position: '0a37' });
  expect([checked.isOk(), secretCode.current() !== undefined]).toEqual([isAccepted, isAccepted]);
});
