import { expectAccessible } from '../support/accessible';
import { expect, test } from '../support/app';
import { deviceStore } from '../support/device-store';
import { button, heading } from '../support/finders';
import { onScreen, pressBack } from '../support/finger';
import { askForCode, sentCode, signInByCode, storedSession } from '../support/sign-in';

test('from the first start to the home page, which is there again after a reload', async ({ page, app }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Bienvenue sur Tavik' })).toBeVisible();
  // The heading is there before the app is.
  await page.getByRole('button', { name: 'Commencer' }).waitFor();
  await expectAccessible(page);

  await askForCode(page);
  const code = page.getByLabel('Saisissez le code envoyé au 07 07 07 07 07');
  await expect(code).toBeFocused();
  const right = await sentCode(app);
  await page.keyboard.type(right === '0000' ? '1111' : '0000');
  await expect(page.getByRole('alert')).toHaveText(/Ce code n’est pas le bon/);
  await expectAccessible(page);

  await expect(code).toBeFocused();
  await page.keyboard.type(right);
  await page.getByRole('button', { name: 'Passer' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();

  await page.reload();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('signing in leaves the session that the other journeys start from', async ({ page, app }) => {
  await signInByCode(page, app);
  const stored = await storedSession(app);
  const token = expect.stringMatching(/./);
  const kept = await deviceStore(page);
  expect(kept).not.toHaveProperty('CODE_SENT_AT');
  expect(kept).toMatchObject({
    ...stored,
    SELLER_TOKEN_KEY: token,
    SELLER_TOKEN_REFRESH_KEY: token,
    SELLER_USER_KEY: { ...stored.SELLER_USER_KEY, refreshToken: token },
  });
});

test('a window that slept while the next customer signed in shows nothing of the one before', async ({
  page,
  app,
}) => {
  await app.signIn();
  await button(page, 'Mon profil').click();
  await expect(page.getByRole('navigation')).toHaveCount(0);
  const next = await storedSession(app, '2250708080808');
  await deviceStore(page, next);
  await page.evaluate((keys) => {
    const otherWindow = new BroadcastChannel('LOCAL_DB');
    for (const key of keys) otherWindow.postMessage(key);
  }, Object.keys(next));
  await expect(page.getByRole('navigation')).toBeVisible();
  await expect(page.getByText('Bonjour Yasmine')).toBeVisible();
});

test('says beside the number why it gets no code', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Commencer' }).click();
  const number = page.getByLabel('Numéro de téléphone');
  const whatIsWrong = async (typed: string) => {
    await number.fill(typed);
    await page.getByRole('button', { name: 'Continuer', exact: true }).tap();
    await expect(number).toBeFocused();
    return page.getByRole('alert').innerText();
  };
  expect(await whatIsWrong('0707')).toContain('nombre de chiffres');
  await expectAccessible(page);
  expect(await whatIsWrong('0709090909')).toContain('bloqué');
});

test('the link in the text message signs in, also in the tab that waits for the code', async ({
  page,
  app,
  context,
}) => {
  await page.goto('/');
  await askForCode(page);
  const tab = await context.newPage();
  await tab.goto(`/auth/${await sentCode(app)}`);
  await expect(button(tab, 'Passer')).toBeVisible();
  await expect(button(page, 'Passer')).toBeVisible();
});

test('the link in the text message signs in also where the app never heard that it was sent', async ({
  page,
  app,
}) => {
  await app.fault({ path: '/explicit-identify/token', lost: true });
  await page.goto('/');
  await button(page, 'Commencer').click();
  await page.getByLabel('Numéro de téléphone').fill('0707070707');
  await button(page, 'Continuer').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await page.goto(`/auth/${await sentCode(app)}`);
  await expect(button(page, 'Passer')).toBeVisible();
});

test('a link that opens in another browser than the one that asked for the code asks whose it is', async ({
  page,
  app,
}) => {
  await page.goto('/');
  await askForCode(page);
  // What a browser holds in which Yasmine signed in last.
  await deviceStore(page, { AUTH_MSISDN_KEY: '2250708080808', CODE_ASKED_FOR: '', CODE_SENT_AT: 0 });
  const codes: string[] = [];
  page.on('request', (request) => request.url().endsWith('/explicit-identify/token') && codes.push('asked'));
  await page.goto(`/auth/${await sentCode(app)}`);
  const number = page.getByLabel('Numéro de téléphone');
  await expect(number).toHaveValue('');
  await number.fill('0707070707');
  await button(page, 'Continuer').click();
  await expect(button(page, 'Passer')).toBeVisible();
  expect(await deviceStore(page)).toMatchObject({ MSISDN: '2250707070707' });
  expect(codes).toEqual([]);
});

test('whoever reads the code while the phone ends the app comes back to the page that asks for it', async ({
  page,
  app,
  context,
}) => {
  const asked: string[] = [];
  context.on('request', (request) => {
    if (request.url().includes('/explicit-identify/')) asked.push(new URL(request.url()).pathname);
  });
  await page.goto('/');
  await askForCode(page);
  const { CODE_SENT_AT } = await deviceStore(page);
  await page.close();

  const second = await context.newPage();
  await second.clock.setFixedTime(Number(CODE_SENT_AT) + 20_000);
  await second.goto('/');
  await expect(heading(second, 'Saisissez le code envoyé au 07 07 07 07 07')).toBeVisible();
  const wait = await second.getByText('Nouveau code dans').innerText();
  expect(Number(wait.match(/\d+/))).toBeLessThanOrEqual(40);
  await pressBack(second);
  await expect(second.getByLabel('Numéro de téléphone')).toHaveValue('07 07 07 07 07');
  await pressBack(second);
  await expect(heading(second, 'Bienvenue sur Tavik')).toBeVisible();
  await second.close();

  const third = await context.newPage();
  await third.goto(`/auth/${await sentCode(app)}`);
  await expect(button(third, 'Passer')).toBeVisible();
  expect(asked).toEqual(['/api/explicit-identify/token', '/api/explicit-identify/verify']);
});

test('Back leads on from the page for the code where it loads the app anew, as in a tab that the phone has restored', async ({
  page,
}) => {
  await page.goto('/');
  await askForCode(page);
  await onScreen(page);
  await page.goto('/icon.svg');
  // The page answers before it goes.
  await page.evaluate(() => void setTimeout(() => history.go(-2)));
  await expect(heading(page, 'Quel est votre numéro')).toBeVisible();
  await pressBack(page);
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
});

test('the phone reads the code out of the text message', async ({ page, app }) => {
  await page.exposeFunction('codeOfMessage', () => sentCode(app));
  await page.addInitScript(() => {
    const get = async () => ({
      code: await (window as never as { codeOfMessage(): string }).codeOfMessage(),
    });
    Object.assign(window, { OTPCredential: class {} });
    Object.defineProperty(navigator, 'credentials', { value: { get } });
  });
  await page.goto('/');
  await askForCode(page);
  await expect(page.getByRole('button', { name: 'Passer' })).toBeVisible();
});

test('guests choose their language and look around', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'العربية' }).click();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await page.getByRole('button', { name: 'المتابعة كضيف' }).click();
  await page.getByRole('button', { name: 'تخطي' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('over mobile data the operator recognises the line', async ({ page, app }) => {
  await page.addInitScript(() => {
    const connection = Object.assign(new EventTarget(), { type: 'cellular' });
    Object.defineProperty(navigator, 'connection', { value: connection });
  });
  await app.fault({ path: '/dedud/token', times: 2, status: 403 });
  await page.goto('/');
  const button = page.getByRole('button', { name: 'Continuer avec ma ligne' });
  await button.click();
  await expect(page.getByText('Nous n’avons pas reconnu votre ligne')).toBeVisible();
  await button.click();
  await expect(page.getByRole('button', { name: 'Passer' })).toBeVisible();
});
