import { expect, test } from './app';

const MOST_SCRIPT = 150_000;

test('the first page shows after 150 kB of script at most', async ({ page }) => {
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root button')) return;
      performance.mark('first page');
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await expect(page.getByRole('button').first()).toBeVisible();

  const scripts = await page.evaluate(() => {
    const shown = performance.getEntriesByName('first page')[0]?.startTime ?? 0;
    return (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < shown)
      .map(({ name, encodedBodySize }) => ({ name, encodedBodySize }));
  });
  const size = scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  expect(size).toBeGreaterThan(0);
  expect(size, JSON.stringify(scripts, null, 2)).toBeLessThanOrEqual(MOST_SCRIPT);
});
