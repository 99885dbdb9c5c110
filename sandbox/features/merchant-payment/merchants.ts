/*
 * Takes payments to merchants known by a code. Two screens ask for the amount, one opened for a
 * given merchant and one after a scan; both lead to the same recap, whose action calls the payment
 * endpoint. All four steps look the merchant up through merchantOf, and the last two check the
 * amount and work out the fee anew from the request. The merchants are a fixed table, and the
 * money is moved by pay.
 */
import type * as z from 'zod/mini';
import type { PayMerchantPageData, ScanEnterAmountEntity } from '@/features/merchant-payment/merchant-api';
import { type Call, endpoint, refuse, type Said, screen } from '../../kit/kit';
import { PAYMENT } from '../../operator/books';
import { favorites } from '../../operator/favorites';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { type Destination, icon, openTo, page } from '../../samples/sample';

interface Merchant {
  name: string;
  trade: Said;
  /**
   * Both limits are inclusive. Without them amountOf takes 1 as the least and sets no upper bound
   * of its own.
   */
  min?: number;
  max?: number;
  /** The customer may pay with a loan instead. */
  lends?: true;
  /**
   * Stops the customer at every step, since merchantOf refuses it; a refusal, by contrast, shows
   * up when the payment is sent.
   */
  isClosed?: true;
  /** Every customer has it among their favourites. */
  isFavorite?: true;
  /** Why no payment gets through. */
  refusal?: Said;
}

const RESTAURANT: Said = { fr: 'Restaurant · Cocody', en: 'Restaurant · Cocody', ar: 'مطعم · كوكودي' };

const BILLS: Said = { fr: 'Factures', en: 'Bills', ar: 'الفواتير' };

/**
 * The keys are whole numbers, so JavaScript lists them in ascending order, not as written: 20154
 * comes before 123456 among the favourites. A code with a leading zero would need quotes.
 */
const MERCHANTS: Record<string, Merchant> = {
  123456: { name: 'Maquis Chez Tantie', trade: RESTAURANT, min: 100, max: 200_000, isFavorite: true },
  20154: {
    name: 'Pharmacie du Plateau',
    trade: { fr: 'Pharmacie · Plateau', en: 'Pharmacy · Plateau', ar: 'صيدلية · بلاتو' },
    max: 500_000,
    isFavorite: true,
  },
  330021: {
    name: 'Électro Treichville',
    trade: { fr: 'Électroménager', en: 'Household appliances', ar: 'أجهزة منزلية' },
    min: 5_000,
    max: 1_000_000,
    lends: true,
  },
  44004: {
    name: 'Garage Adjamé',
    trade: { fr: 'Garage', en: 'Garage', ar: 'ورشة سيارات' },
    refusal: {
      fr: 'Ce marchand ne peut pas recevoir de paiement pour le moment.',
      en: 'This merchant can’t take payments at the moment.',
      ar: 'لا يمكن لهذا التاجر استلام المدفوعات حاليًا.',
    },
  },
  70001: { name: 'Énergie de la Lagune', trade: BILLS, min: 500 },
  70002: { name: 'Eaux de la Lagune', trade: BILLS, min: 500 },
  55005: { name: 'Librairie de la Riviera', trade: RESTAURANT, isClosed: true },
};

const UNKNOWN: Said = {
  fr: 'Aucun marchand n’a ce code.',
  en: 'No merchant has this code.',
  ar: 'لا يوجد تاجر بهذا الرمز.',
};
const CLOSED: Said = {
  fr: 'Ce marchand n’accepte plus de paiement.',
  en: 'This merchant no longer takes payments.',
  ar: 'لم يعد هذا التاجر يقبل المدفوعات.',
};

const CURRENCY = 'FCFA';

function merchantOf({ body, say }: Call): Merchant & { code: string } {
  // A missing code becomes the text "undefined" and ends as an unknown merchant.
  const code = String(body.merchantCode);
  // hasOwn keeps names that any object inherits, such as "constructor", from being taken for a
  // merchant.
  const merchant = Object.hasOwn(MERCHANTS, code) ? MERCHANTS[code] : undefined;
  if (!merchant) refuse(404, 'MERCHANT_UNKNOWN', say(UNKNOWN));
  if (merchant.isClosed) refuse(400, 'MERCHANT_CLOSED', say(CLOSED));
  return { code, ...merchant };
}

/** One per cent, in whole francs. */
const feeOf = (amount: number) => Math.ceil(amount / 100);

function amountOf({ body, say }: Call, { min = 1, max = Number.POSITIVE_INFINITY }: Merchant): number {
  // Accepts one to nine digits as number or text. Anything else, such as "12.5" or "-5", becomes
  // 0, which lies below the default minimum and those in the table, so it is refused below.
  const amount = /^\d{1,9}$/.test(String(body.amount)) ? Number(body.amount) : 0;
  // With a minimum of 100, 99 is refused and 100 passes.
  if (amount >= min && amount <= max) return amount;
  refuse(
    400,
    'AMOUNT_REFUSED',
    say({
      fr: 'Ce marchand n’accepte pas ce montant.',
      en: 'This merchant doesn’t accept this amount.',
      ar: 'لا يقبل هذا التاجر هذا المبلغ.',
    }),
  );
}

/**
 * The actionType selects the recap registered below under the same name. The amount isn't known
 * yet at this point.
 */
const recapPage = (merchantCode: string): Destination =>
  page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', { body: { actionType: 'PAY_MERCHANT', merchantCode } });

/** Asks at once how much this merchant gets. */
export const paymentTo = (merchantCode: string): Destination =>
  page('/PayMerchantFromPartnerPagePath', 'PAY_MERCHANT', { body: { merchantCode } });

// Builds the cards from the table when called; a tap opens the amount page for that merchant, not
// the recap.
favorites('VENDOR', () =>
  Object.entries(MERCHANTS)
    .filter(([, { isFavorite }]) => isFavorite)
    .map(([code, { name }]) => ({
      title: name,
      thumbnail: icon('atom_secondaryicon_merchant.svg'),
      destinationModel: paymentTo(code),
    })),
);

screen('PAY_MERCHANT', {
  // Limits that a merchant lacks stay undefined here, as does the loan button for one that doesn't
  // lend.
  data: (call): z.input<typeof PayMerchantPageData> => {
    const { code, name, min, max, lends } = merchantOf(call);
    return {
      min,
      max,
      currency: CURRENCY,
      merchant: { title: name, subTitle: code, thumbnail: icon('atom_secondaryicon_merchant.svg') },
      destinationModel: recapPage(code),
      devozeButton: lends && {
        label: call.say({
          fr: 'Payer en plusieurs fois avec Nuvra',
          en: 'Pay in installments with Nuvra',
          ar: 'الدفع بالتقسيط مع نوفرا',
        }),
        destinationModel: page('/OpenServiceVuruzPage', 'LOAN', {
          body: {
            reference: 'loan',
            name: 'Nuvra',
            params: { currency: CURRENCY, from: 'PAY_MERCHANT', type: 'LOAN' },
          },
        }),
      },
    };
  },
});

screen('PAY_MERCHANT_SCAN_ENTER_AMOUNT', {
  // Unlike PAY_MERCHANT, this sends the limits as text; the && keeps a missing one from becoming
  // "undefined". In the confirm button openTo is spread last, so its fields win over those of
  // recapPage.
  data: (call): z.input<typeof ScanEnterAmountEntity> => {
    const { code, name, trade, min, max } = merchantOf(call);
    return {
      title: call.say({ fr: 'Payer un marchand', en: 'Pay a merchant', ar: 'الدفع لتاجر' }),
      detailCard: {
        title: name,
        subtitle: code,
        subtitle1: call.say(trade),
        thumbnail: icon('atom_secondaryicon_merchant.svg'),
      },
      range: { min: min && String(min), max: max && String(max) },
      currency: CURRENCY,
      confirmButton: {
        label: call.say({ fr: 'Continuer', en: 'Continue', ar: 'متابعة' }),
        destinationModel: {
          ...recapPage(code),
          ...openTo('WALLET'),
        },
      },
      cancelButton: { label: call.say({ fr: 'Annuler', en: 'Cancel', ar: 'إلغاء' }) },
    };
  },
});

recap('PAY_MERCHANT', (call) => {
  // The merchant comes first because the amount is judged by that merchant's limits.
  const merchant = merchantOf(call);
  const amount = amountOf(call, merchant);
  return {
    sectionTitle: call.say({ fr: 'Vous payez', en: 'You are paying', ar: 'أنت تدفع إلى' }),
    title: merchant.name,
    subTitle: merchant.code,
    thumbnail: icon('atom_secondaryicon_merchant.svg'),
    amount,
    fee: feeOf(amount),
    action: { path: '/wallet/pay-merchant', body: { merchantCode: merchant.code, amount: String(amount) } },
  };
});

endpoint('/wallet/pay-merchant', (call) => {
  const merchant = merchantOf(call);
  // Checked here and not in merchantOf, so the screens and the recap still work for such a
  // merchant and the failure comes at the payment itself.
  if (merchant.refusal) refuse(400, 'MERCHANT_REFUSES', call.say(merchant.refusal));
  const amount = amountOf(call, merchant);
  const fee = feeOf(amount);
  // The fee comes on top of what the merchant is paid: 1,050 has a fee of 10.5, rounded up to 11,
  // so 1,061 leaves the customer. The amount given to pay already includes the fee, which is also
  // stated apart.
  return pay(call, {
    operation: 'PAY_MERCHANT',
    title: PAYMENT,
    counterpart: merchant.name,
    amount: -(amount + fee),
    fee,
  });
});
