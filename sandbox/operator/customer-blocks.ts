/*
 * Builds page blocks whose data depends on who is calling: the wallet card and recent transactions
 * for customers, a sign-in card and button for guests. Each block's `data` runs with the call and
 * gives undefined where it has nothing to show. Customer blocks go through `forCustomers`, so
 * their inner functions can rely on `call.customer`; the guest blocks make the opposite test
 * themselves. The last two helpers wrap a finished block, leaving either its data without the
 * request or the request alone.
 */
import type * as z from 'zod/mini';
import type { ItemTransactionEntity } from '@/entities/list-items';
import type { OrgCardSBalanceWelcomeV2Entity } from '@/organisms/balances/balance-and-code/record';
import type { OrgButtonEntity } from '@/organisms/controls/button/record';
import type { OrgContentTextLEntity } from '@/organisms/lists/text-row/record';
import type { OrgDetailsLTransactionListEntity } from '@/organisms/transactions/transactions-and-earnings/record';
import { dateFormat, money } from '../kit/formats';
import type { Block, Said, SignedIn } from '../kit/kit';
import { behindCode, historyPage, icon, page, price, seeAll } from '../samples/sample';
import { accountOf, type Entry } from './books';
import { walletAccess } from './wallet-access';

/** The data of a block that guests don't see. */
export const forCustomers =
  (data: (call: SignedIn) => object | undefined): Block['data'] =>
  (call) =>
    call.customer ? data(call as SignedIn) : undefined;

/** What guests see in place of what is a customer's own. */
export const signInCard = (title: Said): Block => ({
  // Named by its data only, so that it takes no room while customers wait for their page.
  organismName: '',
  data: ({ customer, say }): z.input<typeof OrgContentTextLEntity> | undefined =>
    customer
      ? undefined
      : {
          organismName: 'org_content_text_l',
          title: say(title),
          subTitle: say({
            fr: 'Connectez-vous pour voir votre solde',
            en: 'Sign in to see your balance',
            ar: 'سجّل الدخول لرؤية رصيدك',
          }),
          thumbnail: icon('atom_primaryicon_brivonmoney_outlined.svg'),
        },
});

export const signInButton: Block = {
  organismName: '',
  // Gives undefined in exactly the cases where `forCustomers` runs its function, so a page can
  // hold this button beside customer blocks and show one kind or the other.
  data: ({ customer, say }): (z.input<typeof OrgButtonEntity> & Block) | undefined =>
    customer
      ? undefined
      : {
          organismName: 'org_button',
          enabled: 'true',
          expand: 'true',
          mol_button: {
            type: 'TEXT',
            style: 'FILLED',
            color: 'PRIMARY',
            text: say({ fr: 'Se connecter', en: 'Sign in', ar: 'تسجيل الدخول' }),
            destinationModel: page('/goToLogin'),
          },
        },
};

/**
 * Needs an entry only for operations with an icon of their own; the others get one by the sign of
 * their amount.
 */
const ICONS: Record<string, string> = {
  BUY_TICKETS: 'atom_specialicon_tickets.svg',
  CARD_TOP_UP: 'atom_specialicon_topup.svg',
  CASH_OUT: 'atom_specialicon_withdrawal.svg',
  GIFT_CARD: 'atom_specialicon_new.svg',
  LINE_OFFER: 'atom_specialicon_purchasespass.svg',
  PAY_BILL: 'atom_specialicon_bill.svg',
  PAY_MERCHANT: 'atom_specialicon_paymerchant.svg',
  PAY_MINIAPP: 'atom_specialicon_paymerchant.svg',
  SUBSCRIPTION: 'atom_specialicon_subscriptionpass.svg',
  TOP_UP: 'atom_specialicon_topup.svg',
};

/**
 * For an operation that `ICONS` doesn't list, an amount of 5,000 gives the received icon, while
 * -5,000 or 0 gives the transfer icon. A listed operation keeps its icon whatever the amount.
 */
export const iconOf = ({ operation, amount }: Entry) =>
  icon(ICONS[operation] ?? (amount > 0 ? 'atom_specialicon_received.svg' : 'atom_specialicon_transfer.svg'));

/**
 * Only the entry's id travels, as `itemId`; the receipt screen has to find the entry by it.
 */
export const receiptAction = ({ say }: SignedIn, { id }: Entry) => ({
  label: say({ fr: 'Reçu', en: 'Receipt', ar: 'إيصال' }),
  thumbnail: icon('atom_secondaryicon_billamount.svg'),
  destinationModel: page('/TransactionReceiptPagePath', 'TRANSACTION_RECEIPT', { itemId: id }),
});

/** The customer's last movements by day, as every list of transactions shows them. */
function lastMovements(call: SignedIn, count: number): z.input<typeof ItemTransactionEntity>[] {
  const { language, say } = call;
  const format = (options: Intl.DateTimeFormatOptions) => {
    // The formatter is made once for each list and then used for all its entries; only the inner
    // function runs per entry.
    const written = dateFormat(language, options);
    return ({ at }: Entry) => written.format(at);
  };
  // The written day is both the heading and the key of a group, so entries belong together when
  // this text is the same.
  const dayOf = format({ day: 'numeric', month: 'short' });
  const timeOf = format({ hour: '2-digit', minute: '2-digit' });
  // An amount of 0 counts as spent here: only amounts above 0 become GREEN and EARN.
  const row = (entry: Entry) => ({
    title: say(entry.title),
    subTitle1: entry.counterpart,
    subTitle2: timeOf(entry),
    price: price(money(entry.amount, 'exceptZero')),
    priceColor: entry.amount > 0 ? ('GREEN' as const) : ('BLACK' as const),
    status: entry.amount > 0 ? ('EARN' as const) : ('BURN' as const),
    thumbnail: iconOf(entry),
    actions: [receiptAction(call, entry)],
  });
  // Cut before grouping, so `count` limits movements and not days: with a count of 3, two entries
  // on the first day and two on the next, the second day shows just one.
  const entries = accountOf(call).entries.slice(0, count);
  // A Set keeps the order in which values were first added, so the days follow the order of the
  // entries, and so do the rows within a day.
  return [...new Set(entries.map(dayOf))].map((date) => ({
    date,
    items: entries.filter((entry) => dayOf(entry) === date).map(row),
  }));
}

/** The wallet with the customer's own payment code; customers without a wallet don't see it. */
export const walletCardOf = (organismName: string, more: (call: SignedIn) => object = () => ({})): Block => ({
  organismName,
  data: forCustomers((call): z.input<typeof OrgCardSBalanceWelcomeV2Entity> | undefined => {
    // The secret code is what marks a customer with a wallet. Those whom `findOrAddCustomer`
    // creates have none and so get no card.
    if (!call.customer.secretCode) return undefined;
    const access_mode = { accessTo: 'WALLET', enable: 'true' } as const;
    const { blocked } = walletAccess(call.customer);
    // The `pin_pad` that `behindCode` makes is spread again below to add `blocked`; setting
    // `pin_pad` to `{ blocked }` alone would drop its other fields.
    const destinationModel = behindCode({ access_mode });
    // `more` is spread last, so a caller can replace these fields as well as add to them.
    return {
      title: 'Brivon Money',
      thumbnail: icon('atom_secondaryicon_wallet_filled_white.svg'),
      balance: price(''),
      qrCode: 'true',
      showSubAccount: 'false',
      access_mode,
      action: {
        path: '/organisms/wallet-balance',
        body: {},
        destinationModel: { ...destinationModel, pin_pad: { ...destinationModel.pin_pad, blocked } },
      },
      ...more(call),
    };
  }),
});

export const lastTransactions = (count: number, link?: Said): Block => ({
  organismName: 'org_details_l_transaction_list',
  sectionTitle: { fr: 'Dernières opérations', en: 'Recent transactions', ar: 'آخر العمليات' },
  data: forCustomers((call): z.input<typeof OrgDetailsLTransactionListEntity> | undefined => {
    // An account without entries gives an empty list, and then the block has no data at all rather
    // than an empty list with a link.
    const transactions = lastMovements(call, count);
    return transactions.length
      ? { isFiltered: 'false', transactions, seeAll: seeAll(call.say, historyPage(call.body.walletId), link) }
      : undefined;
  }),
});

/** A sample that is complete when it comes, without a request of its own. */
export const complete = (sample: Block): Block => ({
  ...sample,
  // `action` has to come after the spread, which would otherwise bring the sample's own request
  // back. A sample without data still gives an object here, not undefined.
  data: (call) => ({ ...sample.data?.(call), action: undefined }),
});

/** The same sample without anything but its request, which brings the rest. */
export const asksForAll = (sample: Block): Block => ({
  ...sample,
  // `Object` turns undefined into an empty object, so a sample that has no data for this call
  // gives an undefined `action` instead of throwing.
  data: (call) => ({ action: Object(sample.data?.(call)).action }),
});
