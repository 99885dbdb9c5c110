/*
 * Drives the TV player in a browser, from the first frame of a film to casting it, and checks both
 * what the customer sees and what the page sends. Each test signs in, opens TV and works by the
 * French labels on screen, while app.fault and app.sandbox change how the server answers. A fault
 * has to be set before the step that sends the request. expectFrames marks the point from which a
 * test counts on running video.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { fakeReceiver } from '../support/cast-receiver';
import { button, heading } from '../support/finders';
import { tabTo } from '../support/keyboard';
import { confirmWithCode } from '../support/secret-code';
import { back, card, expectFrames, openTv, press, video } from '../support/tv';

/**
 * Has to be the number that app.signIn() uses when given none, or the sandbox calls would act on
 * another customer.
 */
const AWA = '2250707070707';

const position = (page: Page) => video(page).evaluate(({ currentTime }: HTMLVideoElement) => currentTime);
const seek = (page: Page, seconds: number) =>
  page.getByRole('slider', { name: 'Position' }).fill(String(seconds));

/**
 * Starts from the catalogue’s home page and returns right after the click on Lire, without waiting
 * for video, so it also serves where playing is meant to fail.
 */
async function playFilm(page: Page, title: string): Promise<void> {
  await card(page, 'Films à l’affiche', title).click();
  await button(page, 'Lire').click();
}

test('a film plays encrypted, and goes on from where it was closed', async ({ page, app }) => {
  await app.signIn();
  const scripts: string[] = [];
  page.on('request', (request) => scripts.push(request.url()));
  // The stub counts the screen locks held: up on request, down on release. The handle points at
  // the live object in the page, so each jsonValue() reads the current count; a full page load
  // would lose both.
  const locks = await page.evaluateHandle(() => {
    const held = { count: 0 };
    navigator.wakeLock.request = async () => {
      held.count++;
      return { release: async () => void held.count-- } as WakeLockSentinel;
    };
    return held;
  });
  await openTv(page);
  await card(page, 'Films à l’affiche', 'Le Dernier Taxi').click();
  await expect(button(page, 'Lire')).toBeVisible();
  expect(scripts.join()).not.toContain('shaka');
  // The video file answers 503 three times, so frames appear only if the player asks again.
  await app.fault({ path: '/tv/streams/video-1.mp4', status: 503, times: 3 });
  await button(page, 'Lire').click();
  await expectFrames(page);
  expect(scripts.join()).toContain('shaka');
  // mediaKeys is null unless decryption was set up on the element. It is turned into a boolean
  // inside the page, as the object itself can’t be sent back.
  expect(await video(page).evaluate(({ mediaKeys }: HTMLVideoElement) => Boolean(mediaKeys))).toBe(true);
  await expect.poll(() => locks.jsonValue()).toEqual({ count: 1 });

  // The controls fade out, but not under the focus.
  await tabTo(page, button(page, 'Pause'));
  await page.locator('[class*="hidden"]', { has: button(page, 'Pause') }).waitFor();
  // One millisecond leaves no room for retries: the button has to take clicks while the fading
  // class is on, not after the controls have come back.
  await expect(button(page, 'Pause')).toHaveCSS('pointer-events', 'auto', { timeout: 1 });
  await press(page, 'Pause');
  await expect.poll(() => locks.jsonValue()).toEqual({ count: 0 });
  // Paused, the film stands still, so the sum is exact: 1200 + 30 - 15 = 1215 seconds, shown as
  // 20:15 and expected again on reopening.
  await seek(page, 1200);
  await press(page, 'Avancer de 30 secondes');
  await press(page, 'Reculer de 15 secondes');
  await expect(page.getByText('20:15')).toBeVisible();
  await press(page, 'Plein écran');
  await press(page, 'Quitter le plein écran');
  await expect(button(page, 'Plein écran')).toBeVisible();
  await press(page, 'Fermer le lecteur');
  await back(page);

  await card(page, 'Reprendre la lecture', 'Le Dernier Taxi').click();
  await button(page, 'Lire').click();
  await expectFrames(page);
  expect(await position(page)).toBeGreaterThanOrEqual(1215);
  // Second 5279, one short of minute 88, so the film ends by playing out; that must close the
  // player and take the film off the resume row.
  await seek(page, 88 * 60 - 1);
  await expect(video(page)).toBeHidden();
  await back(page);
  await expect(card(page, 'Reprendre la lecture', 'Le Dernier Taxi')).toBeHidden();

  for (const name of ['Started', 'Paused', 'Screen Change', 'Closed']) {
    await expect.poll(async () => JSON.stringify(await app.events())).toContain(`Content Playback ${name}`);
  }
});

test('a film plays before its place is known, and then moves there unless the customer has moved it', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  const beats: number[] = [];
  page.on('request', (request) => {
    if (!request.url().endsWith('/tv-heartbeat')) return;
    const { State, ProgressSeconds } = request.postDataJSON();
    if (State === 'playing') beats.push(ProgressSeconds);
  });
  // The route reads this flag at each request, so flipping it is enough to let the list through.
  let isReachable = false;
  const ContinueList = ['vod.2', 'vod.4'].map((DenormalizedId) => ({
    DenormalizedId,
    ProgressSeconds: 3000,
  }));
  await page.route('**/GetContinueContents*', (route) =>
    isReachable ? route.fulfill({ json: { Result: { Success: true }, ContinueList } }) : route.abort(),
  );
  // Plays a film while its stored place can’t be loaded, then lets the list through. Places are
  // given in seconds but compared in whole minutes, as the video has run on a little when it is
  // read: the first film begins in minute 35 (2100) and must move to minute 50 (3000).
  const expectPlace = async (film: string, begun: number, chosen: number | undefined, place: number) => {
    isReachable = false;
    await playFilm(page, film);
    await expectFrames(page);
    expect(Math.trunc((await position(page)) / 60)).toBe(begun / 60);
    if (chosen) await seek(page, chosen);
    // No beat may go out while the place is unknown, and the first one after that must already
    // carry the final place.
    expect(beats).toEqual([]);
    isReachable = true;
    await expect.poll(() => beats.length).toBeGreaterThan(0);
    await expect.poll(async () => Math.trunc((await position(page)) / 60)).toBe(place / 60);
    expect(Math.trunc((beats[0] ?? 0) / 60)).toBe(place / 60);
    await back(page);
    // Emptied in place, because the listener keeps pushing to this same array.
    beats.length = 0;
  };
  await expectPlace('Deux Dots pour un mariage', 2100, undefined, 3000);
  // The list has been answered once by now, so this film begins at 3000 even with the route closed
  // again; the customer’s own seek to 600 must then win over the stored place.
  await expectPlace('Le Dernier Taxi', 3000, 600, 600);
});

test('a locked film is unlocked by its pass, plays, and is for sale again when that has run out', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  await card(page, 'Films à l’affiche', 'La Lagune rouge').click();
  await button(page, 'Accéder').click();
  await button(page, 'S’abonner').click();
  await confirmWithCode(page);
  await button(page, 'Regarder').click();
  await expect(heading(page, 'La Lagune rouge')).toBeVisible();
  await button(page, 'Lire').click();
  await expectFrames(page);
  await expect(button(page, 'Accéder')).toBeHidden();
  // Ends the pass in mid-play: the message must come up by itself, and OK leads back to a film
  // that is for sale.
  await app.sandbox('/sandbox/tv/end-passes', { msisdn: AWA });
  await expect(page.getByText('Vous n’avez plus accès à ce contenu.')).toBeVisible();
  await button(page, 'OK').click();
  await expect(button(page, 'Accéder')).toBeVisible();
  await back(page);
  await expect(heading(page, 'Tavik TV')).toBeVisible();
});

test('an episode of season 2 plays, another takes its place, and a channel plays live', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  await card(page, 'Séries du moment', 'Quartier Soleil').click();
  await button(page, 'Saison 1').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Saison 2' }).click();
  for (const episode of [/Le retour/, /La dette/]) {
    await button(page, episode).click();
    await expect(button(page, episode).getByRole('img', { name: 'En cours de lecture' })).toBeVisible();
    await expectFrames(page);
  }
  // It goes on while the customer looks through the seasons.
  await button(page, 'Saison 2').click();
  await expectFrames(page);
  await page.getByRole('dialog').getByRole('button', { name: 'Saison 1' }).click();
  await expect(button(page, /L’arrivée/)).toBeVisible();
  await expectFrames(page);
  await back(page);

  await card(page, 'Chaînes en direct', 'Brivon Info').click();
  await button(page, 'Lire').click();
  await expectFrames(page);
  await expect(page.getByRole('slider', { name: 'Position' })).toBeHidden();

  const floats = () => page.evaluate(() => Boolean(document.pictureInPictureElement));
  await press(page, 'Image dans l’image');
  await expect.poll(floats).toBe(true);
  await expect(heading(page, 'Brivon Info')).toBeVisible();
  await press(page, 'Fermer le lecteur');
  await expect.poll(floats).toBe(false);
});

test('one stream too many is stopped with its message, and so is what can’t be played', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  const expectStopped = async (message: RegExp) => {
    await expect(page.getByText(message)).toBeVisible();
    await button(page, 'OK').click();
    await expect(page.getByText(message)).toBeHidden();
    await expect(video(page)).toBeHidden();
  };
  await app.fault({ path: '/tv/v1/Player/AcquireContent', status: 500 });
  await playFilm(page, 'Le Dernier Taxi');
  await expectStopped(/La lecture a échoué/);

  await app.fault({ path: '/tv/v1/Player/License', status: 403, times: 9 });
  // Until the platform has heard of its end, the stream counts.
  const ended = page.waitForResponse((answer) => /"closed"/.test(answer.request().postData() ?? ''));
  await button(page, 'Lire').click();
  await expectStopped(/La lecture a échoué/);
  await ended;

  await app.fault({ path: '/tv/v1/Player/Heartbeat', status: 500 });
  // One other device still leaves room for this stream; the second, added while it plays, is one
  // too many.
  await app.sandbox('/sandbox/tv/other-device', { msisdn: AWA });
  await button(page, 'Lire').click();
  await expectFrames(page);
  await app.sandbox('/sandbox/tv/other-device', { msisdn: AWA });
  await expectStopped(/trop d’écrans/);
});

test('a film is cast, steered from the phone, and comes back at the television’s place', async ({
  page,
  app,
}) => {
  const television = await fakeReceiver(page);
  await app.signIn();
  await openTv(page);
  await playFilm(page, 'Le Dernier Taxi');
  await expectFrames(page);
  await press(page, 'Pause');
  await seek(page, 300);
  await expect(page.getByText('05:00')).toBeVisible();
  await button(page, 'Diffuser sur un téléviseur').click();
  await expect(page.getByText('Diffusion sur Salon')).toBeVisible();
  expect(await television.launched()).toBe('cast:9964BAA7');

  // The film was paused on the phone, but the button now speaks for the television, where it
  // plays, so Pause is on offer again and goes out as a command.
  await press(page, 'Pause');
  // The television reports 600, so the skip must ask for 630; counted from the phone’s own 300 it
  // would ask for 330.
  await television.say({ status: 'minute status', currentTime: 600 });
  await press(page, 'Avancer de 30 secondes');
  // toMatchObject wants an array of the same length and order, so an extra command would fail this
  // too.
  await expect.poll(television.heard).toMatchObject([
    {
      command: 'revadArgs',
      args: { codename: 'le-dernier-taxi', currentTime: 300, token: expect.any(String) },
    },
    { command: 'pause' },
    { command: 'setCurrentTime', args: { currentTime: 630 } },
  ]);

  await button(page, 'Diffusion en cours').click();
  await button(page, 'Arrêter la diffusion').click();
  await expect.poll(() => position(page)).toBe(630);
  expect(await television.launched()).toBeUndefined();

  await button(page, 'Diffuser sur un téléviseur').click();
  await expect(page.getByText('Diffusion sur Salon')).toBeVisible();
  await television.say({ status: 'ended' });
  await expect(video(page)).toBeHidden();
});
