import type * as z from 'zod/mini';
import type { TaxEntity } from '@/entities/fees';
import type { ScanEnterAmountEntity } from '@/features/merchant-payment/merchant-api';
import type { InfoQrCodeEntity } from '@/features/merchant-payment/scan-to-pay';
import { homeNumber } from '../../kit/formats';
import { type Customer, endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { findCustomer } from '../../operator/customers';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, openTo, page } from '../../samples/sample';
import { ownerOfCode } from '../merchant-payment/payment-code';

const nameOf = ({ firstName, lastName, msisdn }: Customer) =>
  `${firstName} ${lastName}`.trim() || homeNumber(msisdn);

endpoint('/resolve-user-by-qrcode', ({ body }): z.input<typeof InfoQrCodeEntity> => {
  const code = String(body.code);
  const owner = ownerOfCode(code);
  if (!owner) return {};
  const { customer, expires } = owner;
  const expiryAt = new Date(expires).toISOString();
  return { code, msisdn: customer.msisdn, userName: nameOf(customer), expiryAt, type: 'BM', state: 'ACTIVE' };
});

const LEAST = 100;
const MOST = 500_000;

/** What the receiver would pay to have the money in cash. */
const withdrawalFeeOf = (amount: number) => Math.ceil(amount / 50);

function transferOf({ customer, body, say }: SignedIn) {
  const receiver = findCustomer(String(body.otherMsisdn));
  const amount = /^\d{1,9}$/.test(String(body.amount)) ? Number(body.amount) : 0;
  if (!receiver?.secretCode || receiver === customer) refuse(400, 'NO_RECEIVER', say(NO_RECEIVER));
  if (amount < LEAST || amount > MOST) refuse(400, 'AMOUNT_REFUSED', say(NOT_THIS_AMOUNT));
  return { receiver, amount, fee: body.withTax === true ? withdrawalFeeOf(amount) : 0 };
}

const NO_RECEIVER: Said = {
  fr: 'Ce numéro ne peut pas recevoir d’argent.',
  en: 'This number can’t receive money.',
  ar: 'لا يمكن لهذا الرقم استلام الأموال.',
};
const NOT_THIS_AMOUNT: Said = {
  fr: 'Ce montant ne peut pas être envoyé.',
  en: 'This amount can’t be sent.',
  ar: 'لا يمكن إرسال هذا المبلغ.',
};

screen('TRANSFER_MONEY_SCAN_ENTER_AMOUNT', {
  data: ({ body, say }): z.input<typeof ScanEnterAmountEntity> | z.input<typeof TaxEntity> => {
    if (body.withTax === true) {
      return { value: String(withdrawalFeeOf(Number(body.amount))), currency: 'FCFA' };
    }
    const otherMsisdn = String(body.otherMsisdn);
    return {
      title: say({ fr: 'Envoyer de l’argent', en: 'Send money', ar: 'إرسال المال' }),
      detailCard: {
        title: String(body.username ?? otherMsisdn),
        subtitle: homeNumber(otherMsisdn),
        thumbnail: { type: 'AVATAR', value: 'atom_avatar_default.svg' },
      },
      range: { min: String(LEAST), max: String(MOST) },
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

recap('MONEY_TRANSFER', (call) => {
  const { receiver, amount, fee } = transferOf(call);
  const { otherMsisdn, withTax } = call.body;
  return {
    sectionTitle: call.say({ fr: 'Vous envoyez à', en: 'You send to', ar: 'أنت ترسل إلى' }),
    title: nameOf(receiver),
    subTitle: homeNumber(receiver.msisdn),
    thumbnail: icon('atom_secondaryicon_transfer.svg'),
    amount,
    fee,
    action: { path: '/wallet/transfer', body: { otherMsisdn, amount: String(amount), withTax } },
  };
});

endpoint('/wallet/transfer', (call) => {
  const { receiver, amount, fee } = transferOf(call);
  return pay(call, {
    operation: 'MONEY_TRANSFER',
    title: { fr: 'Transfert envoyé', en: 'Money sent', ar: 'تحويل مُرسل' },
    counterpart: nameOf(receiver),
    receiver: receiver.msisdn,
    amount: -(amount + fee),
    fee,
  });
});
