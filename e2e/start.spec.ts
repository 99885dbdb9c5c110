import { expect, test } from './app';

const MOST_SCRIPT = 150_000;

test('the first page shows after 150 kB of script at most', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('#root')).not.toBeEmpty();
  await page.waitForLoadState('networkidle');
  const scripts = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => new URL(name).pathname.endsWith('.js'))
      .map(({ name, encodedBodySize }) => ({ name, encodedBodySize })),
  );
  const size = scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  expect(size).toBeGreaterThan(0);
  expect(size, JSON.stringify(scripts, null, 2)).toBeLessThanOrEqual(MOST_SCRIPT);
});
