// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { http } from '@/core/http-client';
import '@/organisms/balances/wallet-accounts/register';
import '@/organisms/transactions/confirm-payment/register';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import { eventually, expectOpen, given, pages, startApp } from '@/testing/app-fixture';

const SHEET = '/otherWalletAccountsPagePath';
const GIFTS = '/BasicScreenPagePath';

const destinationModel = { routeName: GIFTS, screenName: 'GIFT_CARDS', access_mode: { enable: 'true' } };
const template = {
  organisms: {
    accounts: {
      organismName: 'org_list_card_wallet_sub_account',
      items: [{ subTitle: '{{title}}', action: { screenName: 'MY_WALLET', body: { walletId: 'savings' } } }],
    },
    button: {
      organismName: 'org_sticked_buttons',
      labelButton: 'Give a gift card',
      enableConfirm: 'true',
      goToDestination: 'true',
      destinationModel,
    },
  },
};

const heard = vi.fn();
function Wallet() {
  useRefresh('MY_WALLET', heard);
  return null;
}

beforeEach(async () => {
  heard.mockClear();
  vi.spyOn(http, 'send').mockImplementation(async ({ path }) => {
    const isTemplates = path.endsWith('/templates');
    const body = isTemplates ? { ACCOUNTS: btoa(JSON.stringify(template)) } : { title: 'Savings' };
    return ok({ status: 200, body });
  });
  await remember({ token: 'token', templates: undefined });
  await startApp({ '/Wallet': { page: async () => ({ default: Wallet }) }, ...pages(GIFTS) });
  navigate(SHEET, { body: { screenName: 'ACCOUNTS' } });
});

const press = (name: string) =>
  eventually(() => {
    const button = [...document.querySelectorAll('button')].find(
      (button) => (button.getAttribute('aria-label') ?? button.textContent) === name,
    );
    expect(button).toBeDefined();
    button?.click();
  });

test('the wallet shows the account that is chosen, and the sheet closes', async () => {
  await press('Savings');
  await expectOpen(['/Wallet']);
  expect(heard.mock.calls).toEqual([[{ body: { walletId: 'savings' } }]]);
});

test('the page that the button opens is asked for with all that its destination says', async () => {
  await press('Give a gift card');
  await expectOpen([GIFTS]);
  await eventually(() =>
    expect(given.get(GIFTS)?.data).toMatchObject({ body: { screenName: 'GIFT_CARDS' } }),
  );
});
