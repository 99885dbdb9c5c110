import { texts as fr } from '../../../src/l10n/fr';
import { button } from '../../support/finders';
import type { MoneyFlow } from '../../support/money';
import { enterSecretCode } from '../../support/secret-code';

export default [
  {
    name: 'a merchant',
    path: '/wallet/pay-merchant',
    booked: [-2525],
    async reach({ page }) {
      await button(page, 'Payer un marchand').click();
      await page.getByLabel(fr.label_merchant_code_number).fill('123456');
      await button(page, fr.label_continue).click();
      await page.getByLabel(fr.label_payment_amount).fill('2500');
      await button(page, fr.label_pay_merchant_now).click();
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
      await button(page, 'Brivon Money').last().click();
      await enterSecretCode(page, '2580');
      await button(page, new RegExp(`${fr.label_Scan_and_pay}$`)).click();
      await page.getByLabel(fr.label_amount_to_send).fill('1500');
      await page.getByRole('dialog').getByRole('button', { name: 'Continuer' }).click();
    },
  },
] satisfies MoneyFlow[];
