/*
 * Builds sample balance cards for the wallet and the line, with fixed amounts and texts in three
 * languages. The cards share their refresh actions, their last transaction and their titles, so a
 * change to one of these constants shows on several cards. Each sample pairs an organism name with
 * a record and a function that fills it in the language of `say`.
 */
import { OrgCardSBalanceWelcome } from '@/entities/balances';
import { OrgCardLBalance } from '@/organisms/balances/large-balance/record';
import { MyLine } from '@/organisms/balances/line-balance/record';
import { OrgCardSBalanceEntity } from '@/organisms/balances/wallet-balance/record';
import type { Said } from '../kit/kit';
import { type Card, historyPage, icon, openTo, page, price, type Say, sample } from './sample';

const BALANCE: Said = { fr: 'Solde disponible', en: 'Available balance', ar: 'الرصيد المتاح' };
const MY_LINE: Said = { fr: 'Ma ligne', en: 'My line', ar: 'خطي' };
const LAST: Said = { fr: 'Dernière opération', en: 'Last transaction', ar: 'آخر عملية' };
const HISTORY: Said = { fr: 'Historique', en: 'History', ar: 'السجل' };

/**
 * Shared by the three cards that show a wallet balance. The path and body describe the request,
 * while `destinationModel` carries the wallet access rule.
 */
const walletAction = {
  path: '/organisms/wallet-balance',
  body: { walletId: '1' },
  destinationModel: openTo('WALLET'),
};
const lineAction = { path: '/organisms/line-balance', body: {}, destinationModel: openTo('LINE') };

/**
 * `as const` keeps 'true' from widening to string, because no expected type reaches an object
 * built outside a `sample` call.
 */
const transaction = (say: Say) => ({
  show: 'true' as const,
  title: say(LAST),
  price: price('-2 500'),
  thumbnail: icon('atom_secondaryicon_transaction_white.svg'),
  seeAll: {
    label: say(HISTORY),
    show: 'true' as const,
    destination: historyPage(),
  },
});

/**
 * Label, icon and route, read by position in `shortcuts`. The routes are also compared by exact
 * text in wallet-access: the first two are listed there as money pages and '/TopUpMainPage' as a
 * page for signed-in customers. A route changed on one side only would no longer match when the
 * tiles pass through `guarded`.
 */
const SHORTCUTS: [Said, string, string][] = [
  [
    { fr: 'Transférer', en: 'Transfer', ar: 'تحويل' },
    'atom_secondaryicon_transfer_white.svg',
    '/MoneyTransferWalletPagePath',
  ],
  [{ fr: 'Payer', en: 'Pay', ar: 'دفع' }, 'atom_secondaryicon_qrcode_white.svg', '/PayMerchantPagePath'],
  [{ fr: 'Recharger', en: 'Top up', ar: 'شحن' }, 'atom_secondaryicon_topup_white.svg', '/TopUpMainPage'],
];

const shortcuts = (say: Say): Card[] =>
  SHORTCUTS.map(([label, name, route]) => ({
    label: say(label),
    thumbnail: icon(name),
    destinationModel: page(route),
  }));

/**
 * The tiles sit under `quickActions`, the key that `guarded` reads and rewrites.
 */
export const cardLBalance = sample(
  'org_card_l_balance',
  OrgCardLBalance,
)((say) => ({
  title: say(BALANCE),
  amount: price('125 000'),
  subTitle: say({ fr: 'Valable jusqu’au 30 juin', en: 'Valid until 30 June', ar: 'صالح حتى 30 يونيو' }),
  quickActions: shortcuts(say),
  transaction: transaction(say),
  action: walletAction,
}));

export const cardSBalance = sample(
  'org_card_s_balance',
  OrgCardSBalanceEntity,
)((say) => ({
  title: say(BALANCE),
  balance: price(''),
  transaction: transaction(say),
  showSubAccount: 'true',
  destination: page('/otherWalletAccountsPagePath', 'MY_WALLET_ACCOUNTS'),
  action: walletAction,
  qrCode: 'true',
  isPI: 'false',
}));

/**
 * Shows line and wallet side by side, each with its own action. The amounts repeat those of the
 * single cards, 1 850 for the line and 125 000 for the wallet, and have to be changed together to
 * stay consistent.
 */
export const cardSBalanceWelcome = sample(
  'org_card_s_balance_welcome',
  OrgCardSBalanceWelcome,
)((say) => ({
  text: say({ fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' }),
  msisdn: '2250707070707',
  myLine: { label: say(MY_LINE), balance: price('1 850'), action: lineAction },
  wallet: {
    label: say({ fr: 'Mon compte', en: 'My account', ar: 'حسابي' }),
    wallet: price('125 000'),
    action: walletAction,
  },
}));

export const cardMylineBalance = sample(
  'org_card_myline_balance',
  MyLine,
)((say) => ({
  label: say(MY_LINE),
  balance: price('1 850'),
  action: lineAction,
  destinationModel: page('/myConsumptionPage', 'MY_CONSUMPTIONS'),
}));
