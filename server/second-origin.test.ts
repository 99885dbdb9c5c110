import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { request } from 'undici';
import { expect, onTestFinished, test, vi } from 'vitest';
import { html, site, sitePage, sites } from '../sandbox/kit/sites';
import type { Configuration } from './configuration';
import { type Site, withSecondOrigin } from './second-origin';

site('club', ({ url }) => html(url));

const LIVE = { pages_host: 'pages.example', deeplink_host: 'app.example' };
const local = sitePage({ headers: new Headers({ host: 'localhost:3000' }) }, 'club', '/api/a?b');

async function ask(
  configuration: Configuration,
  findSite: (name: string) => Site | undefined,
  options: object,
) {
  const listener = withSecondOrigin((_, response) => response.end('the app'), configuration, findSite);
  const server = createServer(listener).listen(0, '127.0.0.1');
  onTestFinished(() => void server.close());
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  return request(`http://127.0.0.1:${port}/api/a?b`, options);
}

test.each([
  [{}, 'localhost:3000', 'the app'],
  [{}, 'club.localhost:3000', local],
  [{}, 'other.localhost:3000', ''],
  [LIVE, 'app.example', 'the app'],
  [LIVE, 'Club.Pages.example', 'https://club.pages.example/api/a?b'],
  [LIVE, 'other.club.pages.example', ''],
])('with %o, %s answers "%s"', async (configuration, host, expected) => {
  const { body } = await ask(configuration, (name) => sites.get(name), { headers: { host } });
  expect(await body.text()).toBe(expected);
});

test.each([
  ['the body of a GET doesn’t count', { method: 'GET', body: 'a' }, 200],
  ['a method that no page knows is an error', { method: 'TRACE' }, 500],
  ['a page that breaks off before its first piece is none', { method: 'POST' }, 502],
])('every request gets an answer: %s', async (_, options, status) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const broken = () => new ReadableStream({ pull: (page) => page.error(new Error('gone')) });
  const partner: Site = ({ method }) => new Response(method === 'POST' ? broken() : 'page');
  const headers = { host: 'club.pages.example' };
  const { statusCode, body } = await ask(LIVE, () => partner, { ...options, headers });
  await body.dump();
  expect(statusCode).toBe(status);
});
