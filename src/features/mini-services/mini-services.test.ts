// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';
import { remember, session } from '@/api/session';
import { grantedAccess } from '@/app-state/access';
import { messenger } from '@/design/feedback/messenger';
import { hostOf } from './app-host';
import type { Scene } from './runner/scene';
import { SceneApiClient } from './runner/step-client';
import { getServiceByQRCode } from './service-by-qr-code';
import { openingOf } from './service-descriptor';

const { track, refreshPage } = vi.hoisted(() => ({ track: vi.fn(), refreshPage: vi.fn() }));
vi.mock('@/core/analytics', async (original) => ({ ...(await original()), track }));
vi.mock('@/navigation/refresh', async (original) => ({ ...(await original()), refreshPage }));

function backendAnswers(body: unknown, status = 200) {
  const fetch = vi.fn(async (_url: URL, _request: RequestInit) => Response.json(body, { status }));
  vi.stubGlobal('fetch', fetch);
  return fetch;
}

test.each([
  ['unlock-account', 'ar', { service: { reference: 'unlock-account' }, language: 'eng', title: '' }],
  [{ body: { defaultLanguage: 'eng' } }, 'fr', { service: { reference: '' }, language: 'eng' }],
  [{ body: { defaultLanguage: 'por', name: 'A <b>loan</b>' } }, 'fr', { language: 'fra', title: 'A loan' }],
  [{ body: { url: 'text', qrCode: 'id', input: { a: 1 } } }, 'en', { payload: 'text', input: { a: 1 } }],
  [
    { body: { uuid: 'u', reference: 'r', version: { major: '2', minor: 1, patch: 'null' } } },
    'en',
    { service: { id: 'u', version: { major: 2, minor: 1, patch: 0 } } },
  ],
] as const)('%j opens in "%s" as %j', (given, language, opening) => {
  expect(openingOf(given, language)).toMatchObject(opening);
});

test.each([
  [{ uuid: 'u', qrCode: { id: 'i' } }, 200, { body: { uuid: 'u', qrCode: 'i', url: 'bmk://Shop?a=1' } }],
  [{ uuid: 'null', reference: 'r' }, 200, 'r'],
  [{}, 200, undefined],
  [{ code: '404' }, 400, 'qrcode-default'],
  [{ code: 500 }, 404, undefined],
])('a scanned code that is answered %j with %i opens %j', async (body, status, opened) => {
  const fetch = backendAnswers(body, status);
  expect((await getServiceByQRCode('bmk://Shop?a=1')).unwrapOr(undefined)).toEqual(opened);
  expect(fetch.mock.calls[0]?.[1].body).toBe('{"qrcode":"shop"}');
});

test('tags become events, and the one of unblocking has the wallet looked at again', async () => {
  const fetch = backendAnswers({});
  const { onReceiveTags } = hostOf({ service: { reference: 'r' }, language: 'fra', title: '' }, () => {});
  onReceiveTags({ analytic: '', analytics_params: '{"a":"1"}' });
  onReceiveTags({ analytic: 'Seen', analytics_params: '{"a":"1"}' });
  expect(fetch).not.toHaveBeenCalled();
  onReceiveTags({ analytic: 'self-deblocage', analytics_params: '{' });
  expect(track.mock.calls).toEqual([
    ['Seen', { a: '1' }],
    ['self-deblocage', undefined],
  ]);
  // The home page had been told that it is blocked.
  await vi.waitFor(() => expect(refreshPage).toHaveBeenCalledWith('VERIFY_WALLET', { refresh: true }));
  expect(refreshPage).toHaveBeenCalledWith('WELCOME');
  expect(fetch.mock.calls[0]?.[0].pathname).toBe('/api/delete-cache');
});

test('whoever leaves the unlocking has the wallet looked at again: the answer to it may have got lost', async () => {
  const fetch = backendAnswers({});
  grantedAccess.walletUnlocked = false;
  hostOf({ service: { reference: 'unlock-account' }, language: 'fra', title: '' }, () => {}).onExit();
  await vi.waitFor(() => expect(fetch.mock.calls[0]?.[0].pathname).toBe('/api/delete-cache'));
});

test('whoever isn’t there to see the scene that a payment leads to is told its texts', async () => {
  const themed = (text: string) => ({ type: 'o-text', data: { text, theme: '', style: {} } });
  const section = { base: [themed('Loan granted'), themed('The merchant is paid.')], fixed_footer: [] };
  backendAnswers({ uuid: '2', scene: { type: 'composable_scene', next: 'continue', data: { section } } });
  const host = hostOf({ service: { reference: 'r' }, language: 'fra', title: '' }, () => {});
  const pinpad: Scene = { type: 'pinpad', next: 'continue', tags: {}, json: {} };
  await host.sendAnswer(pinpad, () => new SceneApiClient(host).next({ form: {}, id: '1' }));
  await vi.waitFor(() => expect(messenger.state.dialogs).toHaveLength(1));
  const [dialog] = messenger.state.dialogs;
  expect(dialog).toMatchObject({ title: 'Loan granted', description: 'The merchant is paid.' });
  dialog?.onPositive?.();
});

test.each([
  ['a step', (client: SceneApiClient) => client.root()],
  ['a picture', (client: SceneApiClient) => client.uploadFile('https://store.example', new Blob())],
])('a session that has ended doesn’t hold the customer in a service that refuses %s', async (_, send) => {
  await remember({ token: 'expired', msisdn: '2250707070707' });
  backendAnswers({}, 401);
  await send(
    new SceneApiClient(hostOf({ service: { reference: 'r' }, language: 'fra', title: '' }, () => {})),
  );
  await vi.waitFor(() => expect(session.token).toBe(''));
});

const refusal = (code: number) => ({ error: { message: 'No', code } });

test.each([
  ['pinpad', refusal(44), 442, false],
  ['pinpad', refusal(49), 442, true],
  ['pinpad', refusal(0), 442, true],
  ['pinpad', {}, 201, true],
  ['pinpad', {}, 200, true],
  ['pinpad', {}, 403, false],
  ['composable_scene', refusal(49), 442, false],
])(
  'the answer of a %s that is answered %j with %i must not be repeated: %s',
  async (type, body, status, isFinal) => {
    backendAnswers(body, status);
    const host = hostOf({ service: { reference: 'r' }, language: 'fra', title: '' }, () => {});
    const scene: Scene = { type, next: 'continue', tags: {}, json: {} };
    const answer = { form: {}, id: '1' };
    const reply = await host.sendAnswer(scene, () => new SceneApiClient(host).next(answer));
    expect(host.forbidsRepeating(reply._unsafeUnwrapErr())).toBe(isFinal);
  },
);

const formOf = (previous_allowed: boolean, ...base: object[]) => {
  const section = { base, fixed_footer: [{ type: 'button' }] };
  return {
    uuid: '2',
    previous_allowed,
    scene: { type: 'composable_scene', next: 'continue', data: { section } },
  };
};

test.each([
  ['a form', formOf(true, { type: 'input' }), false],
  ['a summary to confirm', formOf(true), true],
  ['what nobody can take back', formOf(false), false],
])('after the secret code, the lost answer to %s may be a payment: %s', async (_, shown, mayPay) => {
  backendAnswers(shown);
  const host = hostOf({ service: { reference: 'r' }, language: 'fra', title: '' }, () => {});
  const client = new SceneApiClient(host);
  const answer = (scene: Scene) => host.sendAnswer(scene, () => client.next({ form: {}, id: '1' }));
  const pinpad: Scene = { type: 'pinpad', next: 'continue', tags: {}, json: {} };
  const next = (await answer(pinpad))._unsafeUnwrap();
  backendAnswers({}, 500);
  const failure = (await answer(next?.scene ?? pinpad))._unsafeUnwrapErr();
  expect(host.forbidsRepeating(failure)).toBe(mayPay);
  for (const { onNegative, onPositive } of messenger.state.dialogs) (onNegative ?? onPositive)?.();
});
