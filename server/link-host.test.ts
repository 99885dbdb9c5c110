import { createServer, get, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, expect, it } from 'vitest';
import { createGateway } from './gateway';

const gateway = createGateway({
  configuration: { base_host_deep_link: 'links.tavik.example', deeplink_host: 'tavik.example' },
  backend: async () => null,
  pages: (_, response) => response.end('the app'),
});
const server = createServer(gateway).listen(0);
afterAll(() => server.close());

const visit = (host: string, path: string, headers = {}) =>
  new Promise<IncomingMessage>((resolve) => {
    const { port } = server.address() as AddressInfo;
    get({ port, path, headers: { host, ...headers } }, resolve);
  });

const long = (link: string) => `/?apn=app&link=${encodeURIComponent(link)}`;

it.each([
  [
    long('https://tavik.example/?routeName=TopUpMainPage&title=a%20b'),
    '/?routeName=TopUpMainPage&title=a%20b',
  ],
  ['/?link=https://tavik.example/?routeName=TopUpMainPage', '/?routeName=TopUpMainPage'],
  [long('https://tavik.example/merchantPayment/123456'), '/merchantPayment/123456'],
  [long('https://elsewhere.example/?id=7'), '/?id=7'],
  [long('https://elsewhere.example//elsewhere.example/'), '//elsewhere.example/'],
  [long('javascript:alert(1)'), '/'],
  [long('https://'), '/'],
  ['/a-1', '/'],
  ['//', '/'],
])('%s of the link host leads to %s of the app', async (link, path) => {
  const { statusCode, headers } = (await visit('links.tavik.example', link)).resume();
  expect([statusCode, headers.location]).toEqual([302, `https://tavik.example${path}`]);
});

it('tells the app of a link on a page that it shows in a frame', async () => {
  const link = 'https://tavik.example/?id=7';
  const page = await visit('links.tavik.example', long(link), { 'sec-fetch-dest': 'iframe' });
  expect(page.headers['content-security-policy']).toBe('frame-ancestors https://tavik.example');
  expect(await text(page)).toContain(JSON.stringify({ link }));
});

it('sends nobody away who is with the app already', async () => {
  expect((await visit('tavik.example', long('https://tavik.example/?id=7'))).resume().statusCode).toBe(200);
});
