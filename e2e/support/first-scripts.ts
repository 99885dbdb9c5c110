import type { Page } from '@playwright/test';

/** Opens the app, and answers with the scripts that it asked for before its first page showed. */
export async function firstScripts(page: Page) {
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root [data-layer] button')) return;
      performance.mark('first page');
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await page.getByRole('button').first().waitFor();

  const scripts = await page.evaluate(() => {
    const shown = performance.getEntriesByName('first page')[0]?.startTime ?? 0;
    const all = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < shown)
      .map(({ name, encodedBodySize }) => ({ name, encodedBodySize }));
    // One that is fetched, and then imported from the browser's own store, arrives once.
    return [...new Map(all.map((script) => [script.name, script])).values()];
  });
  return { scripts, size: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) };
}
