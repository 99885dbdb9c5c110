import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { texts as fr } from '../../src/l10n/fr';
import { test as base, expect, Server, tsx } from '../support/app';
import { deviceStore } from '../support/device-store';
import { button, heading } from '../support/finders';
import { reload, resultRead } from '../support/finger';
import { openByLink } from '../support/links';
import { confirmWithCode } from '../support/secret-code';
import { askForCode, signInByCode } from '../support/sign-in';
import { enterAmount, enterMerchant } from '../support/wallet';

/** The gateway as an operator sets it up: it knows the sandbox only by the addresses in its configuration. */
const test = base.extend({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what a fixture needs.
    async ({}, use, { project, workerIndex }) => {
      const backend = new Server({}, tsx('server/sandbox-alone.ts'));
      await backend.start();
      const { port } = new URL(backend.address);
      const configuration = {
        ...JSON.parse(readFileSync('server/cfg/ci_prod_env.json', 'utf8')),
        base_url: backend.address,
        web_page_hosts: [`club.localhost:${port}`, `checkout.localhost:${port}`],
        analytics_batch_url: `${backend.address}/sandbox/servers/analytics`,
        segment_write_key_android: 'write-key',
      };
      const file = `${project.outputDir}/own-backend-${workerIndex}.json`;
      mkdirSync(project.outputDir, { recursive: true });
      writeFileSync(file, JSON.stringify(configuration));
      const gateway = new Server({ CONFIGURATION: file });
      await gateway.start();
      await use(gateway);
      await gateway.stop();
      await backend.stop();
    },
    { scope: 'worker' },
  ],
});

test('with the backend on another server: sign in, visit partners, pay, save a document, and be counted only with consent', async ({
  page,
  app,
}) => {
  const partner = page.frameLocator('iframe');
  const goHome = () => button(page, 'Retour à l’accueil').last().click();
  const payMerchant = async (amount: string) => {
    await enterMerchant(page);
    await enterAmount(page, amount);
    await confirmWithCode(page);
    await expect(heading(page, 'Paiement réussi')).toBeVisible();
  };
  const received = async () => (await app.events()).map(({ name }) => name);
  const PAID = 'Pay Now Button Clicked';

  await signInByCode(page, app);
  await button(page, 'Club fidélité').click();
  await expect(partner.getByRole('heading', { name: 'Bonjour Awa' })).toBeVisible();
  await button(page, 'Retour').click();
  await expect(page.locator('iframe')).toHaveCount(0);

  await button(page, /^Ajouter 5.000 FCFA$/).click();
  await partner.getByRole('button', { name: 'Payer' }).click();
  await expect(heading(page, 'Argent ajouté')).toBeVisible();
  await goHome();

  await payMerchant('1500');
  await button(page, fr.label_btn_download_receipt).click();
  await expect(page.getByText(fr.label_PDF_Downloaded)).toBeVisible();
  await expect.poll(received).toEqual(expect.arrayContaining(['User Signed In', PAID]));

  await resultRead(page);
  const { base_url } = await (await page.request.get('/assets/cfg/ci_prod_env.json')).json();
  const itemId = `${base_url}/documents/terms-fr.pdf`;
  await openByLink(page, app, { routeName: '/PdfPagePath', title: 'Conditions', itemId });
  await expect(page.locator('canvas')).toContainText('Votre code secret');
  const [saved] = await Promise.all([
    page.waitForEvent('download'),
    button(page, fr.label_share_this).click(),
  ]);
  expect(saved.suggestedFilename()).toBe('Conditions.pdf');

  await deviceStore(page, { COLLECT_DATA: false });
  await reload(page);
  await payMerchant('2500');
  await resultRead(page);
  await goHome();
  // Signing in is counted whatever the customer has chosen: once that has arrived, so has all before it.
  await app.sandbox('/sandbox/expire', { msisdn: '2250707070707' });
  const before = await received();
  await reload(page);
  await askForCode(page);
  await expect.poll(async () => (await received()).length).toBeGreaterThan(before.length);
  expect((await received()).filter((name) => name === PAID)).toHaveLength(1);
});
