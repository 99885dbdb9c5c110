import { once } from 'node:events';
import { createServer, get, type IncomingMessage, type RequestListener, type Server } from 'node:http';
import { createServer as createTlsServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterEach, expect, it, vi } from 'vitest';
import { createGateway } from './gateway';
import { operatorBackend } from './operator-backend';
import { selfSignedCertificate } from './test-certificate';

const { key, cert, fingerprint } = selfSignedCertificate();
const otherFingerprint = selfSignedCertificate().fingerprint;

const servers: Server[] = [];
afterEach(() => {
  vi.restoreAllMocks();
  for (const server of servers.splice(0)) server.close().closeAllConnections();
});

async function listen(server: Server): Promise<number> {
  servers.push(server);
  await new Promise<void>((resolve) => server.listen(0, resolve));
  return (server.address() as AddressInfo).port;
}

/** A backend below "/v1", and the address of a gateway that forwards to it. */
async function gatewayTo(
  answer: RequestListener,
  options: Partial<Parameters<typeof operatorBackend>[0]> = {},
): Promise<string> {
  const port = await listen(createTlsServer({ key, cert }, answer));
  const baseUrl = `https://localhost:${port}/v1/`;
  const backend = operatorBackend({ baseUrl, ca: cert, fingerprint, ...options });
  const pages = (_: IncomingMessage, response: { end(text: string): void }) => response.end('a page');
  const configuration = {
    base_url: baseUrl,
    tenantId: 'ci',
    encrypt: 'e'.repeat(32),
    certificate_pinning_fingerprint: fingerprint,
    batch_live_api_key_android: 'live-key',
    batch_inbox_secret_android: 'inbox-secret',
  };
  return `http://localhost:${await listen(createServer(createGateway({ configuration, backend, pages })))}`;
}

const quiet = () => vi.spyOn(console, 'error').mockImplementation(() => {});

it.each([
  ['the pinned certificate', {}, 200, null],
  ['one of two pinned certificates', { fingerprint: [otherFingerprint, fingerprint] }, 200, null],
  ['a trusted certificate without a pin', { fingerprint: '' }, 200, null],
  [
    'a trusted certificate that is not the pinned one',
    { fingerprint: otherFingerprint },
    526,
    'bad-certificate',
  ],
  ['the pinned certificate that nobody vouches for', { ca: undefined }, 526, 'bad-certificate'],
])('with %s', async (_, options, status, failure) => {
  quiet();
  const answer = vi.fn<RequestListener>((_, response) => response.end('{}'));
  const gateway = await gatewayTo(answer, options);

  const response = await fetch(`${gateway}/api/user-info`, { headers: { authorization: 'Bearer token' } });

  expect(response.status).toBe(status);
  expect(response.headers.get('x-gateway-failure')).toBe(failure);
  expect(answer).toHaveBeenCalledTimes(status === 200 ? 1 : 0);
});

it('forwards what the app sends and nothing of the browser', async () => {
  const seen: { url?: string; headers?: IncomingMessage['headers']; body?: string } = {};
  const gateway = await gatewayTo(async (request, response) => {
    Object.assign(seen, { url: request.url, headers: request.headers, body: await text(request) });
    response.writeHead(422, { 'content-type': 'application/json', 'set-cookie': 'session=1' });
    response.end('{"code":"WRONG"}');
  });

  const response = await fetch(`${gateway}/api/deeplinks/a%20b?x=1`, {
    method: 'POST',
    headers: {
      'x-tenantId': 'ci',
      authorization: 'Bearer token',
      cookie: 'a=b',
      origin: gateway,
      'x-forwarded-for': '10.0.0.1',
    },
    body: '{"amount":"500"}',
  });

  expect(response.status).toBe(422);
  expect(await response.json()).toEqual({ code: 'WRONG' });
  expect(response.headers.has('set-cookie')).toBe(false);
  expect(seen).toMatchObject({ url: '/v1/deeplinks/a%20b?x=1', body: '{"amount":"500"}' });
  expect(seen.headers).toMatchObject({ 'x-tenantid': 'ci', authorization: 'Bearer token' });
  expect(seen.headers?.['x-forwarded-for']).toMatch(/^[:f]*(127\.0\.0\.|::)1$/);
  expect(seen.headers).not.toHaveProperty('cookie');
  expect(seen.headers).not.toHaveProperty('origin');
});

it('lets no other website read what the backend says of the line that calls', async () => {
  const gateway = await gatewayTo((_, response) => {
    response.writeHead(200, { 'access-control-allow-origin': '*' }).end('{"access_token":"token"}');
  });
  const { headers } = await fetch(`${gateway}/api/dedud/token`, { method: 'POST', body: '{}' });
  expect(headers.has('access-control-allow-origin')).toBe(false);
});

it('passes on the first reason of a refusal, byte for byte', async () => {
  const reason = Buffer.from('Code erroné, رمز خاطئ').toString('latin1');
  const gateway = await gatewayTo((_, response) => {
    response.writeHead(412, { errorMessages: [reason, 'another'] }).end(Buffer.from('{}'));
  });
  expect((await fetch(`${gateway}/api/activate`)).headers.get('errorMessages')).toBe(reason);
});

it('tells the backend where a caller calls from, whatever they ask it to leave out', async () => {
  const gateway = await gatewayTo((request, response) => response.end(JSON.stringify(request.headers)));
  const headers = { connection: 'X-Forwarded-For , x-hop', 'x-hop': '1' };
  const [response] = await once(get(`${gateway}/api/dedud/token`, { headers }), 'response');
  const seen = JSON.parse(await text(response));
  expect(seen).toHaveProperty('x-forwarded-for');
  expect(seen).not.toHaveProperty('x-hop');
});

it('never leaves the base address', async () => {
  const answer = vi.fn<RequestListener>((_, response) => response.end());
  const gateway = await gatewayTo(answer);

  for (const path of [
    '/api/..%2fadmin',
    '/api/x/%2e%2e%5cadmin',
    '/api/..;/admin',
    '/api/%252e%252e/admin',
    '/api/%E0%A4%A',
  ]) {
    expect((await fetch(gateway + path)).status, path).toBe(400);
  }
  expect(await (await fetch(`${gateway}/api/%2e%2e/admin`)).text()).toBe('a page');
  expect(answer).not.toHaveBeenCalled();
});

it('tells a late answer from a missing connection', async () => {
  quiet();
  const slow = await gatewayTo(() => {}, { answerTimeout: 50 });
  const late = await fetch(`${slow}/api/templates`, { method: 'POST' });
  expect([late.status, late.headers.get('x-gateway-failure')]).toEqual([504, 'timeout']);

  const broken = await gatewayTo((request) => request.socket.destroy());
  const lost = await fetch(`${broken}/api/templates`, { method: 'POST' });
  expect([lost.status, lost.headers.get('x-gateway-failure')]).toEqual([502, 'connection']);
});

it('passes an answer on while it still arrives', async () => {
  let finish = () => {};
  const gateway = await gatewayTo((_, response) => {
    response.write('first');
    finish = () => response.end('last');
  });

  const response = await fetch(`${gateway}/api/file`);
  const reader = response.body?.pipeThrough(new TextDecoderStream()).getReader();
  expect((await reader?.read())?.value).toBe('first');
  finish();
  expect((await reader?.read())?.value).toBe('last');
});

it('keeps the secrets of the configuration from the browser', async () => {
  const gateway = await gatewayTo(() => {});
  const configuration = await (await fetch(`${gateway}/assets/cfg/ci_prod_env.json`)).json();
  expect(configuration).toEqual({
    tenantId: 'ci',
    base_url: expect.stringMatching(/\/v1\/$/),
    base_url_devoze: '/mini-services',
    base_url_zaroze_di: '/tv',
    ref_unlock_wallet_account: false,
    hideContactAgent: true,
  });
});

it('logs a failed call so that it can be found, and nothing that it carries', async () => {
  const log = quiet();
  const gateway = await gatewayTo((request) => request.socket.destroy());
  const headers = { 'x-request-id': 'id-1', authorization: 'Bearer token' };
  await fetch(`${gateway}/api/pay?to=0707070707`, { method: 'POST', headers, body: '{"secret":"2580"}' });
  const lines = log.mock.calls.map((parts) => parts.join(' '));
  expect(lines).toEqual([
    expect.stringMatching(/^localhost:\d+ gave no answer \(connection\) to POST \/pay id-1: /),
  ]);
  expect(lines.join()).not.toMatch(/token|0707|2580/);
});
