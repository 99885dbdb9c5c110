import { defineConfig } from '@playwright/test';
import { chromium } from './e2e/support/chromium';

export default defineConfig({
  testDir: 'e2e/journeys',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // Only what hangs for good may fail: the machine can be busy.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    // Some pictures of the tests come from a TLS server of their own making.
    launchOptions: { executablePath: chromium(), args: ['--ignore-certificate-errors'] },
    viewport: { width: 360, height: 800 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'fr-FR',
    timezoneId: 'Africa/Abidjan',
    trace: 'retain-on-failure',
  },
});
