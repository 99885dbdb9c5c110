/*
 * Builds the quick action blocks of the app in four layouts from one table, `ACTIONS`. `tiles`
 * turns the table into cards in the language of the call, and each layout takes all of them or a
 * slice. The slices go by position, so reordering `ACTIONS` changes which tiles the rounded and
 * carousel layouts show.
 */
import { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { Said } from '../kit/kit';
import { billsPage, passPage, topUpPage } from './line-pages';
import { type Card, type Destination, icon, page, photo, type Say, sample, seeAll, tvPage } from './sample';

/**
 * No screen name is given, so `screenName` is undefined both on the destination and in its body,
 * and disappears once the block is written as JSON. `page` merges `reference` and `name` into that
 * same body.
 */
export const withdrawalPage = page('/OpenServiceVuruzPage', undefined, {
  body: { reference: 'withdraw-deposit', name: 'Brivon Money' },
});

/**
 * Each entry is a label, an icon and a destination. The destination may be a function of `say`,
 * for a page whose data itself needs a language; plain ones are built once, when the module loads,
 * and shared by all layouts.
 */
const ACTIONS: [Said, string, Destination | ((say: Say) => Destination)][] = [
  [
    { fr: 'Transfert d’argent', en: 'Money transfer', ar: 'تحويل الأموال' },
    'atom_specialicon_transfer.svg',
    page('/MoneyTransferWalletPagePath', 'TRANSFER_MONEY_WALLET', { body: { actionType: 'MONEY_TRANSFER' } }),
  ],
  [
    { fr: 'Payer un marchand', en: 'Pay a merchant', ar: 'الدفع لتاجر' },
    'atom_specialicon_paymerchant.svg',
    page('/PayMerchantPagePath', 'PAY_MERCHANT'),
  ],
  [{ fr: 'Recharge', en: 'Top-up', ar: 'شحن الرصيد' }, 'atom_specialicon_topup.svg', topUpPage],
  [{ fr: 'Pass', en: 'Passes', ar: 'الباقات' }, 'atom_specialicon_purchasespass.svg', passPage],
  [{ fr: 'Mes factures', en: 'My bills', ar: 'فواتيري' }, 'atom_specialicon_bill.svg', billsPage],
  [{ fr: 'Retrait', en: 'Withdraw', ar: 'سحب' }, 'atom_specialicon_withdrawal.svg', withdrawalPage],
  [
    { fr: 'Boutiques', en: 'Shops', ar: 'المتاجر' },
    'atom_specialicon_store.svg',
    page('/ShopLocatorPagePath'),
  ],
  [
    { fr: 'Assistance', en: 'Assistance', ar: 'المساعدة' },
    'atom_specialicon_assistance.svg',
    page('/AssistancePagePath'),
  ],
];

/**
 * Calls the destination only if it is a function, so both forms in `ACTIONS` end as plain objects.
 */
const tiles = (say: Say): Card[] =>
  ACTIONS.map(([label, name, destination]) => ({
    label: say(label),
    thumbnail: icon(name),
    destinationModel: typeof destination === 'function' ? destination(say) : destination,
  }));

const TITLE: Said = { fr: 'Actions rapides', en: 'Quick actions', ar: 'إجراءات سريعة' };

/**
 * The first entry has another shape than the tiles after it: a banner whose two destinations sit
 * in its `coverItems`. The cards for television and games go in `actions`, apart from the tiles.
 */
export const quickactionsBig = sample('org_quickactions_big', OrgQuickActionsEntity)(
  (say) => ({
    quickActions: [
      {
        coverType: 'BANNER',
        coverItems: [
          {
            label: say({ fr: 'Parrainez vos proches', en: 'Refer your friends', ar: 'ادعُ أصدقاءك' }),
            thumbnail: photo('person'),
            destinationModel: page('/ReferralMainPagePath', 'REFERRAL'),
          },
          {
            label: say({ fr: 'Smartphones à crédit', en: 'Phones on credit', ar: 'هواتف بالتقسيط' }),
            thumbnail: photo('phone'),
            destinationModel: page('/ItemsByCategoryPage', 'ITEMS_BY_CATEGORY', { itemId: 'shops' }),
          },
        ],
      },
      ...tiles(say),
    ],
    actions: [
      {
        label: say({ fr: 'Télévision', en: 'Television', ar: 'التلفاز' }),
        cover: icon('tavik_tv_card_bg.svg'),
        thumbnail: icon('atom_primaryicon_play_filled.svg'),
        destinationModel: tvPage,
      },
      {
        label: say({ fr: 'Jeux', en: 'Games', ar: 'الألعاب' }),
        cover: icon('gaming_card_bg.svg'),
        thumbnail: icon('atom_primaryicon_gaming_filled.svg'),
        destinationModel: page('/MyGaminCornerPagePath', 'MY_GAMING_CORNER'),
      },
    ],
  }),
  TITLE,
);

/**
 * Shows every tile, and `seeAll` keeps its default label because no third argument is given.
 */
export const quickactionsSmall = sample('org_quickactions_small', OrgQuickActionsEntity)(
  (say) => ({
    quickActions: tiles(say),
    seeAll: seeAll(say, page('/MoreFeaturesPage', 'MORE_FEATURES')),
    action: { path: '/organisms/quick-actions', body: {} },
  }),
  TITLE,
);

/**
 * Keeps the first four entries of `ACTIONS`: transfer, merchant, top-up and passes.
 */
export const quickactionsRounded = sample(
  'org_quickactions_rounded',
  OrgQuickActionsEntity,
)((say) => ({
  quickActions: tiles(say).slice(0, 4),
}));

/**
 * Skips the first two entries, transfer and merchant, and keeps the six from top-up to assistance.
 * The third argument of `seeAll` replaces its usual label with "Edit".
 */
export const quickActionCarousel = sample('org_quick_action_carousel', OrgQuickActionsEntity)(
  (say) => ({
    quickActions: tiles(say).slice(2),
    seeAll: seeAll(say, page('/EditFavoritePagePath', 'EDIT_FAVORITES'), {
      fr: 'Modifier',
      en: 'Edit',
      ar: 'تعديل',
    }),
    action: { path: '/organisms/favourite-services', body: {} },
  }),
  { fr: 'Mes favoris', en: 'My favorites', ar: 'مفضلتي' },
);
