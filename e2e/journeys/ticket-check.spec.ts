import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/camera';
import { button, heading } from '../support/finders';
import { pressBack, resultRead } from '../support/finger';
import { chooseTickets } from '../support/marketplace';
import { confirmWithCode } from '../support/secret-code';

test('an organiser admits each ticket once', async ({ page, app, camera }) => {
  await app.signIn();
  await chooseTickets(page);
  await confirmWithCode(page);
  await button(page, 'Voir mes billets').waitFor();
  await resultRead(page);
  await button(page, 'Voir mes billets').click();
  await expect(page.getByText(/TK-\d+/)).toHaveCount(3);
  const [scanned = '', typed = ''] =
    (await page.getByText(/TK-\d+/).allInnerTexts()).join().match(/TK-\d+/g) ?? [];
  camera.show(scanned);

  await app.signIn('2250505050505');
  await button(page, fr.label_my_profile_navigation_bottom).click();
  await button(page, new RegExp(fr.label_settings)).click();
  await button(page, fr.label_scan_tickets).click();
  const confirm = () => button(page, fr.label_confirm).click();
  const expectTold = async (text: string, after: () => Promise<unknown>) => {
    await after();
    await expect(page.getByRole('alert').getByText(text)).toBeVisible();
  };

  await page.getByLabel(fr.label_event_id).fill('EVT-RIEN');
  await confirm();
  await expect(page.getByText(fr.label_error_event_id)).toBeVisible();
  await page.getByLabel(fr.label_event_id).fill('EVT-JAZZ');
  await expect(page.getByText(fr.label_error_event_id)).toBeHidden();
  await expectTold(fr.label_status_ticket_checked, confirm);
  await expectTold(fr.label_status_ticket_already_scanned, () => button(page, fr.label_scan_again).click());

  const field = page.getByLabel(fr.label_ticket_number);
  await field.fill('TK-00000000');
  await expectTold(fr.label_status_ticket_wrong_code, confirm);
  await field.fill(typed);
  const early = { code: 4010, message: 'Le contrôle ouvre à 18 h.' };
  await app.fault({ path: '/verifyTicketsEvent', status: 409, answer: early });
  await expectTold(early.message, confirm);
  await app.fault({ path: '/verifyTicketsEvent', status: 503, answer: { code: 503 } });
  await expectTold(fr.general_error, confirm);
  // The ticket is admitted, but the network breaks before the phone hears of it.
  await page.route('**/verifyTicketsEvent', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await expectTold(fr.noInternetException, confirm);
  // The next check hangs, and Back calls it off. What it tells in the end is read when the ticket is checked again.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/verifyTicketsEvent', (route) => answered.then(() => route.continue()), { times: 1 });
  await confirm();
  const wait = page.getByRole('status', { name: fr.label_loading });
  await wait.waitFor();
  await pressBack(page);
  await expect(wait).toBeHidden();
  answer();
  await expectTold(fr.label_status_ticket_checked, confirm);
  await expect(field).toHaveValue('');

  await pressBack(page);
  await button(page, fr.label_cancel).click();
  await expect(heading(page, fr.title_scan_ticket)).toBeVisible();
  await pressBack(page);
  await button(page, fr.label_btn_close_event_scan).click();
  await expect(field).toHaveCount(0);
  await expect(page.getByLabel(fr.label_event_id)).toHaveValue('EVT-JAZZ');
});
