import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { openPageOf } from '../support/links';

test('a block that can’t be read leaves its neighbours on the page', async ({ page, app }) => {
  const offer = (label: string, value: unknown) => ({
    organismName: 'org_subscribe',
    label,
    price: { value },
  });
  await openPageOf(page, app, {
    a: offer('Offre A', '100'),
    b: offer('Offre B', 200),
    c: offer('Offre C', '300'),
  });
  await expect(page.getByRole('button', { name: /^Offre [ABC]$/ })).toHaveText(['Offre A', 'Offre C']);
});

test('a tab whose page doesn’t come says so, and can be tried again', async ({ page, app }) => {
  const screenName = 'MONTHLY_OFFER';
  let isDown = true;
  await page.route('**/screens/data', (route) =>
    isDown && route.request().postDataJSON()?.screenName === screenName
      ? route.fulfill({ status: 500, json: {} })
      : route.fallback(),
  );
  await openPageOf(page, app, {
    tabs: { organismName: 'org_tab_chip_bar', items: [{ label: 'Offre', destinationModel: { screenName } }] },
  });
  await expect(heading(page, fr.title_error_general)).toBeInViewport();
  isDown = false;
  await button(page, fr.label_btn_try_again).click();
  await expect(page.getByText('Toute la musique')).toBeVisible();
});
