import { expect, test } from '../support/app';
import { deviceStore } from '../support/device-store';
import { heading, tab } from '../support/finders';
import { onScreen, pressBack } from '../support/finger';
import { firstScripts } from '../support/first-scripts';
import { installed } from '../support/installed';
import { askForCode } from '../support/sign-in';

const MOST_SCRIPT = 123_400;

test('the first page shows after 123.4 kB of script at most', async ({ page }) => {
  const { scripts, size } = await firstScripts(page);
  expect(size).toBeGreaterThan(0);
  expect(size, JSON.stringify(scripts, null, 2)).toBeLessThanOrEqual(MOST_SCRIPT);
});

test('newcomers see the welcome page while the app loads, customers and who awaits a code never do', async ({
  page,
  app,
}) => {
  const welcome = page.getByRole('heading', { name: 'Bienvenue sur Tavik' });
  const openSlowly = async () => {
    let load = () => {};
    const loading = new Promise<void>((resolve) => {
      load = resolve;
    });
    await page.route('**/build/start-*.js', async (route) => {
      await loading;
      await route.continue();
    });
    await page.goto('/', { waitUntil: 'commit' });
    return load;
  };
  const loadForNewcomer = await openSlowly();
  await expect(welcome).toBeVisible();
  await expect(page.getByRole('button')).toHaveCount(0);
  loadForNewcomer();
  await askForCode(page);

  await page.unroute('**/build/start-*.js');
  await onScreen(page);
  const loadForCode = await openSlowly();
  await expect(page.getByRole('img', { name: 'Tavik' })).toBeVisible();
  await expect(welcome).toHaveCount(0);
  loadForCode();
  await expect(heading(page, 'Saisissez le code')).toBeVisible();

  await page.unroute('**/build/start-*.js');
  await app.signIn();
  const loadForCustomer = await openSlowly();
  await expect(page.getByRole('img', { name: 'Tavik' })).toBeVisible();
  await expect(welcome).toHaveCount(0);
  loadForCustomer();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
});

test('a browser that is too old for the app says so', async ({ page }) => {
  await page.addInitScript(() => Reflect.deleteProperty(HTMLScriptElement, 'supports'));
  await page.route('**/build/*.js', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByText('Tavik needs a newer browser')).toBeVisible();
});

const SETTINGS = '/assets/cfg/ci_prod_env.json';

test('a start that fails says so, and the next try succeeds', async ({ page }) => {
  await page.route(`**${SETTINGS}`, (route) => route.fulfill({ body: '<html>' }));
  await page.goto('/');
  const tryAgain = page.getByRole('button', { name: 'Réessayer' });
  await tryAgain.click();
  await expect(tryAgain).toBeEnabled();
  await page.unroute(`**${SETTINGS}`);
  await tryAgain.click();
  await expect(page.getByRole('heading', { name: 'Bienvenue sur Tavik' })).toBeVisible();
});

test('a store that can’t be opened says so, and the next try finds the customer', async ({ page, app }) => {
  await app.signIn();
  await page.addInitScript(() => {
    indexedDB.open = () => {
      throw new DOMException('not now', 'UnknownError');
    };
  });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Tavik ne peut pas démarrer' })).toBeVisible();
  await expect(page.getByText('Libérez de l’espace')).toBeVisible();
  await page.evaluate(() => Reflect.deleteProperty(indexedDB, 'open'));
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
});

test('Back leads from another tab to the home page', async ({ page, app }) => {
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await tab(page, 'Marketplace').click();
  await expect(tab(page, 'Marketplace')).toHaveAttribute('aria-current', 'page');
  await pressBack(page);
  await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
});

test('without a network the last home page shows and says so, until the network is back', async ({
  page,
  app,
  context,
}) => {
  await app.signIn();
  await installed(page);
  await context.setOffline(true);
  await page.reload();
  const notice = page.getByText('Vous êtes hors ligne');
  await expect(notice).toBeVisible();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toBeHidden();

  // This tab has pages inside its page, which are out of date too.
  await tab(page, 'Marketplace').click();
  await expect(page.getByText('Ciné à volonté').filter({ visible: true })).not.toHaveCount(0);
  await context.setOffline(true);
  await tab(page, 'Accueil').click();
  await tab(page, 'Marketplace').click();
  await expect(notice.filter({ visible: true })).toHaveCount(1);
  await context.setOffline(false);
  await expect(notice.filter({ visible: true })).toHaveCount(0);
});

test('a newer version can wait, unless the operator says otherwise', async ({ page, app }) => {
  const announce = (forceUpdate: string) => {
    const answer = { forceUpdate, appVesion: { version: '1000', releaseNote: 'Plus rapide.' } };
    return app.fault({ path: '/global-settings', times: 9, status: 200, answer });
  };
  await announce('false');
  await app.signIn();
  await expect(page.getByText('Plus rapide.')).toBeVisible();
  await page.getByRole('button', { name: 'Plus tard' }).click();
  await tab(page, 'Ma ligne').click();
  await expect(page.getByRole('heading', { name: 'Ma ligne', exact: true })).toBeVisible();
  await announce('true');
  await page.reload();
  await expect(page.getByRole('button', { name: 'Mettre à jour' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Plus tard' })).toBeHidden();
  // The servers don't have it yet.
  await page.getByRole('button', { name: 'Mettre à jour' }).click();
  await page.getByRole('button', { name: 'Plus tard' }).click();
  await tab(page, 'Ma ligne').click();
});

test('newcomers are asked once whether the app may learn from its use', async ({ page, app }) => {
  await app.signIn('2250701010101');
  await page.getByRole('button', { name: 'Personnaliser' }).click();
  const consent = page.getByRole('switch');
  await expect(consent).toBeChecked();
  await consent.click();
  await expect(consent).not.toBeChecked();
  await page.reload();
  await expect(tab(page, 'Accueil')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a session that the server has ended leads to the welcome page and leaves nothing behind', async ({
  page,
  app,
}) => {
  await app.signIn();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  // An open app would notice at its next request, and tell before the start that is tried here.
  await page.goto('/icon.svg');
  await app.sandbox('/sandbox/expire', { msisdn: '2250707070707' });
  await page.goto('/');
  await expect(page.getByRole('alert').getByText('Votre session a expiré')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Bienvenue sur Tavik' })).toBeVisible();

  const kept = await deviceStore(page);
  expect(JSON.stringify(kept)).not.toContain('Awa');
  expect(kept).not.toHaveProperty('SELLER_TOKEN_KEY');
  // Several requests were refused, but only one session ended.
  const farewells = async () =>
    (await app.events()).filter(({ type, name }) => type === 'identify' && name === '').length;
  await expect.poll(farewells).toBe(1);
});

test('the welcome page doesn’t wait for an operator that can’t say whose line it is', async ({
  page,
  app,
}) => {
  await page.addInitScript(() => {
    const connection = Object.assign(new EventTarget(), { type: 'cellular' });
    Object.defineProperty(navigator, 'connection', { value: connection });
  });
  await app.fault({ path: '/dedud/token', delay: 60_000 });
  await page.goto('/');
  await page.getByRole('button', { name: 'Continuer avec ma ligne' }).click();
  await expect(page.getByRole('button', { name: 'Passer' })).toBeVisible();
});

test('an operator that says a little late whose line it is signs in whoever has at most chosen a language', async ({
  page,
}) => {
  await page.addInitScript(() => {
    const connection = Object.assign(new EventTarget(), { type: 'cellular' });
    Object.defineProperty(navigator, 'connection', { value: connection });
  });
  const start = async () => {
    let answer = () => {};
    const isAnswered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    await page.route('**/dedud/token', (route) => isAnswered.then(() => route.continue()), { times: 1 });
    await page.goto('/');
    await page.getByRole('button', { name: 'Utiliser un autre numéro' }).waitFor();
    return answer;
  };
  const answerTooLate = await start();
  await page.getByRole('button', { name: 'Utiliser un autre numéro' }).click();
  const heard = page.waitForResponse('**/dedud/token');
  answerTooLate();
  await heard;
  await expect(page.getByLabel('Numéro de téléphone')).toBeVisible();
  expect(await deviceStore(page)).not.toHaveProperty('SELLER_TOKEN_KEY');

  await onScreen(page);
  const answer = await start();
  await page.getByRole('button', { name: 'English' }).click();
  await expect(page.getByRole('button', { name: 'Use another number' })).toBeVisible();
  answer();
  await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible();
});

test('over mobile data the first start needs no sign-in, and the collector hears of the customer once', async ({
  page,
  app,
}) => {
  let identified = 0;
  page.on('request', (request) => request.url().endsWith('/api/user-info') && identified++);
  await page.addInitScript(() => {
    const connection = Object.assign(new EventTarget(), { type: 'cellular' });
    Object.defineProperty(navigator, 'connection', { value: connection });
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Passer' }).click();
  await expect(page.getByText('Bonjour Awa Koné')).toBeVisible();
  const events = async () => (await app.events()).map(({ name }) => name);
  await expect.poll(events).toContain('User Identified');
  expect(identified).toBe(1);
  await page.getByRole('navigation').getByText('Ma ligne').click();
  await expect.poll(events).toContain('My Line Page ');
  const told = await events();
  expect(told).toEqual(expect.arrayContaining(['User Signed In', 'Home Page ']));
  expect(told).not.toContain('My Wallet Page ');
  expect(told).not.toContain('Get Template After Signing In');
});

test('what a weak network has lost is asked for again, and nothing starts anew', async ({ page }) => {
  const lost = new Set(['verify-phone-number-page', 'phone-number-input', 'country-picker']);
  await page.route('**/build/*.js', (route) => {
    const [file = ''] =
      route
        .request()
        .url()
        .match(/[\w-]+(?=-.{8}\.js)/) ?? [];
    return lost.has(file) ? route.abort() : route.fallback();
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Commencer' }).click();
  await page.evaluate(() => Reflect.set(window, 'isSameStart', true));
  const tryAgain = page.getByRole('button', { name: 'Réessayer' });
  await tryAgain.click();
  lost.delete('verify-phone-number-page');
  await tryAgain.click();
  await expect(tryAgain).toBeVisible();
  lost.delete('phone-number-input');
  await tryAgain.click();

  await page.getByLabel('Numéro de téléphone').fill('0707070707');
  const country = page.getByRole('button', { name: 'Pays CI +225' });
  await country.click();
  await expect(page.getByText('Connexion réseau indisponible')).toBeVisible();
  lost.clear();
  await country.click();
  await expect(page.getByRole('heading', { name: 'Pays' })).toBeVisible();
  await expect(page.getByLabel('Numéro de téléphone')).toHaveValue('07 07 07 07 07');
  expect(await page.evaluate(() => Reflect.get(window, 'isSameStart'))).toBe(true);
});
