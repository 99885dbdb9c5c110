import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { openCashOuts } from '../support/cash-outs';
import { button, heading } from '../support/finders';
import { pressBack } from '../support/finger';
import { walletMovements } from '../support/money';
import { enterSecretCode } from '../support/secret-code';

const closeResult = (page: Page, name: string) =>
  page.getByRole('dialog', { name }).getByRole('button', { name: fr.label_ok }).click();

test('one cash-out is accepted and one rejected: both leave the list, one is booked', async ({
  page,
  app,
}) => {
  const decisions: unknown[] = [];
  page.on(
    'request',
    (request) => request.url().endsWith('/command') && decisions.push(request.postDataJSON()),
  );
  const decide = async (label: string) => {
    await button(page, label).click();
    await enterSecretCode(page, '2580');
  };
  await app.signIn();
  const before = await walletMovements(app);
  await app.fault({ path: '/pending-transactions-histories', status: 500 });
  await openCashOuts(page);
  await button(page, fr.label_btn_try_again).click();
  await expect(page.getByText(fr.label_withdrawal_transaction('10 000', 'FCFA'))).toBeVisible();

  await button(page, 'Kiosque du Plateau').click();
  await expect(button(page, fr.label_accept)).toBeVisible();
  await expect(button(page, 'Confirmer')).toHaveCount(0);
  await app.fault({ path: '/command', status: 400, answer: { message: 'Agent indisponible.' } });
  await decide(fr.label_accept);
  await expect(page.getByRole('dialog')).toContainText('Agent indisponible.');
  await button(page, fr.label_ok).click();
  await decide(fr.label_accept);
  await expect(heading(page, 'Retrait effectué')).toBeVisible();
  await button(page, 'Retour à l’accueil').click();

  await openCashOuts(page);
  await expect(page.getByRole('article')).toHaveCount(1);
  await button(page, 'Boutique Adjamé').click();
  await decide(fr.label_reject);
  await closeResult(page, fr.label_withdrawal_rejected);
  await expect(heading(page, fr.label_no_pending_transaction)).toBeVisible();
  expect(await walletMovements(app)).toEqual([-10_100, ...before]);

  const decision = (status: string, transactionAmount: string) => ({
    actionName: 'WITHDRAWAL_CONFIRMATION',
    em: expect.any(String),
    secret: expect.any(String),
    walletId: '12',
    routeName: '/WithdrawalConfirmationPage',
    request: { pendingTransaction: expect.objectContaining({ status, transactionAmount }) },
  });
  expect(decisions.slice(1)).toEqual([decision('ACCEPTED', '10000'), decision('REJECT', '2000')]);
});

test('a yes without a page, and a lost answer, are told over the list, which is read again', async ({
  page,
  app,
}) => {
  await app.signIn();
  await page.route('**/api/command', async (route) =>
    route.fulfill({ response: await route.fetch(), json: {}, headers: {} }),
  );
  await openCashOuts(page);
  await button(page, 'Kiosque du Plateau').click();
  await button(page, fr.label_accept).click();
  await enterSecretCode(page, '2580');
  await closeResult(page, fr.label_withdrawal_accepted);
  await expect(page.getByRole('article')).toHaveText([/Boutique Adjamé/]);
  await page.route('**/api/command', (route) => route.fetch().then(() => route.abort()));
  await button(page, 'Boutique Adjamé').click();
  await button(page, fr.label_reject).click();
  await enterSecretCode(page, '2580');
  await closeResult(page, fr.title_payment_unknown);
  await expect(heading(page, fr.label_no_pending_transaction)).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('a customer without a wallet is offered one', async ({ page, app }) => {
  await app.signIn('2250701010101');
  await button(page, fr.label_accept).click();
  await openCashOuts(page);
  await expect(button(page, fr.button_dont_have_wallet)).toBeVisible();
});

test('what an agent asks for while the list is open comes into it by itself', async ({ page, app }) => {
  await app.signIn();
  await page.route('**/pending-transactions-histories', (route) => route.fulfill({ json: [] }), { times: 1 });
  await openCashOuts(page);
  await expect(heading(page, fr.label_no_pending_transaction)).toBeVisible();
  await expect(page.getByRole('article')).toHaveCount(2, { timeout: 30_000 });
});
