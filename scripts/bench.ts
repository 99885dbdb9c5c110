import {
  type Browser,
  type BrowserContext,
  type CDPSession,
  type Page,
  chromium as playwright,
} from '@playwright/test';
import { Server } from '../e2e/support/app';
import { chromium } from '../e2e/support/chromium';
import { pullDown } from '../e2e/support/finger';
import { firstScripts } from '../e2e/support/first-scripts';
import { signInByCode } from '../e2e/support/sign-in';
import type { Fault } from '../sandbox/kit/faults';
import { texts } from '../src/l10n/fr';
import { gatewayRates } from './bench-gateway';
import { heldMemory } from './bench-memory';
import { LONG_PAGE } from './bench-page';

const RUNS = Number(process.env.RUNS ?? 5);
const PHONE = { viewport: { width: 360, height: 800 }, isMobile: true, hasTouch: true, locale: 'fr-FR' };
/** Fast 3G, as browsers' own tools define it. */
const NETWORK = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };

const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;

async function repeat<Result>(measure: () => Promise<Result>): Promise<Result[]> {
  const results: Result[] = [];
  for (let run = 0; run < RUNS; run++) results.push(await measure());
  return results;
}

/** A processor four times slower and, where it matters, a slow network. */
async function slowDown(page: Page, network?: typeof NETWORK): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  if (network) await session.send('Network.emulateNetworkConditions', network);
  return session;
}

type Workers = 'allow' | 'block';

async function newPhone(browser: Browser, server: Server, serviceWorkers: Workers): Promise<BrowserContext> {
  const context = await browser.newContext({ ...PHONE, baseURL: server.address, serviceWorkers });
  // tsx marks the names of functions, also of those that run in the page.
  await context.addInitScript('globalThis.__name = (named) => named');
  return context;
}

async function signedIn(browser: Browser, server: Server, serviceWorkers: Workers): Promise<BrowserContext> {
  const context = await newPhone(browser, server, serviceWorkers);
  const page = await context.newPage();
  const post = async (path: string, data: object) => (await page.request.post(path, { data })).json();
  await signInByCode(page, { sandbox: (path, body = {}) => post(`/api${path}`, body) });
  await greeted(page);
  if (serviceWorkers === 'allow') await page.waitForFunction(() => navigator.serviceWorker.controller);
  await page.close();
  return context;
}

const GREETING = /^Bonjour/;

/** Where the home page doesn't come, what stands there instead is the only trace of why. */
async function greeted(page: Page): Promise<void> {
  try {
    await page.getByText(GREETING).waitFor();
  } catch (cause) {
    const shown = await page.locator('body').innerText();
    throw new Error(`No home page at ${page.url()}, but: ${shown}`, { cause });
  }
}

/** Milliseconds from the tap on the app's icon to its first page: the customer's own home page, or one that `shows` this. */
async function coldStart(
  context: BrowserContext,
  { withoutFiles = false, shows = 'Bonjour' } = {},
): Promise<number> {
  const page = await context.newPage();
  const session = await slowDown(page, NETWORK);
  if (withoutFiles) await session.send('Network.clearBrowserCache');
  await page.addInitScript((text) => {
    const look = () => {
      const isThere = document.body?.textContent?.includes(text);
      if (isThere) setTimeout(() => performance.mark('shown'));
      else requestAnimationFrame(look);
    };
    look();
  }, shows);
  await page.goto('/');
  await page.getByText(shows).first().waitFor();
  const time = await page.evaluate(async () => {
    while (!performance.getEntriesByName('shown').length) await new Promise(requestAnimationFrame);
    return performance.getEntriesByName('shown')[0]?.startTime ?? Number.NaN;
  });
  await page.close();
  return time;
}

async function firstWelcome(browser: Browser, server: Server): Promise<number> {
  const context = await newPhone(browser, server, 'block');
  const time = await coldStart(context, { shows: texts.label_welcome_to_tavik });
  await context.close();
  return time;
}

/** What a visit begins with: tabs, a page and back, the keypad and one of its keys. */
const TAPS = [
  texts.label_my_line_navigation_bottom,
  texts.label_market_place_navigation_bottom,
  texts.label_home_navigation_bottom,
  texts.label_my_profile_navigation_bottom,
  texts.label_btn_back,
  texts.label_my_wallet_navigation_bottom,
  texts.label_hidden_digit,
];
const TIME_TO_LOOK = 2000;

/** For each of the taps, the milliseconds until its answer is on screen. */
async function answersToTaps(context: BrowserContext): Promise<number[]> {
  const page = await context.newPage();
  await page.goto('/');
  await greeted(page);
  await slowDown(page);
  const durations = await page.evaluateHandle(() => {
    const seen: number[] = [];
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) seen.push(entry.duration);
    }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
    return seen;
  });
  const answers: number[] = [];
  for (const name of TAPS) {
    const button = page.getByRole('button', { name, exact: true }).last();
    const { x = 0, y = 0 } = (await button.boundingBox()) ?? {};
    // Looking for the button is work for the page, and a locator's tap would do it again.
    await page.waitForTimeout(TIME_TO_LOOK / 2);
    await page.touchscreen.tap(x + 20, y + 20);
    await page.waitForTimeout(TIME_TO_LOOK / 2);
    answers.push(await durations.evaluate((seen) => Math.max(0, ...seen.splice(0))));
  }
  await page.close();
  return answers;
}

/** The times of the tap whose median is the longest. */
async function slowestTap(context: BrowserContext): Promise<number[]> {
  const visits = await repeat(() => answersToTaps(context));
  return TAPS.map((_, tap) => visits.map((answers) => answers[tap] ?? Number.NaN)).reduce((slowest, times) =>
    median(times) > median(slowest) ? times : slowest,
  );
}

/** Opens a page of 200 blocks, and marks when its data arrives and when that is drawn. */
async function openLongPage(context: BrowserContext): Promise<Page> {
  const page = await context.newPage();
  const destinationModel = { routeName: '/BasicScreenPagePath', body: { screenName: LONG_PAGE } };
  // Not `page.route`: with it the browser keeps no file and no compiled script, as no phone does.
  const faults: Fault[] = [
    // The link starts the whole app: that must be over, or it would be measured too.
    {
      path: '/deeplinks/long',
      times: 1,
      delay: 2000,
      status: 200,
      answer: { jsonData: { destinationModel } },
    },
    { path: '/screens/data', times: 2, delay: 500 },
  ];
  await page.request.post('/api/sandbox/faults', { data: { faults } });
  await page.addInitScript((name) => {
    const { fetch } = window;
    window.fetch = async (...request) => {
      const response = await fetch(...request);
      if (String(request[1]?.body).includes(name)) {
        const read = response.arrayBuffer.bind(response);
        response.arrayBuffer = async () => {
          const body = await read();
          performance.mark('data');
          const look = () => {
            if (document.querySelector('[aria-busy="true"]')) requestAnimationFrame(look);
            // What a frame's callback posts runs as soon as the frame is painted.
            else scheduler.postTask(() => performance.mark('drawn'), { priority: 'user-blocking' });
          };
          requestAnimationFrame(look);
          return body;
        };
      }
      return response;
    };
  }, LONG_PAGE);
  await slowDown(page);
  await page.goto('/?link=long');
  await page.evaluate(async () => {
    while (!performance.getEntriesByName('drawn').length)
      await new Promise((resolve) => setTimeout(resolve, 50));
  });
  return page;
}

/** From the arrival of the data of 200 blocks to the first of them on screen. */
async function longPage(context: BrowserContext): Promise<number> {
  const page = await openLongPage(context);
  const time = await page.evaluate(() => performance.measure('page', 'data', 'drawn').duration);
  await page.close();
  return time;
}

/** Frames in which the long page should have followed the finger and stood still, in eight swipes. */
async function droppedFrames(browser: Browser, context: BrowserContext): Promise<number> {
  const page = await openLongPage(context);
  await page.waitForTimeout(2000);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] });
  for (let swipe = 0; swipe < 8; swipe++) await pullDown(page, { x: 180, y: 700 }, -500);
  type Event = { name: string; args: { hasPartialUpdate?: boolean } };
  const { traceEvents }: { traceEvents: Event[] } = JSON.parse(String(await browser.stopTracing()));
  const hasMoved = await page.evaluate(() =>
    [...document.querySelectorAll('[data-scrolls]')].some(({ scrollTop }) => scrollTop > 3000),
  );
  await page.close();
  if (!hasMoved || !traceEvents.some(({ name }) => name === 'DrawFrame')) return Number.NaN;
  return traceEvents.filter(({ name, args }) => name === 'DroppedFrame' && !args.hasPartialUpdate).length;
}

async function opensOffline(context: BrowserContext): Promise<string> {
  await context.setOffline(true);
  const page = await context.newPage();
  await page.goto('/');
  const shows = (text: string | RegExp) =>
    page
      .getByText(text)
      .waitFor({ timeout: 10_000 })
      .then(
        () => true,
        () => false,
      );
  if (!(await shows(GREETING))) return 'nothing';
  return (await shows(texts.label_offline)) ? 'the last home page' : 'a page not marked';
}

async function firstScript(browser: Browser, server: Server): Promise<number> {
  const context = await newPhone(browser, server, 'block');
  const { size } = await firstScripts(await context.newPage());
  await context.close();
  return size / 1000;
}

const server = new Server({ NODE_OPTIONS: '--import tsx --import ./scripts/bench-page.ts' });
await server.start();
const browser = await playwright.launch({ executablePath: chromium() });
const installed = await signedIn(browser, server, 'allow');
const plain = await signedIn(browser, server, 'block');

/** On a shared machine the best run tells what the app costs, and its distance from the median what the neighbours do. */
const row = (runs: number[], unit: string, goal?: number) => ({
  median: `${Math.round(median(runs))} ${unit}`,
  best: `${Math.round(Math.min(...runs))} ${unit}`,
  goal: goal === undefined ? '' : `${goal} ${unit}`,
});
console.error('Measuring takes a few minutes …');
const rates = await gatewayRates(RUNS);
const rateRow = (runs: number[], goal?: number) => ({
  ...row(runs, 'a second', goal),
  best: `${Math.round(Math.max(...runs))} a second`,
});
const [first, second] = await heldMemory(installed);
console.table({
  'script before the first page': row([await firstScript(browser, server)], 'kB', 100),
  'welcome page at a first visit': row(await repeat(() => firstWelcome(browser, server)), 'ms', 1000),
  'home page after a cold start': row(await repeat(() => coldStart(installed)), 'ms', 700),
  'the same without its files kept': row(
    await repeat(() => coldStart(plain, { withoutFiles: true })),
    'ms',
    1800,
  ),
  'the slowest answer to a tap': row(await slowestTap(installed), 'ms', 50),
  'a page of 200 blocks': row(await repeat(() => longPage(installed)), 'ms', 60),
  'dropped as it scrolls': row(await repeat(() => droppedFrames(browser, installed)), 'frames', 0),
  'memory after thirty pages': { median: first, best: '', goal: '' },
  'after a second thirty': { median: second, best: '', goal: 'no more' },
  'a return without network': { median: await opensOffline(installed), best: '', goal: 'the last home page' },
  'calls through a bare proxy': rateRow(rates.bare),
  'calls through the gateway': rateRow(rates.gateway, Math.round(median(rates.bare) / 2)),
});
await browser.close();
await server.stop();
process.exit();
