import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { request } from 'undici';
import { expect, onTestFinished, test } from 'vitest';
import { html, site, sitePage, sites } from '../sandbox/kit/sites';
import { withSecondOrigin } from './second-origin';

site('club', ({ url }) => html(url));

const LIVE = { pages_host: 'pages.example', deeplink_host: 'app.example' };
const local = sitePage({ headers: new Headers({ host: 'localhost:3000' }) }, 'club', '/api/a?b');

test.each([
  [{}, 'localhost:3000', 'the app'],
  [{}, 'club.localhost:3000', local],
  [{}, 'other.localhost:3000', ''],
  [LIVE, 'app.example', 'the app'],
  [LIVE, 'Club.Pages.example', 'https://club.pages.example/api/a?b'],
  [LIVE, 'other.club.pages.example', ''],
])('with %o, %s answers "%s"', async (configuration, host, expected) => {
  const listener = withSecondOrigin(
    (_, response) => response.end('the app'),
    configuration,
    (name) => sites.get(name),
  );
  const server = createServer(listener).listen(0, '127.0.0.1');
  onTestFinished(() => void server.close());
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  const { body } = await request(`http://127.0.0.1:${port}/api/a?b`, { headers: { host } });
  expect(await body.text()).toBe(expected);
});
