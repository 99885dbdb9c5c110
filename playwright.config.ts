import { defineConfig } from '@playwright/test';
import { launchOptions } from './e2e/support/chromium';

export default defineConfig({
  testDir: 'e2e/journeys',
  globalSetup: './e2e/support/build.mjs',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // One in some hundred journeys meets a race of the browser's own. CI tells of it as flaky, and goes on.
  retries: process.env.CI ? 1 : 0,
  // Only what hangs for good may fail: the machine can be busy.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    launchOptions: launchOptions(),
    actionTimeout: 45_000,
    viewport: { width: 360, height: 800 },
    deviceScaleFactor: 1,
    isMobile: true,
    hasTouch: true,
    locale: 'fr-FR',
    timezoneId: 'Africa/Abidjan',
    // A trace costs as much as the journey itself: ask for one with `--trace on`.
    screenshot: 'only-on-failure',
  },
});
