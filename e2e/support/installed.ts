import type { Page } from '@playwright/test';

/** Waits until the app is on the phone and opens without a network. */
export const installed = (page: Page) =>
  page.waitForFunction(() => navigator.serviceWorker.controller?.state === 'activated');
