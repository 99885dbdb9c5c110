import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { applyConfiguration, getDefaultLangApp, loadSettings, settings } from './settings';

test('every key that the app reads stands in the shipped configuration or in the README', () => {
  const told = ['server/cfg/ci_prod_env.json', 'README.md'].map((file) => readFileSync(file, 'utf8')).join();
  const keys = new Set<string>();
  applyConfiguration(new Proxy({}, { get: (_, key) => void keys.add(String(key)) }));
  expect(keys).toContain('build_number');
  expect([...keys].filter((key) => !told.includes(`"${key}"`) && !told.includes(`\`${key}\``))).toEqual([]);
});

test.each([
  [{}, { buildNumber: '1', creditXferEncSecret: false }],
  [
    { build_number: 120, credit_xfer_enc_secret: true },
    { buildNumber: '120', creditXferEncSecret: true },
  ],
  [{ build_number: '1.2' }, { buildNumber: '1' }],
])('%j gives %j', (configuration, read) => {
  applyConfiguration(configuration);
  expect(settings).toMatchObject(read);
});

test('a setting of the wrong kind counts as absent', () => {
  const odd = {
    enable_general_log: 'false',
    cache_options_max_stale_duration_minutes: 30.5,
    attempts_number: 3,
    list_caches_screen: ['HOME', 7],
    list_reg_exp_pay_merchant: '9',
    secret_code_length: '6',
  };
  applyConfiguration(odd);
  expect(settings).toMatchObject({
    enableGeneralLog: true,
    cacheOptionsMaxStaleDurationMinutes: 90,
    attemptsNumber: '',
    listCachesScreen: [],
    listRegExpPayMerchant: undefined,
    secretCodeLength: 6,
  });
});

test.each([
  ['fr-CI', ['fr', 'en'], 'fr'],
  ['ar-EG', ['fr', 'en'], 'en'],
  ['fr-CI', undefined, 'en'],
])('on a phone in %s, an app that speaks %j starts in %s', (phone, supported, language) => {
  vi.stubGlobal('navigator', { language: phone });
  applyConfiguration({ lang: 'en', list_lang_supported: supported });
  expect(getDefaultLangApp()).toBe(language);
});

test.each([
  ['that is missing', async () => new Response('', { status: 404 }), 'remote'],
  ['out of reach', () => Promise.reject(new TypeError('offline')), 'remote'],
  ['that is no JSON', async () => new Response('<html>'), 'parse'],
  ['that is no object', async () => new Response('[]'), 'parse'],
  ['whose tenant is a number', async () => new Response('{"tenantId": 7}'), 'parse'],
])('a configuration %s is a failure, and can be loaded again', async (_, answer, type) => {
  const fetch = vi.fn(answer);
  vi.stubGlobal('fetch', fetch);
  expect((await loadSettings())._unsafeUnwrapErr().type).toBe(type);
  fetch.mockResolvedValue(new Response('{"tenantId": "CI"}'));
  expect((await loadSettings()).isOk()).toBe(true);
  expect(settings.tenantId).toBe('CI');
});
