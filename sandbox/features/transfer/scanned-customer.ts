import type * as z from 'zod/mini';
import type { Price } from '@/entities/price';
import type { ScanEnterAmountEntity } from '@/features/merchant-payment/merchant-api';
import type { InfoQrCodeEntity } from '@/features/merchant-payment/scan-to-pay';
import { endpoint, screen } from '../../kit/kit';
import { openTo, page } from '../../samples/sample';
import { ownerOfCode } from '../merchant-payment/payment-code';
import { LIMITS, nameOf, recipientOf, withdrawalFeeOf } from './recipients';

endpoint('/resolve-user-by-qrcode', ({ body }): z.input<typeof InfoQrCodeEntity> => {
  const code = String(body.code);
  const owner = ownerOfCode(code);
  if (!owner) return {};
  const { customer, expires } = owner;
  const expiryAt = new Date(expires).toISOString();
  return { code, msisdn: customer.msisdn, userName: nameOf(customer), expiryAt, type: 'BM', state: 'ACTIVE' };
});

screen('TRANSFER_MONEY_SCAN_ENTER_AMOUNT', {
  data: (call): z.input<typeof ScanEnterAmountEntity> | z.input<typeof Price> => {
    const { body, say } = call;
    if (body.withTax === true) {
      return { value: String(withdrawalFeeOf(Number(body.amount))), currency: 'FCFA' };
    }
    const { msisdn: otherMsisdn, name, number } = recipientOf(call, body.otherMsisdn);
    return {
      title: say({ fr: 'Envoyer de l’argent', en: 'Send money', ar: 'إرسال المال' }),
      detailCard: {
        title: name,
        subtitle: number,
        thumbnail: { type: 'AVATAR', value: 'atom_avatar_default.svg' },
      },
      range: { min: String(LIMITS.BM.min), max: String(LIMITS.BM.max) },
      currency: ['FCFA'],
      showToggle: 'true',
      checkAmountEligibility: 'true',
      confirmButton: {
        label: say({ fr: 'Continuer', en: 'Continue', ar: 'متابعة' }),
        destinationModel: {
          ...page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', {
            body: { actionType: 'MONEY_TRANSFER', otherMsisdn, withTax: false },
          }),
          ...openTo('WALLET'),
        },
      },
      cancelButton: { label: say({ fr: 'Annuler', en: 'Cancel', ar: 'إلغاء' }) },
    };
  },
});
