import type { Page } from '@playwright/test';
import type { App } from './app';

/** Opens a page of the app the way that the operator's short links do, behind the secret code where it asks for one. */
export async function openByLink(page: Page, app: App, destinationModel: object): Promise<void> {
  const answer = { tag: 'BRIVON_MONEY', jsonData: { destinationModel } };
  await app.fault({ path: '/deeplinks/x', status: 200, answer });
  await page.goto('/?link=x');
}
