import { expect, test } from 'vitest';
import { publicConfiguration } from './configuration';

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
