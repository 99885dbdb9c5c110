/*
 * Builds sample data for the steps of a payment: choosing an amount, checking the recap,
 * confirming, and seeing the result. Small builders hold what several steps have in common:
 * `lines` for amount and fees, `walletBalance` for the paying account, `payment` for the confirm
 * button and its request. The figures are fixed texts and nothing is added up, so a new amount
 * must be entered in each place.
 */
import { OrgRecapEntity, OrgRecapEntityItem } from '@/organisms/transactions/recap/record';
import { OrgTopUpEntity } from '@/organisms/transactions/top-up/record';
import { OrgConfirmPaymentEntity } from '@/payments/confirm-record';
import type { Said } from '../kit/kit';
import { behindCode, icon, openTo, page, photo, price, type Say, sample } from './sample';

const AMOUNT: Said = { fr: 'Montant', en: 'Amount', ar: 'المبلغ' };
const FEES: Said = { fr: 'Frais', en: 'Fees', ar: 'الرسوم' };
const TOTAL: Said = { fr: 'Total à payer', en: 'Total to pay', ar: 'المبلغ الإجمالي' };
const CONFIRM: Said = { fr: 'Confirmer', en: 'Confirm', ar: 'تأكيد' };
const BALANCE: Said = { fr: 'Solde disponible', en: 'Available balance', ar: 'الرصيد المتاح' };

/**
 * These two make the recap's total, 2 500 + 25 = 2 525, which is typed in there by hand.
 */
const lines = (say: Say) => [
  { title: say(AMOUNT), subTitle1: '2 500 FCFA' },
  { title: say(FEES), subTitle1: '25 FCFA' },
];

/**
 * The price is left blank, and the action names the request for the balance, with its destination
 * wrapped by `behindCode`.
 */
const walletBalance = (say: Say) => ({
  price: price(''),
  subTitle2: say({ fr: 'Compte principal', en: 'Main account', ar: 'الحساب الرئيسي' }),
  action: {
    path: '/wallet/balance',
    body: { walletId: '1' },
    destinationModel: behindCode(openTo('WALLET')),
  },
});

/**
 * Each item fills different fields of the same entity: the recipient with lines and a footer, the
 * wallet with its balance, and the voucher alone. The voucher's thumbnail takes only the `value`
 * of the photo, not the whole object that other thumbnails get.
 */
export const recap = sample('org_recap', OrgRecapEntity)(
  (say) => ({
    items: [
      {
        sectionTitle: say({ fr: 'Destinataire', en: 'Recipient', ar: 'المستلم' }),
        title: 'Yasmine Haddad',
        subTitle: '07 08 08 08 08',
        thumbnail: { type: 'AVATAR', value: 'atom_avatar_female_1.svg' },
        button: {
          label: say({ fr: 'Modifier', en: 'Change', ar: 'تغيير' }),
          destinationModel: { popUntilRoot: 'true' },
        },
        items: lines(say),
        footer: { label: say(TOTAL), price: price('2 525') },
      },
      {
        sectionTitle: say({ fr: 'Payé avec', en: 'Paid from', ar: 'الدفع من' }),
        title: say(BALANCE),
        thumbnail: icon('atom_secondaryicon_wallet.svg'),
        walletBalance: walletBalance(say),
      },
      {
        voucher: {
          title: 'MARCHE-2025',
          subTitle1: say({
            fr: 'Votre code de réduction',
            en: 'Your discount code',
            ar: 'رمز الخصم الخاص بك',
          }),
          thumbnail: photo('market').value,
        },
      },
    ],
  }),
  { fr: 'Récapitulatif', en: 'Summary', ar: 'الملخص' },
);

/**
 * Uses the entity of a single recap item. The price is the amount sent, without the fees, which
 * appear among the lines; the reference follows them.
 */
export const detailHeaderCard = sample(
  'org_detail_header_card',
  OrgRecapEntityItem,
)((say) => ({
  title: say({ fr: 'Transfert envoyé', en: 'Money sent', ar: 'تحويل مُرسل' }),
  price: price('2 500'),
  description: { title: say({ fr: 'Détails', en: 'Details', ar: 'التفاصيل' }) },
  items: [
    ...lines(say),
    { title: say({ fr: 'Référence', en: 'Reference', ar: 'المرجع' }), subTitle1: 'T1042' },
  ],
  status: 'SUCCESS',
}));

/**
 * The request carries bare digits, '2500', where the screens show '2 500'; keep spaces out of it.
 * The tracking is added after the spread, so it wins over one that `openTo` might return.
 */
const payment = (say: Say) => ({
  showTermsAndCondition: 'false' as const,
  enableConfirm: 'true' as const,
  labelButton: say(CONFIRM),
  destinationModel: behindCode({
    ...openTo('WALLET'),
    track: { eventName: 'Transfer Confirmed' },
  }),
  action: { path: '/wallet/transfer', body: { msisdn: '2250708080808', amount: '2500' } },
});

/**
 * The flag for the terms must follow the spread, which sets it to 'false'. The title ends with a
 * space because the subtitle continues the sentence: 'I accept the terms and conditions'.
 */
export const stickedButtons = sample(
  'org_sticked_buttons',
  OrgConfirmPaymentEntity,
)((say) => ({
  ...payment(say),
  showTermsAndCondition: 'true',
  title: say({ fr: 'J’accepte les ', en: 'I accept the ', ar: 'أوافق على ' }),
  subTitle: say({ fr: 'conditions générales', en: 'terms and conditions', ar: 'الشروط والأحكام' }),
  destinationModelTerms: page('/termsAndConditionsPagePath', 'TERMS'),
  showToggle: 'true',
  messageToggle: say({
    fr: 'Le destinataire reçoit l’argent aussitôt.',
    en: 'The recipient gets the money instantly.',
    ar: 'يستلم المستلم المبلغ فورًا.',
  }),
}));

/**
 * Keeps the terms hidden, as `payment` sets them, and adds a second button that leads back to the
 * merchant's payment page.
 */
export const stickedButtonsH = sample(
  'org_sticked_buttons_h',
  OrgConfirmPaymentEntity,
)((say) => ({
  ...payment(say),
  showAddToFavoriteMerchants: 'true',
  labelButton2: say({ fr: 'Modifier', en: 'Change', ar: 'تغيير' }),
  destinationModelSecondary: page('/PayMerchantPagePath', 'PAY_MERCHANT'),
}));

const SUGGESTIONS = ['500', '1000', '2000', '5000'];

/**
 * The intervals include both ends and meet only at whole amounts: 5000 costs nothing, 5001 costs
 * 100, and 5000.5 would fall in neither, so `disableDecimal` has to stay 'true' with this table.
 * The limits of 100 and 50000 are repeated by hand in the description. All four suggestions lie
 * within them and fall in the first interval, free of fees.
 */
export const topup = sample(
  'org_topup',
  OrgTopUpEntity,
)((say) => ({
  title: say({ fr: 'Quel montant ?', en: 'How much?', ar: 'ما المبلغ؟' }),
  balance: { subTitle: say(BALANCE), price: price('125 000'), walletBalance: walletBalance(say) },
  input: { title: say(AMOUNT), subTitle: 'FCFA' },
  description: say({
    fr: 'Entre 100 et 50 000 FCFA',
    en: 'Between 100 and 50 000 FCFA',
    ar: 'بين 100 و50 000 FCFA',
  }),
  min: 100,
  max: 50000,
  fees: {
    intervals: [
      { min_amount: 0, max_amount: 5000, fees_amount: 0 },
      { min_amount: 5001, max_amount: 50000, fees_amount: 100 },
    ],
  },
  items: SUGGESTIONS.map((value) => ({
    price: price(value),
    destinationModel: { track: { eventName: 'Suggested Amount Clicked', properties: { amount: value } } },
  })),
  disableDecimal: 'true',
  destination: behindCode(page('/PaymentMethodChoicePagePath', 'PAYMENT_METHODS')),
}));
