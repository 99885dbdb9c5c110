/*
 * Watches the traffic between the app and its server, and what of it stays on the device.
 * Listeners on the page collect requests or console lines while a journey runs, and the collected
 * values are compared afterwards; they have to be attached before the step they watch. Other tests
 * change settings, the clock or an answer to see when a page is asked for again and how a broken
 * block is handled. The last one gathers secrets from requests and storage and looks for them in
 * three places.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { configure } from '../support/configure';
import { deviceStore } from '../support/device-store';
import { enterSecretCode } from '../support/secret-code';
import { signInByCode } from '../support/sign-in';

/**
 * Returns an array that goes on growing with the page's requests, so it can be polled. Host and
 * query are dropped: a request for /api/screens/data?x=1 is noted as /api/screens/data.
 */
const backendCalls = (page: Page): string[] => {
  const paths: string[] = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (pathname.startsWith('/api/')) paths.push(pathname);
  });
  return paths;
};

test('guests ask at the public door, customers at their own', async ({ page, app }) => {
  const calls = backendCalls(page);
  await page.goto('/');
  await page.getByRole('button', { name: 'Continuer en tant qu’invité' }).click();
  await page.getByRole('button', { name: 'Passer' }).click();
  await expect(page.getByText('Bienvenue sur Tavik')).toBeVisible();
  await expect.poll(() => calls).toContain('/api/public/screens/data');
  // Whether pages have changed is asked at one door by everybody.
  expect(calls.filter((path) => !/^\/api\/(public\/|cache\/key$)/.test(path))).toEqual([]);

  await app.signIn();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  // Emptied in place, because the listener goes on pushing into this same array. It drops the
  // guest's calls and those of signing in, leaving just what the reload asks for.
  calls.length = 0;
  await page.reload();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  await expect.poll(() => calls).toContain('/api/screens/data');
  expect(calls.filter((path) => path.startsWith('/api/public/'))).toEqual([]);
});

test('a page that may be kept is asked for once, and again when its time is over', async ({ page, app }) => {
  await configure(page, {
    list_caches_screen: ['WELCOME'],
    cache_options_max_stale_duration_minutes: 90,
  });
  let asked = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/api/screens/data') && request.postDataJSON().screenName === 'WELCOME')
      asked += 1;
  });
  // Waits for the network to fall silent before it reads the counter, so that a request sent after
  // the greeting shows is counted too.
  const openAgain = async () => {
    await page.reload();
    await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
    await page.waitForLoadState('networkidle');
    return asked;
  };
  await app.signIn();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  // Its answer is kept a moment after it shows.
  await page.waitForLoadState('networkidle');
  expect(asked).toBe(1);
  expect(await openAgain()).toBe(1);

  // Init scripts run before the page's own on the next load, so the clock jumps with the reload in
  // openAgain. It then stands 91 minutes ahead, one past the 90 that an answer may be kept.
  await page.addInitScript(() => {
    const { now } = Date;
    Date.now = () => now() + 91 * 60_000;
  });
  await openAgain();
  // The page shows as it last was until it has asked: on a busy machine that takes a while.
  await expect.poll(() => asked).toBe(2);
});

test('a block that can’t be read leaves its neighbours alone', async ({ page, app }) => {
  await page.route('**/api/screens/data', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    // Just this one block is spoiled; the rest of the answer, with its status and headers, goes on
    // as the server sent it.
    if (json.screenName === 'WELCOME') json.organisms.quickActions.members = ',"quickActions":5';
    await route.fulfill({ response, json });
  });
  await app.signIn();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cartes cadeaux' })).toBeVisible();
  await expect(page.getByText('Actions rapides')).toHaveCount(0);
});

/** Whatever the browser keeps of this app, as anybody finds it who copies the browser's files. */
const filesOf = (page: Page): Promise<string> =>
  page.evaluate(async () => {
    const done = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    // Spreading turns the two storages into plain objects of their entries, which JSON can write
    // out.
    const found: unknown[] = [{ ...localStorage }, { ...sessionStorage }, document.cookie];
    for (const { name = '' } of await indexedDB.databases()) {
      const database = await done(indexedDB.open(name));
      for (const storeName of database.objectStoreNames) {
        const store = database.transaction(storeName).objectStore(storeName);
        // Both requests are made before anything is awaited: a transaction without a pending
        // request finishes by itself, and a later one would throw.
        found.push(...(await Promise.all([done(store.getAllKeys()), done(store.getAll())])));
      }
      database.close();
    }
    // JSON writes an ArrayBuffer as an empty object, which would hide its content. Decoded with
    // one character for each byte, plain ASCII text in it can still be found.
    return JSON.stringify(found, (_, value) =>
      value instanceof ArrayBuffer ? new TextDecoder('latin1').decode(value) : value,
    );
  });

test('no token or code can be read on the device, in the log or by the collector', async ({ page, app }) => {
  await configure(page, { enable_general_log: true });
  const secrets = new Set<string>();
  page.on('request', (request) => {
    if (!request.url().includes('/api/') || request.method() !== 'POST') return;
    const { em, secret } = request.postDataJSON() ?? {};
    if (em) secrets.add(em);
    // So short that it may be a part of anything: only a text that begins with it counts.
    if (secret) secrets.add(`"${secret}`);
  });
  let log = '';
  page.on('console', (message) => {
    log += `${message.text()}\n`;
  });
  await signInByCode(page, app);
  await page.getByRole('button', { name: 'Brivon Money', exact: true }).click();
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('heading', { name: 'Brivon Money' })).toBeVisible();
  await page.waitForLoadState('networkidle');
  const kept = await deviceStore(page);
  secrets.add(String(kept.SELLER_TOKEN_KEY)).add(String(kept.SELLER_TOKEN_REFRESH_KEY));
  // Guards against an empty check, since a set without secrets would be found nowhere. Two entries
  // come from storage, so at least two more must have been seen in requests.
  expect(secrets.size).toBeGreaterThan(3);

  const files = await filesOf(page);
  const events = async () => JSON.stringify(await app.events());
  // Events reach the collector in their own time. Searching before these two are there could pass
  // simply because nothing has arrived yet.
  await expect.poll(events).toContain('User Signed In');
  await expect.poll(events).toContain('POST /api/secret-code/verify');
  expect(log).toContain('/api/screens/data');
  // The name of the entry must be found, which shows that the search does reach the stored tokens;
  // their values must not be.
  expect(files).toContain('SELLER_TOKEN_KEY');
  expect(files).not.toContain('Awa');
  for (const place of [log, files, await events()]) {
    expect([...secrets].filter((secret) => place.includes(secret))).toEqual([]);
  }
});
