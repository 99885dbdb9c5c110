import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import type { Readable } from 'node:stream';
import { Builder, Capabilities, type WebDriver, type WebElement } from 'selenium-webdriver';
import { ServiceBuilder } from 'selenium-webdriver/safari.js';
import { expect, testWithoutPage } from './app';
import { installPackages, leaveOut, onPath } from './programs';

/** Playwright reads this before it starts its workers, which then find what it has installed. */
export const hasWebKit = findWebKit();

function findWebKit(): boolean {
  if (onPath('WebKitWebDriver') && onPath('Xvfb')) return true;
  let reason: unknown =
    'it needs WebKitWebDriver and Xvfb, which only root on Debian can have installed here.';
  try {
    if (installPackages('webkit2gtk-driver', 'xvfb')) return true;
  } catch (error) {
    reason = error;
  }
  leaveOut(`No journey was tried in WebKit, the engine of iPhones: ${reason}`);
  return false;
}

/** Journeys in the engine of every browser on an iPhone, from the app's first start, in a window of a phone's size. */
export const test = testWithoutPage.extend<{ driver: WebDriver }>({
  driver: async ({ backend }, use, testInfo) => {
    const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '360x800x24'], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    });
    process.once('exit', () => screen.kill());
    const [display] = await once(screen.stdio[3] as Readable, 'data');
    const service = new ServiceBuilder('WebKitWebDriver')
      .setEnvironment({ ...process.env, DISPLAY: `:${display}`.trim() })
      .build();
    const options = { args: ['--automation', '--full-screen'] };
    const driver = await new Builder()
      .usingServer(await service.start(60_000))
      .withCapabilities(new Capabilities({ browserName: 'MiniBrowser', 'webkitgtk:browserOptions': options }))
      .build();
    await driver.manage().window().setRect({ width: 360, height: 800 });
    await driver.get(backend.server.address);
    await use(driver);
    if (testInfo.status !== testInfo.expectedStatus)
      writeFileSync(testInfo.outputPath('screen.png'), await driver.takeScreenshot(), 'base64');
    await service.kill();
    // The browser ends with it.
    screen.kill();
    const errors = (await backend.events()).filter(({ type }) => type === 'crash');
    expect(errors, 'errors that the app has reported').toEqual([]);
  },
});

/** Runs in the page: the innermost element with a name or text that begins so, if a customer can see it. */
function findOnScreen(name: string, kind: string): Element | undefined {
  const moving = document.getAnimations().filter(({ playState }) => playState === 'running');
  return [...document.querySelectorAll<HTMLInputElement>(kind)].findLast((element) => {
    const said = element.ariaLabel ?? element.labels?.[0]?.textContent ?? element.textContent;
    if (!said?.replace(/\s+/g, ' ').trim().startsWith(name) || element.closest('[inert]')) return false;
    if (moving.some(({ effect }) => (effect as KeyframeEffect).target?.contains(element))) return false;
    element.scrollIntoView({ block: 'nearest' });
    const { x, y, width, height } = element.getBoundingClientRect();
    return document.elementsFromPoint(x + width / 2, y + height / 2).includes(element);
  });
}

async function onScreen(driver: WebDriver, name: string, kind = '*'): Promise<WebElement> {
  const element = await driver.executeScript<WebElement | null>(findOnScreen, name, kind);
  if (!element) throw new Error(`“${name}” isn’t on the screen.`);
  return element;
}

/** What fails is shown where the road takes the step. */
const step = (title: string, take: () => Promise<unknown>) =>
  test.step(title, () => expect(take).toPass({ timeout: 60_000 }), { box: true });

export const see = (driver: WebDriver, text: string) => step(`see “${text}”`, () => onScreen(driver, text));

/** Whoever leaves a payment's result sooner is told of it once more. */
export const readResult = (driver: WebDriver, title: string) =>
  step(`read “${title}”`, async () => {
    await onScreen(driver, title);
    const kept = await driver.executeScript<string[]>('return Object.keys(localStorage)');
    if (kept.some((key) => key.startsWith('payment '))) throw new Error('It doesn’t count as read yet.');
  });

export const tap = (driver: WebDriver, name: string) =>
  step(`tap “${name}”`, async () => (await onScreen(driver, name)).click());

export const enter = (driver: WebDriver, field: string, text: string) =>
  step(`enter “${field}”`, async () => (await onScreen(driver, field, 'input')).sendKeys(text));

/** Once the page that has it stands still. */
export const enterFrame = (driver: WebDriver) =>
  step('enter the frame', async () => driver.switchTo().frame(await onScreen(driver, '', 'iframe')));
