import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import AxeBuilder from '@axe-core/playwright';
import react from '@vitejs/plugin-react';
import { build, type PreviewServer, preview } from 'vite';
import { expect, test } from './app';

let folder: string;
let server: PreviewServer;

// No build of the app holds the gallery, so it gets one of its own.
test.beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'gallery-'));
  const common = { configFile: false, logLevel: 'error' } as const;
  await build({
    ...common,
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input: 'gallery.html' } },
  });
  server = await preview({ ...common, build: { outDir: folder }, preview: { port: 0, strictPort: false } });
});

test.afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

const address = (choice: string) => `${server.resolvedUrls?.local[0]}gallery.html?${choice}`;

for (const choice of ['theme=light&language=fr', 'theme=dark&language=ar']) {
  test(`everybody can use every component: ${choice}`, async ({ page }) => {
    await page.goto(address(choice));
    await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible();
    // One row of the 200 stands among the others too.
    const { violations } = await new AxeBuilder({ page }).exclude('[data-testid="long-list"]').analyze();
    expect(violations).toEqual([]);
  });
}

test('every component fits a small phone, even with the largest text', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(address('language=fr&text=200'));
  await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible();
  // Touch areas may reach into the page's margins, of 16 on each side.
  const tooWide = await page
    .locator('article')
    .evaluateAll((samples) =>
      samples
        .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 16)
        .map((sample) => sample.firstChild?.textContent),
    );
  expect(tooWide).toEqual([]);
});

test('a message takes the place of the one before it', async ({ page }) => {
  await page.goto(address('family=messages&language=fr'));
  await page.getByRole('button', { name: 'An error', exact: true }).click();
  await page.getByRole('button', { name: 'A success' }).click();
  await expect(page.getByRole('alert')).toHaveText(['Transfert effectué']);
});
