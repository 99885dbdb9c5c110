import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { publicConfiguration, readConfiguration } from './configuration';

const WANTED = { ref_unlock_wallet_account: true, hideContactAgent: false };
const BACKEND = { ...WANTED, base_url: 'https://backend.example' };

test.each([
  ['a backend alone', BACKEND, { ref_unlock_wallet_account: false, hideContactAgent: true }],
  [
    'its mini-services and chat too',
    { ...BACKEND, base_url_devoze: 'https://engine.example', dimelo_domain_name: 'chat.example' },
    WANTED,
  ],
  ['the sandbox', { ...WANTED, dimelo_domain_name: 'chat.localhost' }, WANTED],
])('the app leads only to what there is: %s', (_, configuration, expected) => {
  expect(publicConfiguration(configuration)).toMatchObject(expected);
});

test.each([
  ['{\n"a": 1\n"redis_url": "secret"\n}', 'is no JSON: see line 3'],
  ['{\n"a": 1,\n"redis_url": secret\n}', 'is no JSON: see line 3'],
  ['{\n"a": "secret', 'is no JSON: see line 2'],
  ['{ "redis_url": "https://secret.example" }', '"redis_url" must be a whole address'],
  ['{ "base_url": "redis://secret.example" }', '"base_url" must be a whole address'],
  ['{ "trusted_proxies": ["10.0.0.0/8", "secret"] }', '"trusted_proxies.1" must be an address'],
  ['{ "trusted_proxies": ["10.0.0.0/33"] }', '"trusted_proxies.0" must be an address'],
  ['{ "certificate_authority_file": "secret" }', '"certificate_authority_file" must name a file'],
  [
    '{ "base_url": "http://a.example", "certificate_pinning_fingerprint": "secret" }',
    '"certificate_pinning_fingerprint" needs a "base_url"',
  ],
  ['{ "web_page_hosts": "secret" }', '"web_page_hosts" must be a list'],
])('a mistake in the settings is named, and nothing of them told: %s', async (content, message) => {
  const file = join(mkdtempSync(join(tmpdir(), 'settings-')), 'my.json');
  writeFileSync(file, content);
  const error = await readConfiguration(file).catch(String);
  expect(error).toContain(message);
  expect(error).toContain('my.json');
  expect(error).not.toContain('secret');
});

test('a setting may be null, empty or one that only the app knows', async () => {
  const file = join(mkdtempSync(join(tmpdir(), 'settings-')), 'my.json');
  const settings = { trusted_proxies: ['::1', '10.0.0.0/8'], redis_url: '', attempts_number: '3' };
  writeFileSync(file, JSON.stringify({ ...settings, base_url: null }));
  expect(await readConfiguration(file)).toEqual(settings);
});
