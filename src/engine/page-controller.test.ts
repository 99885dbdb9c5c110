import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { setCustomScreensBody } from '@/api/custom-screens-body';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { type Answer, http, type Request } from '@/core/http-client';
import { clearResponseCache } from '@/core/response-cache';
import { PageController } from './page-controller';

const TEMPLATE = `{"apiVersion":"v5","title":"{{title}}","organisms":{"10":{"organismName":"{{message}}"}}}`;
const answer = (body: unknown) => ok<Answer>({ status: 200, body });

const send = vi.spyOn(http, 'send');
const asked = () => send.mock.lastCall?.[0] as Request;

beforeEach(async () => {
  send.mockReset();
  await remember({ token: 'token', msisdn: '2250707070707', templates: { OFFERS: btoa(TEMPLATE) } });
});

const open = (from?: 'data' | 'templateOfAnswer') =>
  new PageController({ params: { screenName: 'OFFERS' }, from });

test.each([
  ['template', undefined, { title: 'New' }, 'New', 'v5'],
  ['its own answer', 'data', { title: 'New' }, 'New', undefined],
  [
    'the template that its answer names',
    'templateOfAnswer',
    { screenName: 'OFFERS', title: 'New' },
    'New',
    undefined,
  ],
] as const)('a page from %s', async (_, from, body, title, apiVersion) => {
  send.mockResolvedValue(answer(body));
  const controller = open(from);
  await controller.load();
  expect(controller.state.page?.title).toBe(title);
  expect(asked().headers?.['X-Api-Version']).toBe(apiVersion);
});

test('a template that is JSON only with its data gets that data; without JSON even then, the page fails', async () => {
  // Read from the URL-safe alphabet, in which this one has a "_".
  const template = Buffer.from(
    '{"title":"????","codeStatus":{{codeStatus}},"checkEmpty":{{message}} }',
  ).toString('base64url');
  expect(template).toContain('_');
  await remember({ templates: { OFFERS: template } });
  const controller = open();
  send.mockResolvedValueOnce(answer({}));
  await controller.load();
  expect(controller.state).toMatchObject({ page: undefined, failure: { type: 'parse' } });
  send.mockResolvedValueOnce(answer({ message: 'true' }));
  await controller.load();
  const page = { title: '????', codeStatus: 200, checkEmpty: true };
  expect(controller.state).toMatchObject({ page, failure: undefined });
});

test('blocks that only change places do so on the page', async () => {
  const controller = open('data');
  for (const organisms of [
    { a: {}, b: {} },
    { b: {}, a: {} },
  ]) {
    send.mockResolvedValue(answer({ organisms }));
    await controller.load();
    expect(Object.keys(controller.state.page?.organisms ?? {})).toEqual(Object.keys(organisms));
  }
});

test('of two loads the newer one counts, whichever is answered last', async () => {
  const answers: ((title: string) => void)[] = [];
  send.mockImplementation(
    () => new Promise((resolve) => answers.push((title) => resolve(answer({ title })))),
  );
  const controller = open();
  const older = controller.load();
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  const newer = controller.load({ filter: 'new' });
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]?.('newer');
  answers[0]?.('older');
  await Promise.all([older, newer]);
  expect(controller.state.page?.title).toBe('newer');
});

test('another line that is chosen on the way back to a page is asked for once, and its failure told', async () => {
  send.mockResolvedValueOnce(answer({ title: 'own line' }));
  const controller = open();
  await controller.load();
  let lose = () => {};
  const lost = new Promise<void>((resolve) => {
    lose = resolve;
  });
  send.mockClear().mockImplementation(async () => {
    await lost;
    return err(new RemoteException('timeout'));
  });
  const renewal = controller.renew();
  const change = controller.change({ screenName: 'OFFERS', msisdn: '2' });
  // The renewal would ask after a moment.
  await clearResponseCache();
  lose();
  await renewal;
  expect(await change).toBeDefined();
  expect(send).toHaveBeenCalledOnce();
});

test.each([
  ['a failure', err(new RemoteException('timeout'))],
  ['an answer that is no page', answer('<html>')],
  ['an empty answer', answer(null)],
  ['a fault of the app', undefined as never],
])('after %s the earlier page stays, and the next try succeeds', async (_, failed) => {
  const controller = open();
  send.mockResolvedValueOnce(answer({ title: 'first' }));
  await controller.load();
  send.mockResolvedValueOnce(failed);
  await controller.load();
  expect(controller.state).toMatchObject({ page: { title: 'first' }, outdated: expect.anything() });
  send.mockResolvedValueOnce(answer({ title: 'second' }));
  await controller.load();
  expect(controller.state).toMatchObject({ page: { title: 'second' }, outdated: undefined });
});

test('what an operation left for a page goes along with its next requests, and with no other’s', async () => {
  send.mockResolvedValue(answer({}));
  for (const [screenName, body] of [
    ['OFFERS', { screenName: 'OFFERS', pass: '7' }],
    ['OTHERS', { screenName: 'OFFERS' }],
  ] as const) {
    await setCustomScreensBody({ screenNames: [screenName], body: { pass: '7' } });
    await open().load();
    expect(asked().body).toEqual(body);
  }
});
