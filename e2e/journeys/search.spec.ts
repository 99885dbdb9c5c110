/*
 * Drives the search page in a browser, first as a guest and then signed in. The guest journey
 * intercepts the page's data requests, notes the texts asked for and holds one answer back until a
 * newer search has shown its result. The signed-in journey has a request fail in the middle of a
 * search, then opens results that lead to pages of the app. Both keep using the same text field,
 * so a step depends on the page that the earlier ones left open.
 */
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { pressBack } from '../support/finger';

test('a guest finds an event, and a late answer changes nothing', async ({ page }) => {
  await page.goto('/');
  await button(page, fr.label_continue_as_guest).click();
  await button(page, fr.label_btn_skip).click();
  await button(page, fr.label_search).click();
  const field = page.getByRole('textbox', { name: fr.label_hint_search });
  await expect(field).toBeFocused();

  const asked: string[] = [];
  let answerLate = async () => {};
  await page.route('**/api/public/screens/data', (route) => {
    const text = route.request().postDataJSON().search?.searchedText;
    if (text) asked.push(text);
    if (text !== 'musique') return route.continue();
    answerLate = () => route.continue();
  });
  await field.fill('musique');
  // The request has to be held before the text changes, or no answer would be left to come late.
  await expect.poll(() => asked).toEqual(['musique']);
  await field.fill('j');
  await field.fill('jazz');
  await expect(button(page, /Nuit de l’afro-jazz/)).toBeVisible();
  // Listens before the held request is let go, so that its end can't be missed.
  const late = page.waitForEvent('requestfinished', (request) => /musique/.test(request.postData() ?? ''));
  await answerLate();
  await late;

  await button(page, /Nuit de l’afro-jazz/).click();
  await expect(button(page, 'Acheter des billets')).toBeVisible();
  await pressBack(page);
  // A list of one pattern demands exactly one button, so a result added by the late answer would
  // fail here.
  await expect(page.getByRole('main').getByRole('button')).toHaveText([/Nuit de l’afro-jazz/]);
  expect(asked).toEqual(['musique', 'jazz']);
});

test('a customer finds the app’s own pages, also after a failure', async ({ page, app }) => {
  await app.signIn();
  await expect(button(page, 'Transfert d’argent')).toBeVisible();
  await button(page, fr.label_search).click();
  const field = page.getByRole('textbox', { name: fr.label_hint_search });
  await field.fill('5G');
  await expect(heading(page, fr.title_empty_search)).toBeVisible();

  await app.fault({ path: '/screens/data', status: 500, answer: { message: 'Recherche en panne.' } });
  await field.fill('sc');
  await expect(button(page, fr.label_btn_try_again)).toBeVisible();
  // What broke down is the operator's own business.
  await expect(page.getByText('Recherche en panne.')).toHaveCount(0);
  await button(page, fr.label_btn_try_again).click();
  await button(page, /Scanner des billets/).click();
  await expect(page.getByLabel(fr.label_event_id)).toBeVisible();
  await pressBack(page);
  await page.context().grantPermissions(['geolocation']);
  await field.fill('boutiques');
  await button(page, /^Boutiques/).click();
  await expect(heading(page, fr.label_shops_around_you)).toBeVisible();
  await pressBack(page);
  await button(page, fr.label_clear).click();
  await expect(page.getByRole('main').getByRole('button')).toHaveCount(0);
});
