/*
 * Checks the installed app: what its service worker keeps for use without a network, how
 * installation survives bad answers, and when a newer version takes over. `installed` is awaited
 * before a test relies on kept files. Tests that need a newer version get a private copy of the
 * build from `startReleases`, whose `release` changes the worker script between two runs of the
 * server. `hasNewVersion` then tells whether that version is still waiting behind the old one.
 */
import { appendFile, cp, mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { createServer as createHttpServer, request as forward } from 'node:http';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import type { BrowserContext, Page } from '@playwright/test';
import { selfSignedCertificate } from '../../server/test-certificate';
import { expect, Server, test } from '../support/app';
import { installed } from '../support/installed';

/**
 * `startReleases` gives its server the same variable and the same `current` folder beneath it, so
 * a test server finds its copy as this one finds the build.
 */
const BUILT = `${process.env.DIST ?? 'dist'}/current`;
/**
 * Its width of 40 is what `showPicture` must return, which proves that this very picture was
 * decoded.
 */
const PICTURE = '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"/>';

/**
 * Looks up every script that the page has loaded in the caches and returns the addresses without a
 * match, so an empty list means that all are kept.
 */
const scriptsNotKept = (page: Page) =>
  page.evaluate(async () => {
    const loaded = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
    const kept = await Promise.all(loaded.map(({ name }) => caches.match(name)));
    return loaded.filter((_, index) => !kept[index]).map(({ name }) => name);
  });

test('opens without a network, with its own pictures and those it has shown, but no old answers', async ({
  page,
  context,
}) => {
  const { key, cert } = selfSignedCertificate();
  // A second origin on a free port, so that this picture can't be among the files the app stores
  // in advance.
  const elsewhere = createServer({ key, cert }, (_, response) => {
    response.setHeader('content-type', 'image/svg+xml').end(PICTURE);
  }).listen(0);
  const picture = `https://localhost:${(elsewhere.address() as AddressInfo).port}/picture.svg`;
  // `decode` rejects when the picture can't be had, which fails the test; otherwise the width
  // tells which picture it is.
  const showPicture = (from = picture) =>
    page.evaluate((address) => {
      const image = Object.assign(new Image(), { src: address });
      return image.decode().then(() => image.naturalWidth);
    }, from);
  const ask = () =>
    page.evaluate(() =>
      fetch('/api/screens/data?x').then(
        ({ status }) => status,
        () => 'no network',
      ),
    );

  await page.goto('/');
  await installed(page);
  expect(await showPicture()).toBe(40);
  // Any status proves that the server was reached. The same request must later give 'no network',
  // not a stored 415.
  expect(await ask()).toBe(415);
  // The browser's own cache would hide for a while that a script is missing from the kept app.
  expect(await scriptsNotKept(page)).toEqual([]);

  // Open connections are cut too, so the picture can only come from what the worker has kept.
  elsewhere.close().closeAllConnections();
  await context.setOffline(true);
  // An address that was never visited with a network, so the kept app has to answer for pages it
  // hasn't seen.
  await page.goto('/any/page');
  await expect(page.getByRole('button').first()).toBeVisible();
  expect(await showPicture()).toBe(40);
  expect(await showPicture('/assets/vectors/light/atom_primaryicon_share.svg')).toBe(24);
  expect(await ask()).toBe('no network');
});

test('what was not stored in advance is stored on first use', async ({ page }) => {
  // The file's name is looked up in the build folder, as it is settled only by the build.
  const files = await readdir(`${BUILT}/build`);
  const codeReader = `/build/${files.find((name) => name.endsWith('.wasm'))}`;
  const isStored = () => page.evaluate(async (file) => Boolean(await caches.match(file)), codeReader);
  await page.goto('/');
  await installed(page);
  expect(await isStored()).toBe(false);
  // Reads the body to its end, so the whole file has been transferred before the cache is looked
  // at.
  await page.evaluate((file) => fetch(file).then((answer) => answer.arrayBuffer()), codeReader);
  // The page may have its answer before the worker has finished storing a copy, hence the polling.
  await expect.poll(isStored).toBe(true);
});

// The page talks to a small proxy that spoils the worker's first two script requests and passes
// everything else on to the real server. Installation must try both again and keep the proper
// scripts.
test('a gap in the network and a hot spot’s page hold the installation up, but don’t end it', async ({
  context,
}) => {
  const server = new Server();
  await server.start();
  const met: string[] = [];
  const network = createHttpServer((request, response) => {
    const { url = '', headers } = request;
    // The worker's own requests, not the page's.
    const isStored = url.endsWith('.js') && headers['sec-fetch-dest'] === 'empty';
    // Each address is spoiled once at most, so a second try succeeds. If the worker asks for a.js
    // and then b.js, a.js gets a 503 and b.js a page of HTML with status 200; from then on `met`
    // holds two and all requests go through.
    if (isStored && met.length < 2 && !met.includes(url)) {
      met.push(url);
      if (met.length === 1) return response.writeHead(503).end();
      return response.setHeader('content-type', 'text/html').end('<h1>Free Wi-Fi</h1>');
    }
    const options = { method: request.method, headers: request.headers };
    const onward = forward(new URL(url, server.address), options, (answer) => {
      response.writeHead(answer.statusCode ?? 500, answer.headers);
      answer.pipe(response);
    });
    request.pipe(onward);
  }).listen(0);
  const page = await context.newPage();
  // Browsers allow service workers on `localhost` without HTTPS, so the proxy needs no
  // certificate.
  await page.goto(`http://localhost:${(network.address() as AddressInfo).port}`);
  await installed(page);
  const typeOf = async (file: string) => (await caches.match(file))?.headers.get('content-type');
  // The HTML came with a good status, so only the content type of the kept file shows that it
  // wasn't taken for the script.
  for (const url of met) expect(await page.evaluate(typeOf, url)).toContain('javascript');
  // Without this, the loop above would also pass if nothing had been spoiled.
  expect(met).toHaveLength(2);
  network.close().closeAllConnections();
  await server.stop();
});

/** A server with a copy of the built app, which can bring out a newer version of it. */
async function startReleases(outputDir: string) {
  const folder = `${outputDir}/dist/current`;
  // Follows links and copies what they point to, so that a release alters this copy and never the
  // shared build.
  await cp(BUILT, folder, { recursive: true, dereference: true });
  const server = new Server({ DIST: `${outputDir}/dist` });
  await server.start();
  // A browser takes a worker script whose bytes differ for a new version, so an added comment is
  // enough. The compressed forms go first, as they would still hold the old bytes. Since `rm`
  // fails on a missing file, this can be called once for each copy.
  const release = async () => {
    await server.stop();
    for (const form of ['.br', '.gz']) await rm(`${folder}/service-worker.js${form}`);
    await appendFile(`${folder}/service-worker.js`, '// newer');
    await server.start();
  };
  return { server, release };
}

/**
 * A worker in `waiting` is installed but doesn't control pages yet. Without a registration the
 * answer is false.
 */
const hasNewVersion = (page: Page) =>
  page.evaluate(async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting));

test('a new version waits for the next start', async ({ context }, { outputDir }) => {
  const { server, release } = await startReleases(outputDir);
  const page = await context.newPage();
  await page.goto(server.address);
  await installed(page);
  // Stands for work in progress: a reload would wipe it, so finding it later shows that the page
  // was left alone.
  await page.evaluate(() => document.body.append('half a transfer'));

  await release();
  // Makes the browser look for a new version now, not at a time of its own choosing.
  await page.evaluate(async () => (await navigator.serviceWorker.getRegistration())?.update());
  await expect.poll(() => hasNewVersion(page)).toBe(true);
  await expect(page.getByText('half a transfer')).toBeVisible();

  await page.close();
  // The browser takes a moment to see that the old version has no page left.
  await expect(async () => {
    // Every attempt closes its page before it judges, because an open page could itself keep the
    // old version in use.
    const next = await context.newPage();
    await next.goto(server.address);
    const stillWaits = await hasNewVersion(next);
    await next.close();
    expect(stillWaits).toBe(false);
  }).toPass();
  await server.stop();
});

/** Opens the app at a newer version that it demands. */
async function openOutdated(context: BrowserContext, outputDir: string) {
  const { server, release } = await startReleases(outputDir);
  const page = await context.newPage();
  await page.goto(server.address);
  await installed(page);
  await release();
  // A version far above the app's own together with `forceUpdate` makes the app demand an update.
  // The answer is set up before the guest's way in, so that the request for the settings meets it.
  const answer = { forceUpdate: 'true', appVesion: { version: '1000' } };
  const faults = [{ path: '/global-settings', times: 1, status: 200, answer }];
  await context.request.post(`${server.address}/api/sandbox/faults`, { data: { faults } });
  await page.getByRole('button', { name: 'Continuer en tant qu’invité' }).click();
  await page.getByRole('button', { name: 'Passer' }).click();
  return { server, page };
}

test('a new version starts at once where the customer asks for it', async ({ context }, { outputDir }) => {
  const { server, page } = await openOutdated(context, outputDir);
  // A mark on the window is lost when the page reloads. Its absence plus a drawn button means that
  // the app has started anew.
  await page.evaluate(() => Object.assign(window, { isOld: true }));
  await page.getByRole('button', { name: 'Mettre à jour' }).click();
  await page.waitForFunction(() => !('isOld' in window) && document.querySelector('#root button'));
  expect(await hasNewVersion(page)).toBe(false);
  await server.stop();
});

test('a phone that is too full for a new version says so', async ({ context }, { outputDir }) => {
  const { server, page } = await openOutdated(context, outputDir);
  const update = page.getByRole('button', { name: 'Mettre à jour' });
  await expect(update).toBeVisible();

  // All of the new version's files are to come.
  await page.evaluate(async () => {
    // The new version could otherwise take unchanged files from here and need hardly any of the
    // space that is about to be limited.
    for (const name of await caches.keys()) await caches.delete(name);
  });
  const browser = await context.newCDPSession(page);
  await browser.send('Storage.overrideQuotaForOrigin', { origin: server.address, quotaSize: 200_000 });
  // A busy phone learns late that the new version's installation has begun.
  await page.evaluate(() => {
    const { update } = ServiceWorkerRegistration.prototype;
    ServiceWorkerRegistration.prototype.update = async function () {
      const answer = await update.call(this);
      // Spins instead of waiting on a timer, because a timer would let the page handle the
      // installation's events meanwhile. This way they pile up for a second and are handled late.
      for (const start = performance.now(); performance.now() < start + 1_000; );
      return answer;
    };
  });
  await update.click();
  await expect(page.getByText('Libérez de l’espace')).toBeVisible();
  await server.stop();
});

test('an app on the phone may soon reach an origin that the configuration has come to allow', async ({
  context,
}, { outputDir }) => {
  const CONFIGURATION = `${outputDir}/configuration.json`;
  const configure = (stream_origins: string[]) =>
    writeFile(CONFIGURATION, JSON.stringify({ stream_origins }));
  // The folder for a test's output need not exist yet, and the configuration must be there before
  // the server starts.
  await mkdir(outputDir, { recursive: true });
  await configure([]);
  const server = new Server({ CONFIGURATION });
  await server.start();
  const page = await context.newPage();
  await page.goto(server.address);
  await installed(page);
  // The old version may give way only when none of its pages is open.
  await page.close();

  await server.stop();
  await configure(['https://video.invalid']);
  await server.start();
  // The policy arrives with the page, so it lacks the new origin for as long as the old version
  // answers. Each round gives the app time to find the newer one and then closes the page, before
  // the check, so that the next round can start with it.
  await expect(async () => {
    const next = await context.newPage();
    const answer = await next.goto(server.address);
    await installed(next);
    // The app looks for another version some seconds after its start.
    await next.waitForTimeout(6_000);
    await next.close();
    expect(answer?.headers()['content-security-policy']).toContain('https://video.invalid');
  }).toPass();
  await server.stop();
});
