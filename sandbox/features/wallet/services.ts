/*
 * Holds the catalogue of wallet services and builds the tiles and screens that lead to them. Texts
 * stay as translations in the constants and become strings only when a request comes in, because
 * the language belongs to the call. The wallet's action tiles open the category screen with a tag,
 * and that screen turns the tag into a category and filters the catalogue by it. The same
 * catalogue can also be read whole through servicesOf.
 */
import { type Block, type Call, type Said, screen } from '../../kit/kit';
import { billsPage, passPage, topUpPage } from '../../samples/line-pages';
import { withdrawalPage } from '../../samples/quickactions';
import { type Destination, icon, page, type Say } from '../../samples/sample';
import { giftCardsPage } from '../marketplace/gift-cards';
import { paymentTo } from '../merchant-payment/merchants';

/**
 * The keys are the categoryId values used in SERVICES. Whoever groups services by these keys will
 * miss one whose categoryId isn't among them, so a new category has to be added here as well.
 */
export const CATEGORIES: Record<string, Said> = {
  money: { fr: 'Argent', en: 'Money', ar: 'الأموال' },
  bills: { fr: 'Factures', en: 'Bills', ar: 'الفواتير' },
  line: { fr: 'Téléphonie', en: 'Phone', ar: 'الهاتف' },
  shops: { fr: 'Achats', en: 'Shopping', ar: 'التسوق' },
};

/**
 * A destination may be a function of say, for pages that contain translated text. It can't be
 * resolved here, since the catalogue is built once at load, before any customer's language is
 * known.
 */
const service = (
  id: string,
  categoryId: string,
  label: Said,
  picture: string,
  destination: Destination | ((say: Say) => Destination),
) => ({
  id,
  categoryId,
  label,
  thumbnail: icon(`atom_specialicon_${picture}.svg`),
  destination,
});

/**
 * The order here is the order in which servicesOf returns the services, and filtering by category
 * keeps it.
 */
const SERVICES = [
  service(
    'transfer',
    'money',
    { fr: 'Transfert d’argent', en: 'Money transfer', ar: 'تحويل الأموال' },
    'transfer',
    page('/MoneyTransferWalletPagePath', 'TRANSFER_MONEY_WALLET', { body: { actionType: 'MONEY_TRANSFER' } }),
  ),
  service('withdraw', 'money', { fr: 'Retrait', en: 'Withdraw', ar: 'سحب' }, 'withdrawal', withdrawalPage),
  service(
    'power',
    'bills',
    { fr: 'Électricité', en: 'Electricity', ar: 'الكهرباء' },
    'power',
    paymentTo('70001'),
  ),
  service('water', 'bills', { fr: 'Eau', en: 'Water', ar: 'المياه' }, 'water', paymentTo('70002')),
  service(
    'bills',
    'bills',
    { fr: 'Factures Brivon', en: 'Brivon bills', ar: 'فواتير Brivon' },
    'bill',
    billsPage,
  ),
  service('top-up', 'line', { fr: 'Recharge', en: 'Top-up', ar: 'شحن الرصيد' }, 'topup', topUpPage),
  service('packs', 'line', { fr: 'Pass', en: 'Passes', ar: 'الباقات' }, 'purchasespass', passPage),
  service(
    'merchant',
    'shops',
    { fr: 'Paiement marchand', en: 'Pay a merchant', ar: 'الدفع لتاجر' },
    'paymerchant',
    page('/MixteServiceChoicePagePath', 'MERCHANT_PAYMENT_CHOICE'),
  ),
  service(
    'gifts',
    'shops',
    { fr: 'Cartes cadeaux', en: 'Gift cards', ar: 'بطاقات الهدايا' },
    'new',
    giftCardsPage,
  ),
];

/** All that the wallet offers, in the customer's language. */
export const servicesOf = ({ say }: Call) =>
  SERVICES.map(({ destination, ...one }) => ({
    ...one,
    label: say(one.label),
    destinationModel: typeof destination === 'function' ? destination(say) : destination,
  }));

/**
 * Makes a whole block from rows of label, picture name and destination. The picture is only the
 * middle of a file name: 'bill' becomes atom_specialicon_bill.svg. Destinations must be ready-made
 * here, as functions of say are accepted only in the catalogue.
 */
export const tiles = (list: [Said, string, Destination][], sectionTitle?: Said): Block => ({
  organismName: 'org_quickactions_small',
  sectionTitle,
  data: ({ say }) => ({
    quickActions: list.map(([label, picture, destinationModel]) => ({
      label: say(label),
      thumbnail: icon(`atom_specialicon_${picture}.svg`),
      destinationModel,
    })),
  }),
});

const byCategory = (tag: string) =>
  page('/DevozeServicesByCategoryPagePath', 'DEVOZE_SERVICES_BY_CATEGORY', { body: { tags: [tag] } });
/**
 * Shared by the tile that sends the tag and the screen that compares it, so the two can't drift
 * apart.
 */
const BILLS_TAG = 'tavik_bills_water_electricity';

export const walletActions = tiles([
  [{ fr: 'Payer', en: 'Pay', ar: 'ادفع' }, 'paymerchant', page('/WalletPayPath', 'WALLET_PAY')],
  [{ fr: 'Factures', en: 'Bills', ar: 'الفواتير' }, 'bill', byCategory(BILLS_TAG)],
  [
    { fr: 'Finances', en: 'Finance', ar: 'المالية' },
    'transfertoiban',
    byCategory('tavik_financial_services'),
  ],
  [
    { fr: 'Reçus', en: 'Receipts', ar: 'الإيصالات' },
    'history',
    page('/MyWalletTransactionPagePath', 'LAST_TRANSACTIONS'),
  ],
]);

screen('DEVOZE_SERVICES_BY_CATEGORY', {
  blocks: {
    services: {
      organismName: 'org_quickactions_small',
      data: (call) => {
        // The tags may arrive as a single value or as a list, and wrapping then flattening makes a
        // list of both. With BILLS_TAG the customer sees power, water and bills. Any other tag, or
        // none, falls to 'money', which gives transfer and withdraw; the Finance tile relies on
        // that.
        const category = [call.body.tags].flat().includes(BILLS_TAG) ? 'bills' : 'money';
        return {
          sectionTitle: call.say({ fr: 'Choisissez un service', en: 'Choose a service', ar: 'اختر خدمة' }),
          quickActions: servicesOf(call).filter(({ categoryId }) => categoryId === category),
        };
      },
    },
  },
});

screen('MERCHANT_PAYMENT_CHOICE', {
  blocks: {
    ways: tiles(
      [
        [
          { fr: 'Scanner un code', en: 'Scan a code', ar: 'مسح رمز' },
          'qrcode',
          page('/QrCodeDynamicPagePath'),
        ],
        [
          { fr: 'Saisir un code', en: 'Type a code', ar: 'إدخال رمز' },
          'paymerchant',
          page('/PayMerchantPagePath', 'PAY_MERCHANT'),
        ],
      ],
      { fr: 'Comment payer ?', en: 'How will you pay?', ar: 'كيف تريد الدفع؟' },
    ),
  },
});
