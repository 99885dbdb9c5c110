// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { CacheException, ParseException, RemoteException } from '@/core/failures';
import { loggedRequests } from '@/core/request-log';
import { applyConfiguration } from '@/core/settings';
import { S, setLanguage } from '@/l10n/texts';
import { connectSandbox } from '@/testing/sandbox';
import { command } from '../../sandbox/kit/commands';
import { findOrAddCustomer, resetCustomers } from '../../sandbox/operator/customers';
import '../../sandbox/features/account/account';
import '../../sandbox/features/line/bills';
import '../../sandbox/operator/global';
import '../../sandbox/features/cash-outs/cash-outs';
import '../../sandbox/operator/session-calls';
import '../../sandbox/features/home/stories';
import '../../sandbox/features/transactions/transactions';
import { planFaults } from '../../sandbox/kit/faults';
import { publicEndpoint, refuse, screen } from '../../sandbox/kit/kit';
import { openSession } from '../../sandbox/operator/sessions';
import { hasLine, verifySelectedNumber, verifyWallet } from './access';
import { getUserInf, logout, pendingTransactionsCounter } from './account';
import { perform, performButtonAction, performOnce, performPayment } from './actions';
import { getDestinationFromDeepLink } from './deeplinks';
import { downloadFileBase64 } from './downloads';
import { isNetworkFailure, messageOf } from './error-messages';
import { getCacheLastUpdate, globalSettings } from './global-settings';
import { getAllTemplate, getDataPage, getTemplatePage } from './pages';
import { getPushInbox } from './push-inbox';
import { endSession, remember, session } from './session';
import { getStoryById } from './stories';

const AWA = '2250707070707';
const HOME = 'TEST_HOME';
const HELLO = { fr: 'Bonjour', en: 'Hello', ar: 'مرحبا' };

screen(HOME, { title: HELLO, guests: true, blocks: { hello: { organismName: 'org_hello' } } });
screen('TEST_MINE', { data: () => ({ codeStatus: 500, checkEmpty: 'true' }) });
command('TEST_NOTHING', () => ({ content: '' }));
publicEndpoint('/test/refuse', ({ body }) => refuse(400, String(body.code), body.message as string));
publicEndpoint('/test/echo', ({ body }) => body);

const network = connectSandbox({ '/push/inbox': () => new Response(null, { status: 401 }) });
const askedPaths = () => network.asked.map(({ path }) => path);

async function signIn(msisdn = AWA) {
  const { access_token, refresh_token } = openSession(findOrAddCustomer(msisdn));
  await remember({ token: access_token, refreshToken: refresh_token, msisdn });
}

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false });
  resetCustomers();
  await endSession();
  await setLanguage('en');
  await remember({ language: 'en', templates: undefined, globalSettings: undefined });
});

test('guests ask at the public door, customers at their own', async () => {
  expect((await getDataPage({ screenName: HOME }))._unsafeUnwrap().screenName).toBe(HOME);
  await signIn();
  const mine = await getDataPage({ screenName: 'TEST_MINE' });
  expect(mine._unsafeUnwrap()).toMatchObject({ codeStatus: 500, checkEmpty: true });
  expect(askedPaths()).toEqual(['/public/screens/data', '/screens/data']);
});

test('a guest’s button posts to the path that it names, and to no public door', async () => {
  planFaults([{ path: '/newsletter', times: 1, status: 401 }]);
  const refusal = (await performButtonAction({ path: '/newsletter' }))._unsafeUnwrapErr();
  expect(askedPaths()).toEqual(['/newsletter']);
  expect(messageOf(refusal)).toBe(S.title_guest_mode);
});

test('templates are asked for once and read from the device', async () => {
  expect(getTemplatePage(HOME)._unsafeUnwrapErr()).toMatchObject({ type: 'cache', kind: 'notFound' });
  await Promise.all([getAllTemplate(), getAllTemplate()]);
  await getAllTemplate({ fromLocal: true });
  expect(askedPaths()).toEqual(['/public/templates']);
  expect(getTemplatePage(HOME)._unsafeUnwrap()).toContain(HELLO.en);
});

test('templates in another language than the customer’s are not kept, whichever answer comes last', async () => {
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    return fetch(...request);
  });
  const english = getAllTemplate();
  await remember({ language: 'fr' });
  await Promise.all([english, getAllTemplate()]);
  expect(getTemplatePage(HOME)._unsafeUnwrap()).toContain(HELLO.fr);
});

test('settings outlast an empty answer and a lost network', async () => {
  expect((await globalSettings())._unsafeUnwrap()).toHaveProperty('isBrivonMoneyActivated');
  planFaults([{ path: '/global-settings', times: 1, status: 204 }]);
  expect((await globalSettings())._unsafeUnwrap()).toHaveProperty('isBrivonMoneyActivated');
  network.offline = true;
  expect((await globalSettings())._unsafeUnwrap()).toHaveProperty('isBrivonMoneyActivated');
});

test('the sandbox knows its customers', async () => {
  await signIn();
  expect((await getUserInf())._unsafeUnwrap()).toMatchObject({
    msisdn: AWA,
    name: 'Awa Koné',
    type: 'BRIVON',
  });
  expect((await verifyWallet())._unsafeUnwrap()).toMatchObject({ verify: true, blocked: false });
  expect((await hasLine())._unsafeUnwrap()).toBe(true);
  expect((await pendingTransactionsCounter())._unsafeUnwrap()).toBe(2);

  await signIn('2250101010101');
  expect((await verifyWallet())._unsafeUnwrap()).toMatchObject({
    verify: false,
    enableSelfSubscription: true,
  });
});

test('what is the same for everybody needs no session', async () => {
  expect((await getCacheLastUpdate())._unsafeUnwrap()).toBeGreaterThan(0);
  const link = (await getDestinationFromDeepLink('recharge'))._unsafeUnwrap();
  expect(link).toMatchObject({ title: 'Top up', tag: 'MYLINE' });
  expect(link.jsonData?.destinationModel?.routeName).toContain('TopUpMainPage');
  expect((await getStoryById('1'))._unsafeUnwrap().items).toHaveLength(2);
  expect((await verifySelectedNumber({ msisdn: '2250102030405' }))._unsafeUnwrap()).toEqual({
    isBrivonNumber: false,
  });
});

test('an id stays one segment of the path', async () => {
  expect((await getDestinationFromDeepLink('../logout?x'))._unsafeUnwrapErr()).toMatchObject({
    httpStatus: 404,
  });
  await getStoryById('..');
  expect(askedPaths()).toEqual(['/deeplinks/..%2Flogout%3Fx', '/public/story/stories/_']);
});

test('each action has an id of its own, by which the gateway knows a repetition', async () => {
  network.asked.length = 0;
  for (const perform of [performPayment, performButtonAction]) await perform({ path: '/test/refuse' });
  expect(new Set(network.asked.map(({ headers }) => headers.get('x-request-id')).filter(Boolean)).size).toBe(
    2,
  );
});

test('a button whose answer was lost is the same request again, until another has undone it', async () => {
  await signIn();
  network.asked.length = 0;
  const add = { path: '/test/refuse', body: { actionName: 'ADD' } };
  const remove = { path: '/test/refuse', body: { actionName: 'REMOVE' } };
  planFaults([{ path: '/test/refuse', times: 2, lost: true }]);
  for (const action of [add, add, remove, add]) await performButtonAction(action);
  const [first, repeated, , anew] = network.asked.map(({ headers }) => headers.get('x-request-id'));
  expect(repeated).toBe(first);
  expect(anew).not.toBe(first);
});

test('a download is a real document, or a failure', async () => {
  await signIn();
  const bill = (itemId: string) =>
    downloadFileBase64({ url: '/command', body: { actionName: 'DOWNLOAD_BILLS', request: { itemId } } });
  expect((await bill('9999-01'))._unsafeUnwrapErr()).toMatchObject({ httpStatus: 404 });
  const file = await bill('100245-3');
  expect(atob(file._unsafeUnwrap())).toMatch(/^%PDF-1\.4[\s\S]*Amount: 5 000 FCFA[\s\S]*%%EOF\n$/);
  const nothing = await downloadFileBase64({ url: '/command', body: { actionName: 'TEST_NOTHING' } });
  expect(nothing._unsafeUnwrapErr()).toMatchObject({ kind: 'unknown' });
});

test('signing out needs no server, which hears of it where it can', async () => {
  await signIn();
  const { token, refreshToken } = session;
  network.offline = true;
  await logout();
  expect(session).toMatchObject({ token: '', msisdn: '', authMsisdn: AWA });
  network.offline = false;
  await remember({ token, refreshToken });
  expect((await getUserInf()).isOk()).toBe(true);

  await logout();
  expect(session.token).toBe('');
  await vi.waitFor(() => expect(askedPaths()).toContain('/logout'));
  await remember({ token });
  expect(messageOf((await getUserInf())._unsafeUnwrapErr())).toBe(S.error_session_ended);
});

test.each([
  ['the backend', getUserInf],
  ['the gateway', getPushInbox],
])('a 401 of %s ends a session that the backend no longer knows', async (_, ask) => {
  await signIn();
  await ask();
  expect(session.msisdn).toBe(AWA);
  // Some backends give a customer the same token at each sign-in.
  await remember({ token: 'expired' });
  await ask();
  expect(session).toMatchObject({ token: '', msisdn: '' });
  expect(loggedRequests()).toEqual([]);
});

test('refusals are told in the language of the moment', async () => {
  const refusal = async (body: Record<string, unknown>) =>
    messageOf((await performPayment({ path: '/test/refuse', body }))._unsafeUnwrapErr());

  expect(await refusal({ code: 'BR_200_200-101', message: 'x' })).toBe('This customer does not exist');
  await setLanguage('fr');
  expect(await refusal({ code: 'BR_200_200-101', message: 'x' })).toBe(S.label_client_nexiste_pas);
  expect(await refusal({ code: 'toString', message: 'Solde insuffisant.' })).toBe('Solde insuffisant.');
  expect(await refusal({ code: 'BR_200_200-191' })).toBe(S.label_invalid_secret_code);
  expect(await refusal({ code: '12' })).toBe('Un problème est survenu. Veuillez réessayer.');
  expect(await refusal({ code: '12', message: [5] })).toBe('Un problème est survenu. Veuillez réessayer.');
});

test.each([
  [{ successful: 'false', message: 'Not now' }, 'Not now'],
  [{ successful: false, screenData: { title: 'Too late' } }, 'Too late'],
  [{ successful: 'false' }, 'A problem has occurred. Please try again.'],
  [{ successful: 'false', destinationModel: { routeName: '/Why' } }, undefined],
  [{ successful: 'true' }, undefined],
])('the answer %j with a status of success is refused with %j', async (body, reason) => {
  for (const perform of [performOnce, performPayment]) {
    const failure = (await perform({ path: '/test/echo', body })).match(
      () => undefined,
      (error) => error,
    );
    expect([failure && messageOf(failure), failure?.fate]).toEqual([reason, reason && 'refused']);
  }
});

test('a refusal that leads to a page is none for whoever doesn’t follow it', async () => {
  const body = { successful: 'false', message: '', destinationModel: { routeName: '/Why' }, code: '12' };
  const answer = await perform(
    z.unknown(),
    '/test/echo',
    { ...body, screenData: { title: 'Too late' } },
    { guests: true },
  );
  expect(messageOf(answer._unsafeUnwrapErr())).toBe('Too late');
});

test('what can’t be read isn’t kept on the phone', async () => {
  await signIn();
  const replace = vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('<h1>Free Wi-Fi</h1>'));
  expect((await hasLine()).isErr()).toBe(true);
  replace.mockRestore();
  expect((await hasLine())._unsafeUnwrap()).toBe(true);
});

test('no failure is told in words for developers', () => {
  const kinds = ['unAuthenticated', 'cancellation', 'unknown', 'badCertificate', 'serverUndefined'] as const;
  const failures = [
    new ParseException(),
    new CacheException('fail'),
    ...kinds.map((kind) => new RemoteException(kind)),
  ];
  const serverError = { message: 'ORA-00942: table WALLETS does not exist' };
  failures.push(new RemoteException('serverDefined', { httpStatus: 500, serverError }));
  expect(new Set(failures.map((failure) => messageOf(failure)))).toEqual(
    new Set([S.general_error, S.error_session_ended]),
  );
});

test('without a network the customer is told so, not of a server fault', async () => {
  network.offline = true;
  const failure = (await getDataPage({ screenName: HOME }))._unsafeUnwrapErr();
  expect(isNetworkFailure(failure)).toBe(true);
  expect(messageOf(failure)).toBe('Please check your internet connection');
  expect([undefined, new RemoteException('serverDefined')].map(isNetworkFailure)).toEqual([false, false]);
});
