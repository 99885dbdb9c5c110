import type { Page, Request } from '@playwright/test';
import { onScreen } from './finger';

/** Holds back what is asked of this path from now on. Call the answer to let it go: it ends when the app has followed. */
export async function holdBack(page: Page, path: string): Promise<() => Promise<void>> {
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const asked: Request[] = [];
  await page.route(`**${path}`, async (route) => {
    asked.push(route.request());
    await isAnswered;
    await route.continue();
  });
  return async () => {
    answer();
    for (const request of asked) await (await request.response())?.finished();
    await onScreen(page);
  };
}
