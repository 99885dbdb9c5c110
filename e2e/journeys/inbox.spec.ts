/*
 * Drives the message inbox in a real browser against the sandbox server, from the paged list to
 * pushed notifications. Most tests sign in, change the customer's state through `/sandbox` calls
 * or a fault, and then check what the page shows. `expireSession` is used as a one-off route
 * handler, so the session ends at exactly the request a test is about. The last two tests turn to
 * the service worker: `deliver` hands it a push, and the notifications it shows are read back and
 * must be gone or stay away after sign-out.
 */
import type { Page, Route } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { onScreen, pressBack, pullDown, reload, slidOut } from '../support/finger';
import { installed, PUSH_ENDPOINT } from '../support/installed';
import { askForCode, sentCode } from '../support/sign-in';

/**
 * The number whose cash-outs and session the tests change from outside. It has to be the one that
 * `app.signIn()` uses when given no number, or these changes would not touch the customer on the
 * page.
 */
const AWA = '2250707070707';

/**
 * Each pass looks up the last article afresh and scrolls to it, so a page of messages that has
 * loaded in between moves the target further down. The welcome message marks the end of the list.
 * Its short timeout makes a pass fail quickly and scroll again instead of waiting at the same
 * place.
 */
async function scrollToEnd(page: Page): Promise<void> {
  await expect(async () => {
    await page.getByRole('article').last().scrollIntoViewIfNeeded();
    await expect(button(page, 'Bienvenue sur Tavik')).toBeVisible({ timeout: 500 });
  }).toPass();
}

test('the inbox is read page by page, and only the opened message is read', async ({ page, app }) => {
  const unread = page.locator('article[class*="unread"]');
  await app.signIn();
  // Three messages and two cash-outs.
  await expect(button(page, 'Notifications (5)')).toBeVisible();
  // The first request for the list fails, so the page has to offer another try; the request after
  // that one must get through.
  await app.fault({ path: '/push/inbox', status: 401 });
  await button(page, 'Notifications (5)').click();
  await button(page, fr.label_btn_try_again).click();

  await scrollToEnd(page);
  expect(await page.getByRole('article').count()).toBeGreaterThan(20);
  // Checked only after scrolling to the end, since before that a missing message might just not
  // have been loaded yet.
  await expect(button(page, 'Vente flash')).toHaveCount(0);
  // A list of patterns demands exactly as many elements, in this order: three unread messages and
  // no more, although scrolling has brought all the others on screen.
  await expect(unread).toHaveText([/Bonus/, /Protégez/, /carte cadeau/]);

  // Every message moves down a place.
  await app.sandbox('/sandbox/cash-out', { msisdn: AWA, amount: 5000 });
  // The list on screen is older than the server's by one message. The tap must mark the message
  // that was tapped, not whichever now holds its place.
  await button(page, 'Offrez une carte cadeau').click();
  await expect(heading(page, 'Cartes cadeaux')).toBeVisible();
  await pressBack(page);
  await scrollToEnd(page);
  // The gift card message has left the unread ones and the new cash-out heads them, which would
  // come out differently if a neighbour had been marked.
  await expect(unread).toHaveText([/Retrait à confirmer/, /Bonus/, /Protégez/]);

  await button(page, 'Bienvenue sur Tavik').click();
  await expect(page.getByRole('navigation')).toBeVisible();
  await reload(page);
  // Of the 5 at the start, reading the gift card message takes one away, while the cash-out adds
  // two: its message and the cash-out itself. That makes 5 - 1 + 2 = 6.
  await expect(button(page, 'Notifications (6)')).toBeVisible();
});

test('whoever pulls the inbox down without a network reads so where they are', async ({ page, app }) => {
  await app.signIn();
  await button(page, 'Notifications (5)').click();
  // The tenth message shows that the list has arrived, so what follows tests the pull and not the
  // first load.
  await expect(page.getByRole('article').nth(9)).toBeAttached();
  await page.context().setOffline(true);
  await pullDown(page, { x: 180, y: 250 }, 300);
  const told = page.getByRole('alert').filter({ hasText: fr.noInternetException });
  // More than one alert may carry this text, so the latest is looked at. It has to be within view,
  // and so does the first message after it: the failed pull leaves the list in place.
  await expect(told.last()).toBeInViewport();
  await expect(page.getByRole('article').first()).toBeInViewport();
});

test('whoever pulls the inbox down as their session has ended reads that', async ({ page, app }) => {
  await app.signIn();
  await button(page, 'Notifications (5)').click();
  await expect(page.getByRole('article').nth(9)).toBeAttached();
  await app.sandbox('/sandbox/expire', { msisdn: AWA });
  await pullDown(page, { x: 180, y: 250 }, 300);
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
  await slidOut(page);
  await expect(page.getByRole('alert').getByText(fr.error_session_ended)).toBeVisible();
});

/** Ends Awa's session just before the request arrives. */
const expireSession = (app: App) => async (route: Route) => {
  // Awaited before the request goes on, or the server could still answer it under the old session.
  await app.sandbox('/sandbox/expire', { msisdn: AWA });
  await route.continue();
};

// Marking the message as read is the request that meets the ended session. After the same customer
// signs in, the app goes on to the message's page; after another customer does, it must have
// forgotten it.
test('a message whose customer’s session has run out opens once they have signed in again, and for nobody else', async ({
  page,
  app,
}) => {
  const signInAs = async (msisdn: string) => {
    await askForCode(page, msisdn);
    await page.getByLabel('Saisissez le code').fill(await sentCode(app, msisdn));
  };
  const openMessage = async () => {
    // Set before the tap and good for one request, so that a repeated one after signing in isn't
    // met by a session ended anew.
    await page.route('**/push/read', expireSession(app), { times: 1 });
    await button(page, /^Notifications/).click();
    await button(page, 'Bonus sur votre recharge').click();
  };
  await app.signIn();
  await openMessage();
  await signInAs(AWA);
  await expect(heading(page, 'Pour qui ?')).toBeVisible();
  await pressBack(page);

  await openMessage();
  await signInAs('2250708080808');
  await button(page, 'Passer').click();
  // A count of zero is also true while the app is still on its way, so the test first waits until
  // the second customer has arrived at the navigation.
  await expect(page.getByRole('navigation')).toBeVisible();
  await onScreen(page);
  await expect(heading(page, 'Pour qui ?')).toHaveCount(0);
});

test('whoever finds their session ended at the cash-outs that a message speaks of gets there after signing in', async ({
  page,
  app,
}) => {
  await app.signIn();
  await app.sandbox('/sandbox/cash-out', { msisdn: AWA, amount: 7000 });
  await button(page, /^Notifications/).click();
  // Here the message itself opens normally, and it is the list of cash-outs behind it that finds
  // the session ended.
  await page.route('**/pending-transactions-histories', expireSession(app), { times: 1 });
  await button(page, 'Retrait à confirmer').first().click();
  await askForCode(page, AWA);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app, AWA));
  await expect(
    page.getByRole('article').getByText(fr.label_withdrawal_transaction('7 000', 'FCFA'), { exact: true }),
  ).toBeVisible();
});

/**
 * Hands `data` to the service worker of `origin` through the browser's debugging protocol, as if a
 * push service had brought it. The protocol wants a registration id, which is only told by an
 * event.
 */
async function deliver(page: Page, origin: string, data: string): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  // Listens before `ServiceWorker.enable` is sent, because enabling is what makes the browser
  // report its registrations. Reports with an empty list are passed over, and the first id settles
  // the promise.
  const registered = new Promise<string | undefined>((resolve) =>
    browser.on(
      'ServiceWorker.workerRegistrationUpdated',
      ({ registrations: [first] }) => first && resolve(first.registrationId),
    ),
  );
  await browser.send('ServiceWorker.enable');
  await browser.send('ServiceWorker.deliverPushMessage', {
    origin,
    registrationId: String(await registered),
    data,
  });
}

test('a pushed message opens its page from a closed app, and none follows sign-out', async ({
  page,
  app,
  context,
}) => {
  const service = async () =>
    (await app.sandbox('/sandbox/push')) as { endpoints: string[]; pushed: { data: string }[] };
  const endpoints = async () => (await service()).endpoints;
  await app.signIn();
  await installed(page);
  await expect(button(page, 'Notifications (5)')).toBeVisible();
  // Without permission for notifications the server knows no endpoint; granting it is enough to
  // have one registered.
  expect(await endpoints()).toEqual([]);
  await context.grantPermissions(['notifications']);
  await expect.poll(endpoints).toEqual([PUSH_ENDPOINT]);

  // Leaves no page of the app open, so the service worker has to deal with the push alone.
  await page.goto('about:blank');
  await app.sandbox('/sandbox/cash-out', { msisdn: AWA, amount: 5000 });
  const [worker] = context.serviceWorkers();
  const shown = () =>
    worker?.evaluate(async () => {
      const all = await (self as unknown as ServiceWorkerGlobalScope).registration.getNotifications();
      return all.map(({ title }) => title);
    });
  await expect(async () => {
    // The browser may lose one while it is busy; a second takes the place of the first.
    await deliver(page, app.server.address, String((await service()).pushed[0]?.data));
    await expect.poll(shown, { timeout: 5_000 }).toEqual(['Retrait à confirmer']);
  }).toPass();
  // Swaps `openWindow` for the promise's `resolve`, so the address that the click handler wants to
  // open comes back to the test, which then visits it itself.
  const opened = await worker?.evaluate(async () => {
    const { registration, clients } = self as unknown as ServiceWorkerGlobalScope;
    const [notification] = await registration.getNotifications();
    // Only a real finger may open a window.
    return new Promise<string>((resolve) => {
      Object.assign(clients, { openWindow: resolve });
      if (notification) dispatchEvent(new NotificationEvent('notificationclick', { notification }));
    });
  });
  // Waiting starts before the visit, as the page may send this request while it is still loading.
  const marked = page.waitForResponse('**/push/read');
  await page.goto(String(opened));
  expect((await marked).status()).toBe(200);
  // The pushed message was new, yet it is missing here: opening it from the notification has
  // marked it as read.
  await expect(page.locator('article[class*="unread"]')).toHaveText([/Bonus/, /Protégez/]);
  await button(page, 'Retrait à confirmer').click();
  await expect(page.getByText(fr.label_withdrawal_transaction('5 000', 'FCFA'))).toBeVisible();

  await button(page, fr.label_my_profile_navigation_bottom).click();
  await button(page, fr.label_logout).click();
  await page.getByRole('dialog').getByRole('button', { name: fr.label_btn_dialog_logout }).click();
  await expect.poll(endpoints).toEqual([]);
  expect(await page.evaluate(() => localStorage.subscribed)).toBeUndefined();
  await app.sandbox('/sandbox/cash-out', { msisdn: AWA, amount: 5000 });
  // The one push is that of the first cash-out. The second was made after signing out and must not
  // have added another.
  expect((await service()).pushed).toHaveLength(1);
});

test('the note of a document goes with its customer, also where no push service is reached', async ({
  page,
  app,
  context,
}) => {
  // With the key out of reach the app can't subscribe to pushes, so clearing the notes at sign-out
  // must not depend on a subscription.
  await page.route('**/push/public-key', (route) => route.abort());
  await context.grantPermissions(['notifications']);
  await app.signIn();
  await installed(page);
  const shown = () =>
    page.evaluate(async () => (await (await navigator.serviceWorker.ready).getNotifications()).length);
  await page.evaluate(async () =>
    (await navigator.serviceWorker.ready).showNotification('Facture de juin', { tag: 'document' }),
  );
  await expect.poll(shown).toBe(1);
  // The order matters: profile, sign out, then the confirmation in the dialog. Each button appears
  // only through the one before it.
  for (const name of [fr.label_my_profile_navigation_bottom, fr.label_logout, fr.label_btn_dialog_logout])
    await button(page, name).click();
  await expect.poll(shown).toBe(0);
});
