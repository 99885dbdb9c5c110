/*
 * Builds sample blocks for money movements: a plain list, a list grouped by day, referral
 * earnings, a line's history with periods, and complaints. `MOVEMENTS` holds the language-free
 * facts once; `rows` dresses them for two of the lists, and the line history maps them into a
 * shape of its own. `emptyState` is spread into each block except the complaints, which bring
 * their own texts.
 */
import { OrgDetailsLListCollapseEntity } from '@/organisms/lists/claims/record';
import { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { OrgHistoryList } from '@/organisms/transactions/movements-filtered/record';
import { OrgDetailsLTransactionListEntity } from '@/organisms/transactions/transactions-and-earnings/record';
import type { Said } from '../kit/kit';
import { icon, page, price, type Say, sample } from './sample';

const HISTORY: Said = { fr: 'Mes opérations', en: 'My transactions', ar: 'عملياتي' };
const TODAY: Said = { fr: 'Aujourd’hui', en: 'Today', ar: 'اليوم' };
const YESTERDAY: Said = { fr: 'Hier', en: 'Yesterday', ar: 'أمس' };
/**
 * This constant and the two below serve as row titles; the sent and received ones are also the
 * tags of the grouped list.
 */
const SENT: Said = { fr: 'Transfert envoyé', en: 'Money sent', ar: 'تحويل مُرسل' };
const RECEIVED: Said = { fr: 'Transfert reçu', en: 'Money received', ar: 'تحويل مُستلم' };
const PAID: Said = { fr: 'Paiement marchand', en: 'Merchant payment', ar: 'دفع لتاجر' };

/**
 * Newest first, from 14:32 down to 09:48. `amount` is text ready for display, with its sign and
 * spaced thousands, so nothing can be computed from it. `earned` repeats what the sign says and
 * must be changed together with it.
 */
const MOVEMENTS = [
  { id: 'T1042', title: SENT, who: '07 08 08 08 08', time: '14:32', amount: '-2 500', earned: false },
  { id: 'T1041', title: RECEIVED, who: '07 01 02 03 04', time: '11:05', amount: '+15 000', earned: true },
  { id: 'T1040', title: PAID, who: '123456', time: '09:48', amount: '-3 750', earned: false },
];

/**
 * Sent even though the lists have items, with `isEmpty` fixed at 'false'. Its `title` and
 * `message` describe the empty state, not the list. It holds no destination, so each block adds
 * its own under the field its record reads.
 */
const emptyState = (say: Say) => ({
  checkEmpty: 'true' as const,
  isEmpty: 'false' as const,
  title: say({ fr: 'Aucune opération', en: 'No transactions', ar: 'لا توجد عمليات' }),
  message: say({
    fr: 'Vos opérations s’afficheront ici.',
    en: 'Your transactions will appear here.',
    ar: 'ستظهر عملياتك هنا.',
  }),
  thumbnail: icon('org_illustration_empty_space.svg'),
  label: say({ fr: 'Retour à l’accueil', en: 'Back to home', ar: 'العودة إلى الصفحة الرئيسية' }),
});

/**
 * `earned` sets both colour and status: T1041 becomes GREEN and EARN, T1042 becomes BLACK and
 * BURN. The icon depends on `title === PAID`, which compares objects, so a merchant payment must
 * use the `PAID` constant itself; a copy with the same texts would get the transfer icon. The row
 * and its receipt action lead to the same page, with the movement's `id` as `itemId`.
 */
const rows = (say: Say) =>
  MOVEMENTS.map(({ id, title, who, time, amount, earned }) => ({
    title: say(title),
    subTitle1: who,
    subTitle2: time,
    price: price(amount),
    priceColor: earned ? ('GREEN' as const) : ('BLACK' as const),
    status: earned ? ('EARN' as const) : ('BURN' as const),
    thumbnail: icon(title === PAID ? 'atom_specialicon_paymerchant.svg' : 'atom_specialicon_transfer.svg'),
    destinationModel: page('/TransactionReceiptPagePath', 'TRANSACTION_RECEIPT', { itemId: id }),
    actions: [
      {
        label: say({ fr: 'Reçu', en: 'Receipt', ar: 'إيصال' }),
        thumbnail: icon('atom_primaryicon_receipt_filled.svg'),
        destinationModel: page('/TransactionReceiptPagePath', 'TRANSACTION_RECEIPT', { itemId: id }),
      },
    ],
  }));

/**
 * Needs no language, so it is built once. The plain list sends it as `destinationModel`, the
 * grouped one as `destination`.
 */
const filter = page('/filterTransactionsBottomSheetPagePath', 'TRANSACTIONS_FILTER');

export const detailsLList = sample('org_details_l_list', OrgDetailsLListEntity)(
  (say) => ({ ...emptyState(say), items: rows(say), destinationModel: filter }),
  HISTORY,
);

/**
 * Each day calls `rows` afresh. Today has all three movements, and yesterday reuses only the
 * first, T1042, to give a second group.
 */
export const detailsLTransactionList = sample(
  'org_details_l_transaction_list',
  OrgDetailsLTransactionListEntity,
)(
  (say) => ({
    ...emptyState(say),
    transactions: [
      { date: say(TODAY), items: rows(say) },
      { date: say(YESTERDAY), items: rows(say).slice(0, 1) },
    ],
    tags: [{ label: say(SENT) }, { label: say(RECEIVED) }],
    isFiltered: 'false',
    destination: filter,
  }),
  HISTORY,
);

/**
 * Same record as the grouped list, with one day and one row written by hand. The amount has no
 * sign, and the row has neither colour nor status.
 */
export const detailsLEarningList = sample('org_details_l_earning_list', OrgDetailsLTransactionListEntity)(
  (say) => ({
    ...emptyState(say),
    isFiltered: 'false',
    transactions: [
      {
        date: say(YESTERDAY),
        items: [
          {
            title: 'Serge Yao',
            subTitle: '07 09 09 09 09',
            price: price('500'),
            subTitle1: say({ fr: 'Parrainage', en: 'Referral', ar: 'إحالة' }),
            subTitle2: say({ fr: 'Versé', en: 'Paid', ar: 'مدفوع' }),
            thumbnail: icon('atom_primaryicon_contact_outlined.svg'),
          },
        ],
      },
    ],
    destination: page('/referralEarningsFilterPagePath', 'REFERRAL_EARNINGS_FILTER'),
  }),
  { fr: 'Mes gains', en: 'My earnings', ar: 'أرباحي' },
);

/**
 * Waits for `say` in a second call, so that `PERIODS` can be built before any language is known.
 * `filterValue` ends in the body beside the screen name, for instance WEEK with HISTORY_LIST.
 */
const period = (label: Said, filterValue: string) => (say: Say) => ({
  label: say(label),
  destination: page('/HistoryListPagePath', 'HISTORY_LIST', { body: { filterValue } }),
});
const PERIODS = [
  period({ fr: 'Cette semaine', en: 'This week', ar: 'هذا الأسبوع' }, 'WEEK'),
  period({ fr: 'Ce mois-ci', en: 'This month', ar: 'هذا الشهر' }, 'MONTH'),
];

/**
 * Does not use `rows`, as this record names its fields differently: the time goes to `overline`
 * and the other party to `subTitle`. `id` and `earned` are left out, so these rows have no
 * receipt, colour or status.
 */
export const detailsLListFilter = sample('org_details_l_list_filter', OrgHistoryList)(
  (say) => ({
    ...emptyState(say),
    lastUpdate: say({ fr: 'Mis à jour à 14:32', en: 'Updated at 14:32', ar: 'آخر تحديث 14:32' }),
    filterItems: PERIODS.map((choice) => choice(say)),
    items: MOVEMENTS.map(({ title, who, time, amount }) => ({
      title: say(title),
      overline: time,
      subTitle: who,
      price: price(amount),
      thumbnail: icon('atom_secondaryicon_transfer.svg'),
    })),
    destinationModel: { index: '1' },
  }),
  { fr: 'Historique de ma ligne', en: 'My line history', ar: 'سجل خطي' },
);

/**
 * Shows one open and one settled complaint. Only the first has a `description`, whose `&nbsp;`
 * references go out undecoded. The complaint numbers are the same in every language and skip
 * `say`.
 */
export const detailsLListCollapse = sample('org_details_l_list_collapse', OrgDetailsLListCollapseEntity)(
  (say) => ({
    isEmpty: 'false',
    title: say({ fr: 'Aucune réclamation', en: 'No complaints', ar: 'لا توجد شكاوى' }),
    message: say({
      fr: 'Tout va bien ? Tant mieux !',
      en: 'Nothing to report? Glad to hear it!',
      ar: 'هل كل شيء على ما يرام؟ هذا رائع!',
    }),
    items: [
      {
        overLine: 'N° 20250614-017',
        title: say({ fr: 'Transfert non reçu', en: 'Transfer not received', ar: 'تحويل لم يصل' }),
        tag: 'IN_PROGRESS',
        subTitle1: say({ fr: '14 juin 2025', en: '14 June 2025', ar: '14 يونيو 2025' }),
        description: say({
          fr: 'Le destinataire n’a pas reçu les 2&nbsp;500&nbsp;FCFA.',
          en: 'The recipient hasn’t received the 2 500&nbsp;FCFA.',
          ar: 'لم يستلم المستلم مبلغ 2 500&nbsp;FCFA.',
        }),
        thumbnail: { type: 'LETTERS', value: 'T' },
      },
      {
        overLine: 'N° 20250602-004',
        title: say({ fr: 'Pass débité deux fois', en: 'Pass charged twice', ar: 'خصم الباقة مرتين' }),
        tag: 'RESOLVED',
        subTitle1: say({ fr: '2 juin 2025', en: '2 June 2025', ar: '2 يونيو 2025' }),
        thumbnail: { type: 'LETTERS', value: 'F' },
      },
    ],
    destination: page('/filterBottomSheetPagePath', 'CLAIMS_FILTER'),
  }),
  { fr: 'Mes réclamations', en: 'My complaints', ar: 'شكاواي' },
);
