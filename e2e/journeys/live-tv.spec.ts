import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { onScreen } from '../support/finger';
import { openByLink } from '../support/links';
import { choosePass, openLiveMatch } from '../support/live-tv';
import { confirmWithCode } from '../support/secret-code';
import { back, expectFrames, press, video } from '../support/tv';

test('a match asks for its pass, then plays with its countdown until the time is up', async ({
  page,
  app,
}) => {
  await page.clock.install();
  await app.signIn();
  await openLiveMatch(page);
  await button(page, 'Regarder en direct').click();
  await expect(heading(page, 'Abonnement requis')).toBeVisible();
  await button(page, 'Ignorer').click();
  await expect(heading(page, 'Abonnement requis')).toBeHidden();

  await choosePass(page);
  await confirmWithCode(page);
  await button(page, 'Voir le match').waitFor();
  await onScreen(page);
  await button(page, 'Voir le match').click();
  await button(page, 'Regarder en direct').click();
  await expectFrames(page);
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText(/Temps restant[\d:]{5,8}/);
  await expect(timer).not.toHaveText((await timer.textContent()) ?? '');

  await page.clock.fastForward('02:00:00');
  await expect(page.getByText('Votre temps de visionnage est écoulé.')).toBeVisible();
  await expect(video(page)).toBeHidden();
  await expect(heading(page, 'Programme complet des matchs')).toBeVisible();
});

test('the tournament is tried again, and lists the matches of each channel', async ({ page, app }) => {
  await app.signIn();
  await app.fault({ path: '/programs', status: 500 });
  await button(page, 'La Coupe en direct').first().click();
  await button(page, 'Réessayer').click();
  await button(page, 'Voir tout le programme').click();
  await expect(page.getByRole('listitem').first()).toContainText('En direct');
  await page.getByRole('tab', { name: 'Coupe 2' }).click();
  await expect(page.getByRole('listitem').first()).toContainText('Groupe BProchain match');
  await expect(button(page, 'Regarder en direct')).toBeHidden();
});

test('a channel is found by its category or the filter, and plays after a failure', async ({ page, app }) => {
  await page.clock.install();
  await app.signIn();
  await button(page, 'La télé en direct').first().click();
  await expect(button(page, /Plateau Info/)).toBeVisible();
  await page.getByRole('tab', { name: 'Musique' }).click();
  await expect(button(page, /Tempo Maquis/)).toBeVisible();
  await expect(button(page, /Plateau Info/)).toBeHidden();

  await button(page, 'Chaînes').click();
  const channels = button(page, /En cours · .*\d\d:\d\d · /);
  await expect(channels).toHaveCount(4);
  await app.fault({ path: '/screens/data', status: 500 });
  await button(page, 'Filtrer les chaînes').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Réessayer' }).click();
  await sheet.getByRole('button', { name: 'Découverte' }).click();
  await sheet.getByRole('button', { name: 'Filtrer' }).click();
  await expect(channels).toHaveCount(2);

  await button(page, /Escales/).click();
  await app.fault({ path: '/tv/v1/Live/License', status: 403, times: 9 });
  await button(page, 'Regarder en direct').click();
  await expect(page.getByText('La diffusion a été interrompue.')).toBeVisible();
  await app.sandbox('/sandbox/faults', { faults: [] });
  await button(page, 'Regarder en direct').click();
  await expectFrames(page);
  await expect(page.getByRole('timer')).toBeHidden();
  const onAir = page.getByRole('heading', { level: 2 });
  // The page below goes a moment later than the first pictures come.
  await expect(onAir).toHaveCount(1);
  const first = await onAir.innerText();
  await page.clock.fastForward('01:00:00');
  await expect(onAir).not.toHaveText(first);
  await press(page, 'Fermer le lecteur');
  await expect(video(page)).toBeHidden();

  await back(page);
  await button(page, 'Découverte').click();
  await expect(sheet.getByRole('button', { name: 'Découverte' })).toHaveAttribute('aria-pressed', 'true');
  await sheet.getByRole('button', { name: /Effacer/ }).click();
  await expect(channels).toHaveCount(4);
});

test('a guest is asked to sign in for the tournament', async ({ page, app }) => {
  await page.goto('/');
  await button(page, fr.label_continue_as_guest).click();
  await button(page, fr.label_btn_skip).click();
  await button(page, 'La Coupe en direct').first().click();
  const signIn = page.getByRole('dialog').getByRole('button', { name: /connecter/i });
  await expect(signIn).toBeVisible();
  await openByLink(page, app, { routeName: '/CanChannelsPagePath' });
  await expect(signIn).toBeVisible();
});
