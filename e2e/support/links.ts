import type { Page } from '@playwright/test';
import type { App } from './app';
import { onScreen } from './finger';

/** Opens a page of the app the way that the operator's short links do, behind the secret code where it asks for one. */
export async function openByLink(page: Page, app: App, destinationModel: object): Promise<void> {
  const answer = { tag: 'BRIVON_MONEY', jsonData: { destinationModel } };
  await app.fault({ path: '/deeplinks/x', status: 200, answer });
  await onScreen(page);
  await page.goto('/?link=x');
}

/** Signs in and opens a page of these blocks. */
export async function openPageOf(page: Page, app: App, organisms: object): Promise<void> {
  const screenName = 'BLOCKS';
  await app.signIn();
  await page.route('**/screens/data', (route) =>
    route.request().postDataJSON()?.screenName === screenName
      ? route.fulfill({ json: { screenName, organisms } })
      : route.fallback(),
  );
  await openByLink(page, app, {
    routeName: '/BasicScreenPagePath',
    screenName,
    typeScreen: 'data',
    body: { screenName },
  });
}
