import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { importContacts } from '../support/contacts';
import { button, heading, tab } from '../support/finders';
import { pressBack } from '../support/finger';
import { pickNumber } from '../support/line';

async function openReferral(page: Page, way: string): Promise<void> {
  await tab(page, 'Marketplace').click();
  await button(page, 'Inviter').click();
  await button(page, way).click();
}

test('two contacts are chosen, the blocked one is removed, and the other is invited', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openReferral(page, 'Inviter des proches');
  const confirm = button(page, fr.label_confirm);
  await expect(confirm).toBeDisabled();
  await button(page, fr.label_select_number).click();
  await pickNumber(page, '0707070707');
  await expect(page.getByText(fr.label_referral_current_number_error)).toBeVisible();
  await pickNumber(page, '0708080808');
  await expect(page.getByText('Cette personne utilise déjà Tavik.')).toBeVisible();
  await pickNumber(page, '0711111111');
  await expect(page.getByRole('textbox', { name: fr.label_input_contacts })).toHaveCount(0);
  await button(page, fr.label_add).click();
  await expect(page.getByRole('textbox', { name: fr.label_input_contacts })).toHaveValue('');
  await importContacts(page, { Aya: ['07 22 22 22 22'] });
  await button(page, /Aya/).click();
  await expect(page.getByText('2/2 MAX')).toBeVisible();
  await expect(button(page, fr.label_add)).toBeDisabled();

  const blocked = page.getByText(/déjà parrainé/);
  await confirm.click();
  await expect(blocked).toBeVisible();
  await button(page, /^Retirer 07.11/).click();
  await expect(blocked).toBeHidden();
  await confirm.click();
  await expect(heading(page, 'Invitation envoyée')).toBeVisible();
  await expect
    .poll(async () => JSON.stringify(await app.events()))
    .toContain('"selected_numbers":[["2250722222222"]]');
  await button(page, 'Mes filleuls').click();
  await expect(page.getByText('Aya', { exact: true })).toBeVisible();

  await pressBack(page);
  await openReferral(page, 'Mes gains');
  await expect(page.getByText('Salif Bamba')).toBeVisible();
  await button(page, fr.label_open).click();
  await page.getByRole('dialog').getByText('Crédit').click();
  await button(page, fr.label_show_result).click();
  await expect(page.getByText('Salif Bamba')).toHaveCount(0);
  await expect(page.getByText('Moussa Diallo')).toBeVisible();
});

test('each failure and each question of the server has a way on', async ({ page, app }) => {
  await app.signIn();
  await page.route('**/screens/data', async (route) => {
    if (route.request().postDataJSON()?.screenName !== 'REFERRAL_CONFIRM') return route.fallback();
    await route.fulfill({ json: { max: 'two' } });
  });
  await openReferral(page, 'Inviter des proches');
  await button(page, fr.label_select_number).click();
  await pickNumber(page, '0733333333');
  await expect(page.getByText('1/5 MAX')).toBeVisible();
  await expect(page.getByText('07 33 33 33 33')).toBeVisible();
  const confirm = button(page, fr.label_confirm);
  await expect(confirm).toBeDisabled();
  await page.unroute('**/screens/data');
  await button(page, fr.label_btn_try_again).click();

  const path = '/referral/confirm';
  await app.fault({ path, status: 400 });
  const sent = page.waitForRequest(`**${path}`);
  await confirm.click();
  const body = (await sent).postDataJSON();
  expect(body.request).toEqual({
    channel: 'SMS',
    referralContacts: [{ inviteContactMsisdn: '2250733333333', inviteContactName: '' }],
  });
  const told = page.getByRole('dialog', { name: fr.title_referral_not_sent });
  await told.getByRole('button', { name: fr.label_ok }).click();

  const question = {
    showConfirmDialog: true,
    screenData: { title: 'Sûr ?' },
    dialogConfirmAction: { path, body },
  };
  for (const choice of [fr.label_cancel, fr.label_continue]) {
    await app.fault({ path, status: 200, answer: { subscriptionResponse: question } });
    await confirm.click();
    await button(page, choice).click();
    await expect(page.getByRole('dialog', { name: 'Sûr ?' })).toHaveCount(0);
  }
  await expect(heading(page, 'Invitation envoyée')).toBeVisible();
});
