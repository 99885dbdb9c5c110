import { texts as fr } from '../../../src/l10n/fr';
import type { MoneyFlow } from '../../support/money';
import { enterAmount, enterMerchant, openScanner } from '../../support/wallet';

export default [
  {
    name: 'a merchant',
    path: '/wallet/pay-merchant',
    booked: [-2525],
    async reach({ page }) {
      await enterMerchant(page);
      await enterAmount(page);
    },
  },
  {
    name: 'a scanned customer',
    path: '/wallet/transfer',
    booked: [-1500],
    async reach({ page, app, camera }) {
      const { access_token } = await app.sandbox('/sandbox/session', { msisdn: '2250708080808' });
      const headers = {
        authorization: `Bearer ${access_token}`,
        'x-tenantId': 'CI',
        'x-lang-mobile': 'ar',
        'x-release-version': '1',
      };
      const code = await page.request.post('/api/resolve-qrcode', { headers, data: {} });
      camera.show((await code.json()).generatedQr);
      await openScanner(page);
      await page.getByLabel(fr.label_amount_to_send).fill('1500');
      await page.getByRole('dialog').getByRole('button', { name: 'Continuer' }).click();
    },
  },
] satisfies MoneyFlow[];
