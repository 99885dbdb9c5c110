import { expect, it, vi } from 'vitest';
import { type Handler, jsonReply, type Reply, wholeBody } from './backend';
import { pushService } from './push-service';

const KEYS = { batch_live_api_key_android: 'live-key', batch_inbox_secret_android: 'inbox-secret' };
const SIGNED = {
  user: '2250707070707',
  // printf live-key2250707070707 | openssl dgst -sha256 -hmac inbox-secret
  key: '83c3f7ef75908930ae4aa5132c1407f755b4e9af0d4b03e2f19ec35bb2ba4177',
};
const endpoint = 'https://push.example/phone';

const backend: Handler = async ({ path, headers }) =>
  jsonReply(
    { msisdn: SIGNED.user },
    path === '/user-info' && headers.authorization === 'Bearer good' ? 200 : 401,
  );

async function ask(service: Handler | undefined, path: string, body: object, authorization = 'Bearer good') {
  const answer = new Map(pushService(KEYS, backend, service)).get(`/push${path}`);
  const call = { method: 'POST', path, headers: { authorization }, body: Buffer.from(JSON.stringify(body)) };
  const reply = (await answer?.(call)) as Reply;
  return { status: reply.status, body: String(await wholeBody(reply)) };
}

it.each([
  ['/inbox', { maxPageSize: 10, after: 'n-9' }, { limit: 100 }],
  ['/read', { identifier: 'n-9' }, {}],
  ['/subscribe', { endpoint, keys: { p256dh: 'p', auth: 'a' } }, {}],
])('%s is signed for the number that the backend knows the caller by', async (path, body, more) => {
  const service = vi.fn<Handler>(async () => jsonReply({}));
  expect((await ask(service, path, body, 'Bearer bad')).status).toBe(401);
  expect(service).not.toHaveBeenCalled();

  expect(await ask(service, path, { ...body, user: '2250101010101' })).toEqual({ status: 200, body: '{}' });
  const [sent] = service.mock.lastCall ?? [];
  expect(JSON.parse(String(sent?.body))).toEqual({ ...body, ...more, ...SIGNED });
  expect(sent?.headers).not.toHaveProperty('authorization');
});

it.each([
  'http://push.example/phone',
  'https://10.0.0.5/admin',
  'https://2130706433/',
  'https://[::1]/',
  'https://localhost/',
  'https://ledger/',
  'https://ledger.internal/',
  'https://push.example:6379/',
  'https://push.example\\@10.0.0.5/',
  'phone',
])('no message is ever sent to %s', async (endpoint) => {
  const service = vi.fn<Handler>();
  expect((await ask(service, '/subscribe', { endpoint, keys: { p256dh: 'p', auth: 'a' } })).status).toBe(400);
  expect(service).not.toHaveBeenCalled();
});

it.each<[string, Reply]>([
  ['nothing', { status: 200 }],
  ['no content', { status: 204 }],
  ['a page', { status: 200, body: Buffer.from('<html>') }],
])('a backend that answers with %s for the caller is a failure, not an empty inbox', async (_, profile) => {
  const answer = new Map(pushService(KEYS, async () => profile, vi.fn<Handler>())).get('/push/inbox');
  const headers = { authorization: 'Bearer good' };
  expect(await answer?.({ method: 'POST', path: '', headers, body: Buffer.from('{}') })).toEqual({
    status: 502,
  });
});

it('unsubscribes a phone whose session is over', async () => {
  const service = vi.fn<Handler>(async () => jsonReply({}));
  expect((await ask(service, '/unsubscribe', { endpoint }, '')).status).toBe(200);
  expect(String(service.mock.lastCall?.[0].body)).toBe(JSON.stringify({ endpoint }));
});

it.each<[string, Handler | undefined, object]>([
  ['refuses the key', async () => jsonReply({ code: 401 }, 401), { status: 502, body: '' }],
  ['gives no answer', async () => null, { status: 502, body: '' }],
  ['has no address', undefined, { status: 200, body: '{}' }],
])('where the push service %s', async (_, service, reply) => {
  expect(await ask(service, '/inbox', {})).toEqual(reply);
});
