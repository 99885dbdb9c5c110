// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { detailsOf } from './engine-errors';
import type { Host } from './host';
import { Run } from './run';

afterEach(() => vi.unstubAllGlobals());

const scene = (uuid: string, next = 'continue', more = {}) =>
  Response.json({ uuid, scene: { type: 'other', next, tags: { step: 1 } }, ...more });
const broken = () => new Response('', { status: 500 });
const refusal = (code: number) => Response.json({ error: { message: 'No', code } }, { status: 442 });

/** A run whose engine gives these replies in turn. */
async function start(replies: Response[], given: Partial<Host> = {}) {
  const asked: { url: string; body: unknown; headers: Headers }[] = [];
  vi.stubGlobal('fetch', async (url: URL, { body, headers }: RequestInit) => {
    asked.push({ url: url.href.replace(location.origin, ''), body, headers: new Headers(headers) });
    return replies.shift();
  });
  const host = {
    service: { reference: 'r' },
    baseUrl: '/engine',
    uploadUrl: '/upload',
    language: 'eng',
    title: '',
    onExit: vi.fn(),
    getAuthHeaders: () => ({ Authorization: 'Bearer t' }),
    onUnauthorized: async () => {},
    onReceiveTags: vi.fn(),
    sendAnswer: (_scene, send) => send(),
    forbidsRepeating: () => false,
    hostScenes: {},
    readContacts: async () => ({ contacts: [], isChoice: false }),
    ...given,
  } satisfies Host;
  const run = new Run(host);
  await run.start();
  return { run, host, asked, top: () => run.state.steps.at(-1) };
}

test.each([
  [{ reference: '../a?b' }, 'reference/..%2Fa%3Fb'],
  [{ id: 'a/b', version: { major: 1, minor: 2, patch: 3 } }, 'a%2Fb/versions/1.2.3'],
])('%j stays inside its place in the path', async (service, path) => {
  const { asked, host } = await start([scene('a')], { service });
  expect(asked[0]?.url).toBe(`/engine/app/bm/v9/services/${path}/steps/root`);
  expect(host.onReceiveTags).toHaveBeenCalledWith({ step: '1' });
});

test('a step is answered once, and Back waits for the reply', async () => {
  const { run, asked, top } = await start([scene('a'), scene('b')]);
  const answers = [run.goNext(0, { n: 1 }), run.goNext(0, { n: 2 })];
  run.systemBack();
  await Promise.all(answers);
  expect(asked.slice(1).map(({ body }) => body)).toEqual(['{"form":{"n":1},"id":"a"}']);
  expect(top()?.reply?.uuid).toBe('b');
});

test('the last answer has arrived before the run ends', async () => {
  const { run, host, top } = await start([scene('a', 'end'), broken(), Response.json({})]);
  await run.goNext(0, {});
  expect(top()?.failure).toBeDefined();
  expect(host.onExit).not.toHaveBeenCalled();
  run.systemBack();
  await run.goNext(0, {});
  expect(host.onExit).toHaveBeenCalledOnce();
});

test.each([new Response(null, { status: 204 }), Response.json({}, { status: 201 }), refusal(25)])(
  'the last answer also ends the run where the engine has nothing more to say (%#)',
  async (reply) => {
    const { run, host } = await start([scene('a', 'end'), reply]);
    await run.goNext(0, {});
    expect(host.onExit).toHaveBeenCalledOnce();
  },
);

test('a secret code that a service takes no more leaves the payment open, and says so', async () => {
  const pinpad = { type: 'pinpad', next: 'end', pinpad: { name: 'code' } };
  const { run, host, top } = await start([Response.json({ uuid: 'a', scene: pinpad }), refusal(25)]);
  await run.goNext(0, {});
  expect(host.onExit).not.toHaveBeenCalled();
  expect(top()?.failure).toBeDefined();
});

const page = (base: object[], previous_allowed = false) => {
  const section = { base, fixed_footer: [{ type: 'button', data: {} }] };
  const scene = { type: 'composable_scene', next: 'end', data: { section } };
  return Response.json({ uuid: 'b', scene, previous_allowed });
};

const result = [{ type: 'text' }, { type: 'o-list-product', data: { clickable: false } }];
test.each([
  ['a result', page(result), 1],
  ['a way back', page(result, true), 0],
  ['a field', page([{ type: 'input' }]), 0],
  ['a choice', page([{ type: 'o-list-product', data: { clickable: true } }]), 0],
  ['another button', page([{ type: 'button' }]), 0],
])('a last page with %s: its answer can fail unnoticed: %#', async (_, last, exits) => {
  const { run, host, asked } = await start([scene('a'), last, broken()]);
  await run.goNext(0, {});
  await run.goNext(1, { action: 'done' });
  expect(asked.at(-1)?.body).toBe('{"form":{"action":"done"},"id":"b"}');
  expect(host.onExit).toHaveBeenCalledTimes(exits);
});

test('an answer that must not be repeated leads out, not back', async () => {
  const { run, host } = await start([scene('a'), broken()], { forbidsRepeating: () => true });
  await run.goNext(0, {});
  run.systemBack();
  expect(host.onExit).toHaveBeenCalledOnce();
});

const noWayBack = () => scene('b', 'continue', { previous_allowed: false });

test('an answer that got lost is the same request when it is given again', async () => {
  const { run, asked } = await start([scene('a'), broken(), scene('b')]);
  await run.goNext(0, {});
  run.systemBack();
  await run.goNext(0, {});
  const [first, again] = asked.slice(1).map(({ headers }) => headers.get('x-request-id'));
  expect(again).toBe(first);
});

test.each<[string, Response[], string, string[]]>([
  ['which the gateway has kept: the run goes on', [broken(), scene('b')], 'old', ['next']],
  [
    'which nothing undoes: the run goes on',
    [broken(), refusal(19), refusal(6), noWayBack()],
    'new',
    ['a', 'next', 'next'],
  ],
  [
    'which can be undone, or never arrived: the new one alone counts',
    [broken(), scene('a'), scene('b')],
    'new',
    ['a', 'next'],
  ],
  [
    'which never arrived: it is sent anew',
    [broken(), broken(), refusal(19), scene('b')],
    'old',
    ['next', 'a', 'next'],
  ],
  ['that was refused: it is sent anew', [refusal(44), scene('b')], 'old', ['next']],
])('after an answer %s', async (_, replies, typed, told) => {
  const { run, asked, top } = await start([scene('a'), ...replies]);
  await run.goNext(0, 'old');
  run.systemBack();
  await run.goNext(0, typed);
  expect(asked.slice(2).map(({ url }) => url.split('/').at(-1))).toEqual(told);
  expect(top()?.reply?.uuid).toBe('b');
});

test('an answer whose next step is lost for good has arrived, and isn’t asked for again', async () => {
  const { run, host, top } = await start([scene('a'), broken(), broken(), refusal(19), refusal(6)]);
  await run.goNext(0, {});
  run.systemBack();
  await run.goNext(0, {});
  expect(top()).toMatchObject({ id: 2, isMissing: true });
  run.systemBack();
  expect(host.onExit).toHaveBeenCalledOnce();
});

const photo = (uuid: string, presigned_url: string) =>
  Response.json({ uuid, scene: { type: 'take_picture', next: 'continue', presigned_url } });

test.each([
  [[photo('b', 'new')], ['b']],
  [
    [photo('b', 'old'), scene('a'), photo('c', 'new')],
    ['b', 'a', 'next'],
  ],
])(
  'the engine gives a photo a fresh address, at once or by way of the step before (%#)',
  async (replies, told) => {
    const { run, asked } = await start([scene('a'), photo('b', 'old'), ...replies]);
    await run.goNext(0, { n: 1 });
    expect((await run.renew(1))?.scene.data).toMatchObject({ presigned_url: 'new' });
    expect(asked.slice(2).map(({ url }) => url.split('/').at(-1))).toEqual(told);
  },
);

test('an answer that fails twice at a step that the engine doesn’t show again hasn’t arrived', async () => {
  const { run, top } = await start([scene('a'), refusal(14), refusal(14), refusal(19), refusal(14)]);
  await run.goNext(0, {});
  run.systemBack();
  await run.goNext(0, {});
  expect(top()).toMatchObject({ id: 2, failure: {} });
  expect(top()?.isMissing).toBeUndefined();
});

test('what the customer has corrected is never sent as it was, not even where the new answer fails', async () => {
  const { run, asked } = await start([scene('a'), broken(), refusal(19), refusal(14)]);
  await run.goNext(0, 'old');
  run.systemBack();
  await run.goNext(0, 'new');
  const sent = asked.slice(1).filter(({ url }) => url.endsWith('next'));
  expect(sent.map(({ body }) => JSON.parse(String(body)).form)).toEqual(['old', 'new']);
});

test('after a lost answer the engine is led back before it is told of the step before', async () => {
  const { run, asked, top } = await start([scene('a'), scene('b'), broken(), scene('b'), scene('a')]);
  await run.goNext(0, {});
  await run.goNext(1, {});
  run.systemBack();
  await run.goBack(1);
  expect(asked.slice(3).map(({ url }) => url.split('/').at(-1))).toEqual(['b', 'a']);
  expect(top()?.id).toBe(0);
});

test('going back is told once, and can be tried again after a failure', async () => {
  const { run, asked, top } = await start([scene('a'), scene('b'), broken(), scene('a')]);
  await run.goNext(0, {});
  expect(await Promise.all([run.goBack(1), run.goBack(1)])).toContain(false);
  expect(top()?.id).toBe(1);
  await run.goBack(1);
  expect(top()?.id).toBe(0);
  expect(asked.filter(({ url }) => url.endsWith('/steps/a'))).toHaveLength(2);
});

test('a step that forbids going back stays', async () => {
  const { run, asked } = await start([scene('a'), scene('b', 'continue', { previous_allowed: false })]);
  await run.goNext(0, {});
  await run.goBack(1);
  expect(asked).toHaveLength(2);
});

test.each([
  [refusal(49), 'Exception: No\nCode: 49\nHTTPReadResponseBodyFailedError'],
  [refusal(0), 'Exception: No\nCode: 0\nUnknown error'],
  [Response.json({}, { status: 201 }), 'Exception: Failed to load scene'],
  [Response.json({ uuid: 'a', scene: { type: 'pinpad', next: 'continue' } }), 'pinpad'],
])('a failure has its details (%#)', async (reply, details) => {
  const failure = (await start([reply])).top()?.failure;
  expect(failure && detailsOf(failure)).toContain(details);
});

test.each([
  [Response.json({ error: 'Expired', status: '403' }, { status: 403 }), 'Expired'],
  [new Response(''), undefined],
])('an upload that fails says why, where the store does (%#)', async (reply, why) => {
  const { run } = await start([scene('a'), reply]);
  expect((await run.client.uploadFile('https://store.example', new Blob()))._unsafeUnwrapErr()).toBe(why);
});

test('a run that the engine no longer knows begins anew, once', async () => {
  const { run, asked, top } = await start([scene('a'), scene('b'), refusal(7), scene('new'), refusal(7)]);
  await run.goNext(0, {});
  await run.goNext(1, {});
  await vi.waitFor(() => expect(run.state.steps).toMatchObject([{ id: 0, reply: { uuid: 'new' } }]));
  expect(asked.at(-1)?.url).toMatch(/root$/);
  await run.start();
  expect(top()?.failure).toBeDefined();
});

const resultThenMore = () => {
  const section = { base: result, fixed_footer: [{ type: 'button', data: {} }] };
  const data = { type: 'composable_scene', next: 'continue', data: { section } };
  return Response.json({ uuid: 'b', scene: data, previous_allowed: false });
};

test.each([6, 7, 18])('a run that has done its work doesn’t begin anew after code %i', async (code) => {
  const { run, host, asked } = await start([scene('a'), resultThenMore(), refusal(code)]);
  await run.goNext(0, {});
  await run.goNext(1, { action: 'done' });
  expect(host.onExit).toHaveBeenCalledOnce();
  expect(asked).toHaveLength(3);
});

test.each<[string, Response[], string[]]>([
  ['at the step before', [refusal(6), refusal(19)], ['0 a']],
  ['at the step shown', [refusal(6), scene('b')], ['0 a', '1 b', '2 failed']],
  ['nobody knows where', [refusal(6), broken()], ['0 a', '1 b', '2 failed']],
  ['nowhere', [refusal(6), refusal(6), scene('new')], ['0 new']],
])('after a lost word of Back, the engine is %s', async (_, replies, steps) => {
  const { run, asked } = await start([scene('a'), scene('b'), broken(), ...replies]);
  await run.goNext(0, {});
  expect(await run.goBack(1)).toBe(false);
  await run.goNext(1, {});
  const shown = () => run.state.steps.map(({ id, reply }) => `${id} ${reply?.uuid ?? 'failed'}`);
  await vi.waitFor(() => expect(shown()).toEqual(steps));
  expect(asked[4]?.url).toMatch(/steps\/b$/);
});

test('Back leads on where its first try had arrived, and the engine doesn’t show that step again', async () => {
  const { run, top } = await start([scene('a'), scene('b'), broken(), refusal(19)]);
  await run.goNext(0, {});
  await run.goBack(1);
  expect(await run.goBack(1)).toBe(true);
  expect(top()?.id).toBe(0);
});

test('Back doesn’t leave a step whose lost answer has done what nothing undoes', async () => {
  const { run, top } = await start([
    scene('a'),
    scene('b'),
    ...[broken(), broken(), broken()],
    ...[refusal(19), refusal(19)],
  ]);
  await run.goNext(0, {});
  await run.goNext(1, {});
  run.systemBack();
  await run.goBack(1);
  expect(await run.goBack(1)).toBe(false);
  expect(top()?.id).toBe(1);
});
