import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { expect, onTestFinished, test, vi } from 'vitest';
import { type Handler, jsonReply, wholeBody } from './backend';
import { publicConfiguration } from './configuration';
import { tvHeartbeat } from './tv-heartbeat';

const KEY = 'ab'.repeat(32);
const configuration = { base_url_zaroze_di: 'https://video.example/api/', tv_heartbeat_key: KEY };
const digest = (text: string) => createHash('sha256').update(text).digest('hex');

async function beat(
  platform: Handler,
  Url = 'https://video.example/api/v1/Beat',
  tv_heartbeat_origins: string[] = [],
) {
  const body = { Url, SessionId: 's1', State: 'playing', ProgressSeconds: 12, DurationSeconds: 60 };
  const call = { method: 'POST', path: '/', headers: {}, body: Buffer.from(JSON.stringify(body)) };
  const reply = await tvHeartbeat({ ...configuration, tv_heartbeat_origins }, platform)(call);
  return reply?.status === 200 ? JSON.parse(String(await wholeBody(reply))).Status : reply?.status;
}

test.each([
  ['signed with the key', (time: number) => `s1|${time}|Ok${KEY}`, 'Ok'],
  ['signed with another key', (time: number) => `s1|${time}|Ok${'cd'.repeat(32)}`, 'BadSignature'],
  ['given to an earlier beat', (time: number) => `s1|${time - 1}|Ok${KEY}`, 'BadSignature'],
  ['that was a refusal', (time: number) => `s1|${time}|AccessDenied${KEY}`, 'BadSignature'],
])('a beat is signed, and an answer %s is checked', async (_, signed, status) => {
  const platform: Handler = async ({ path, body }) => {
    const { Timestamp, Signature } = JSON.parse(String(body));
    expect([path, Signature]).toEqual(['/v1/Beat', digest(`s1|playing|12|60|${Timestamp}${KEY}`)]);
    return jsonReply({ Status: 'Ok', Signature: digest(signed(Timestamp)).toUpperCase() });
  };
  expect(await beat(platform)).toBe(status);
});

test.each([
  'https://other.example/api/v1/Beat',
  'https://video.example/api.other.example/Beat',
  'https://video.example/api/../admin',
  'https://video.example/api/%2e%2e/admin',
  'https://video.example/api/..%2fadmin',
  'https://video.example/api/%252e%252e/admin',
  '/tv//other.example',
  '//other.example/tv/v1/Beat',
  'https://',
])('nothing is sent to %s', async (address) => {
  const platform = vi.fn();
  expect(await beat(platform, address)).toBe(400);
  expect(platform).not.toHaveBeenCalled();
});

test.each([
  ['https://video.example/api/v1/Beat/', '/v1/Beat/'],
  ['HTTPS://Video.example:443/api/v1/Beat:s=1;~/%3D?a=b%20c', '/v1/Beat:s=1;~/%3D?a=b%20c'],
  ['/tv/v1/@Beat!', '/v1/@Beat!'],
])('a beat for %s goes there', async (address, path) => {
  const platform = vi.fn(async () => null);
  await beat(platform, address);
  expect(platform).toHaveBeenCalledWith(expect.objectContaining({ path }));
});

test('a beat goes to another host where the operator lists it', async () => {
  const counter = createServer(async (request, response) => {
    const { Timestamp } = JSON.parse(String(await buffer(request)));
    response.end(
      JSON.stringify({ Status: request.url, Signature: digest(`s1|${Timestamp}|${request.url}${KEY}`) }),
    );
  });
  onTestFinished(() => counter.close().closeAllConnections());
  await once(counter.listen(0, 'localhost'), 'listening');
  const origin = `http://localhost:${(counter.address() as AddressInfo).port}`;
  const platform = vi.fn();
  expect(await beat(platform, `${origin}/ping?a=1`, [origin])).toBe('/ping?a=1');
  expect(await beat(platform, `${origin}/ping`)).toBe(400);
  expect(platform).not.toHaveBeenCalled();
});

test('the browser never gets the key', () => {
  expect(JSON.stringify(publicConfiguration(configuration))).not.toContain(KEY);
});
