/*
 * Builds the data of three filters and a bar of tabs. The filters describe both of their outcomes,
 * showing results and clearing the choice, as a `reload` of a named screen. Choices sit in small
 * tables of translated labels, which become text once `say` arrives.
 */
import {
  OrgFilterCategory,
  OrgFilterCategoryMultiChoice,
  OrgFilterCategoryMultipleEntity,
} from '@/organisms/controls/filters/record';
import { OrgTabBarChipEntity } from '@/organisms/controls/tabs/record';
import type { Said } from '../kit/kit';
import { icon, type Say, sample } from './sample';

const FILTER: Said = { fr: 'Filtrer', en: 'Filter', ar: 'تصفية' };
const HINT: Said = { fr: 'Que voulez-vous voir ?', en: 'What do you want to see?', ar: 'ماذا تريد أن ترى؟' };

/**
 * Repeats the screen name at the top, in the body and in the tracking properties. The extra fields
 * are spread last, so a `screenName` among them would win in the body alone. Without extras, the
 * body holds just the screen name.
 */
const reload = (screenName: string, body: Record<string, unknown> = {}) => ({
  screenName,
  body: { screenName, ...body },
  track: { eventName: 'Filter Applied', properties: { screen: screenName } },
});

const STATES: [filterValue: string, label: Said][] = [
  ['IN_PROGRESS', { fr: 'En cours', en: 'In progress', ar: 'قيد المعالجة' }],
  ['RESOLVED', { fr: 'Traitées', en: 'Resolved', ar: 'تمت معالجتها' }],
];

/**
 * The chosen value travels in each item's own action, which is why showing and clearing can be the
 * same reload here.
 */
export const filterCategory = sample('org_filter_category', OrgFilterCategory)(
  (say) => ({
    subTitle: say(HINT),
    items: STATES.map(([filterValue, label]) => ({
      label: say(label),
      action: { body: { screenName: 'CLAIMS_LIST', filterValue } },
    })),
    destinationShow: reload('CLAIMS_LIST'),
    destinationClear: reload('CLAIMS_LIST'),
  }),
  FILTER,
);

const KINDS: Said[] = [
  { fr: 'Transferts', en: 'Transfers', ar: 'التحويلات' },
  { fr: 'Paiements', en: 'Payments', ar: 'المدفوعات' },
  { fr: 'Recharges', en: 'Top-ups', ar: 'الشحن' },
];
const WALLETS: Said[] = [
  { fr: 'Compte principal', en: 'Main account', ar: 'الحساب الرئيسي' },
  { fr: 'Épargne', en: 'Savings', ar: 'الادخار' },
];

const group = (say: Say, title: Said, labels: Said[]) => ({
  title: say(title),
  items: labels.map((label) => ({ label: say(label) })),
});

/**
 * Showing sends a date range and an empty set of choices; clearing leaves out these three fields.
 */
export const filterCategoryMultiple = sample('org_filter_category_multiple', OrgFilterCategoryMultipleEntity)(
  (say) => ({
    subTitle: say(HINT),
    filtres: [
      group(say, { fr: 'Type d’opération', en: 'Transaction type', ar: 'نوع العملية' }, KINDS),
      group(say, { fr: 'Compte', en: 'Account', ar: 'الحساب' }, WALLETS),
    ],
    withDate: 'true',
    destinationShow: reload('TRANSACTIONS_HISTORY', {
      filterValueMultiple: {},
      startDate: '2025-06-01',
      endDate: '2025-06-14',
    }),
    destinationClear: reload('TRANSACTIONS_HISTORY'),
  }),
  FILTER,
);

/**
 * Ids count from 1 in the order of `KINDS`: transfers '1', payments '2', top-ups '3'. The preset
 * `filterValues` of '1' therefore means transfers, and reordering the table would change that.
 */
export const filterCategoryMultipleChoice = sample(
  'org_filter_category_multiple_choice',
  OrgFilterCategoryMultiChoice,
)((say) => ({
  title: say(FILTER),
  subtitle: say(HINT),
  items: KINDS.map((label, index) => ({ id: String(index + 1), label: say(label) })),
  destinationShow: reload('REFERRAL_EARNINGS', { filterValues: ['1'] }),
  destinationClear: reload('REFERRAL_EARNINGS'),
}));

const TABS: [screenName: string, label: Said, icon: string][] = [
  [
    'MARKETPLACE_SERVICES',
    { fr: 'Services', en: 'Services', ar: 'الخدمات' },
    'atom_primaryicon_grid_outlined.svg',
  ],
  [
    'MARKETPLACE_EVENTS',
    { fr: 'Billetterie', en: 'Tickets', ar: 'التذاكر' },
    'atom_primaryicon_monthcalendar_outlined.svg',
  ],
  [
    'MARKETPLACE_SHOPS',
    { fr: 'Boutiques', en: 'Shops', ar: 'المتاجر' },
    'atom_primaryicon_shop_outlined.svg',
  ],
];

/**
 * The first row of `TABS` is the selected one. The third element is unpacked as `name` so that it
 * does not hide the imported `icon` function.
 */
export const tabChipBar = sample(
  'org_tab_chip_bar',
  OrgTabBarChipEntity,
)((say) => ({
  items: TABS.map(([screenName, label, name], index) => ({
    label: say(label),
    thumbnail: icon(name),
    selected: index === 0 ? 'true' : 'false',
    destinationModel: { screenName, destinationType: 'SCREEN', body: { screenName } },
  })),
}));
