/*
 * Builds the pages about a customer's line: what is left on it, its passes, its rates and the
 * shortcuts to manage it. Blocks made here with `forLines` have data only for customers with a
 * line, and `shownLine` picks that line from the `msisdn` of the request. `ofLine` and `renewal`
 * put the number back into links and refresh actions, so the choice lasts from page to page. The
 * balance, consumption and services blocks name an endpoint in their `action`, and that endpoint
 * answers with new data under `org1`.
 */
import type * as z from 'zod/mini';
import type { ItemMyConsumption } from '@/entities/list-items';
import type { OrgMyConsumption } from '@/organisms/balances/consumption/record';
import type { OrgCardLBalance } from '@/organisms/balances/large-balance/record';
import type { OrgUsageDetailsEntity } from '@/organisms/balances/usage-details/record';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { OrgDescriptionEntity } from '@/organisms/lists/description/record';
import type { OrgContentTextLEntity } from '@/organisms/lists/text-row/record';
import type { OrgSectionCardSInfo } from '@/organisms/offers/line-offers/record';
import type { OrgSubscriptionsEntity } from '@/organisms/offers/subscriptions/record';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { dateFormat, homeNumber, money } from '../../kit/formats';
import { type Block, type Call, endpoint, type Said, type SignedIn, screen } from '../../kit/kit';
import { asksForAll, complete, forCustomers } from '../../operator/customer-blocks';
import { type Allowance, lineOf, validPasses, volume } from '../../operator/line';
import { guarded } from '../../operator/wallet-access';
import { billsPage, dataPage, passPage, topUpPage } from '../../samples/line-pages';
import { quickactionsSmall } from '../../samples/quickactions';
import { type Destination, icon, page, price, seeAll } from '../../samples/sample';
import { lineBanners } from '../home/banners';
import { buying, dataOffers, INTERNET, mixes } from './line-offers';
import { linesOf, shownLine } from './lines';

/**
 * The day is formatted in the caller's language before a sentence is picked, so only the sentence
 * in that language reads right. The year isn't shown.
 */
const until = ({ language, say }: Call, date: Date) => {
  const day = dateFormat(language, { day: 'numeric', month: 'long' }).format(date);
  return say({ fr: `Jusqu’au ${day}`, en: `Until ${day}`, ar: `حتى ${day}` });
};

/** The blocks of whoever has a line. */
const forLines = (data: (call: SignedIn) => object): Block['data'] =>
  forCustomers((call) => (call.customer.hasLine ? data(call) : undefined));

/** The pages behind the tab are those of the line that it shows. */
const ofLine = (call: SignedIn, destination: Destination): Destination => ({
  ...destination,
  body: { ...destination.body, msisdn: shownLine(call).msisdn },
});

/**
 * The endpoint that gets this body finds the line with `shownLine` again. Without the number, a
 * refresh after a switch would answer for the main line.
 */
const renewal = (call: SignedIn, path: string) => ({ path, body: { msisdn: shownLine(call).msisdn } });

const usage = page('/myConsumptionPage', 'MY_CONSUMPTIONS');
const offerDetails = page('/MyLineOfferDetailsPagePath', 'OFFER_DETAILS');

type Tile = [label: Said, thumbnail: string, destination: Destination];

/**
 * The tiles are constants shared by all requests, so `ofLine` copies each destination instead of
 * changing it. The number joins what the body already holds: the SOS tile keeps its `actionType`
 * of `BUY_SOS`.
 */
const tilesOf = (call: SignedIn, tiles: Tile[]) =>
  tiles.map(([label, thumbnail, destination]) => ({
    label: call.say(label),
    thumbnail: icon(thumbnail),
    destinationModel: ofLine(call, destination),
  }));

const MAIN_LINE: Said = { fr: 'Ligne principale', en: 'Main line', ar: 'الخط الرئيسي' };
const OTHER_LINE: Said = { fr: 'Ligne secondaire', en: 'Second line', ar: 'الخط الثاني' };

const number: Block = {
  organismName: 'org_content_text_l_button',
  data: forLines((call): z.input<typeof OrgContentTextLEntity> => {
    // `linesOf` gives back the signed-in customer object itself, so `===` tells the main line from
    // the second one without comparing numbers.
    const line = shownLine(call);
    // With a single line there is nothing to switch to: the button keeps its label but gets no
    // destination.
    const hasOthers = linesOf(call.customer).length > 1;
    return {
      title: call.say(line === call.customer ? MAIN_LINE : OTHER_LINE),
      subTitle: homeNumber(line.msisdn),
      thumbnail: icon('atom_secondaryicon_call.svg'),
      labelButton: call.say({ fr: 'Changer', en: 'Switch', ar: 'تبديل' }),
      buttonDestination: hasOthers
        ? ofLine(call, page('/OtherLinesBottomSheetPagePath', 'OTHER_LINES'))
        : undefined,
    };
  }),
};

// Choosing a line opens `MY_LINE` with its `msisdn`, which `shownLine` then reads. The check mark
// relies on identity: `shownLine` builds the list again for each row, so `findOrAddCustomer` has
// to return the same object for the second line every time.
screen('OTHER_LINES', {
  blocks: {
    lines: {
      organismName: 'org_list_card_content_detail',
      sectionTitle: { fr: 'Mes lignes', en: 'My lines', ar: 'خطوطي' },
      data: forLines(
        (call): z.input<typeof OrgCardCover> => ({
          items: linesOf(call.customer).map((line) => ({
            title: homeNumber(line.msisdn),
            subTitle: call.say(line === call.customer ? MAIN_LINE : OTHER_LINE),
            thumbnail: icon('atom_secondaryicon_call.svg'),
            icon: line === shownLine(call) ? icon('atom_primaryicon_check_outlined.svg') : undefined,
            action: { screenName: 'MY_LINE', body: { screenName: 'MY_LINE', msisdn: line.msisdn } },
          })),
        }),
      ),
    },
  },
});

const SHORTCUTS: Tile[] = [
  [{ fr: 'Recharger', en: 'Top up', ar: 'شحن' }, 'atom_secondaryicon_topup.svg', topUpPage],
  [
    { fr: 'Acheter un pass', en: 'Buy a pass', ar: 'شراء باقة' },
    'atom_secondaryicon_achatdepass.svg',
    passPage,
  ],
  [{ fr: 'Mes pass', en: 'My passes', ar: 'باقاتي' }, 'atom_secondaryicon_purchases.svg', usage],
];

const credit = (call: SignedIn) => money(lineOf(shownLine(call)).credit);

/**
 * The credit isn't worked out here; `action` names `/organisms/line-credit`, which does it when
 * asked. The end date appears for the main line only, and the second line gets no subtitle.
 */
const balance: Block = {
  organismName: 'org_card_l_balance',
  data: forLines(
    (call): z.input<typeof OrgCardLBalance> => ({
      title: call.say({ fr: 'Mon crédit', en: 'My credit', ar: 'رصيدي' }),
      subTitle:
        shownLine(call) === call.customer ? until(call, lineOf(call.customer).creditUntil) : undefined,
      amount: price(''),
      quickActions: tilesOf(call, SHORTCUTS),
      action: renewal(call, '/organisms/line-credit'),
    }),
  ),
};

// Reads the `msisdn` that `renewal` put in the body, so the amount is that of the line on the
// card. There is no `hasLine` test as in the block: without a line, `shownLine` refuses.
endpoint('/organisms/line-credit', (call) => ({
  organisms: { org1: { amount: { value: credit(call), key: 'FCFA' } } },
}));

const SERVICES: Tile[] = [
  [
    { fr: 'Transfert de crédit', en: 'Credit transfer', ar: 'تحويل الرصيد' },
    'atom_specialicon_transfer.svg',
    page('/MoneyTransfertPagePath', 'CREDIT_TRANSFER_CONTACT'),
  ],
  [
    { fr: 'SOS crédit', en: 'SOS credit', ar: 'رصيد الطوارئ' },
    'atom_specialicon_sos.svg',
    page('/SosPagePath', 'SOS_CATEGORIES', { body: { actionType: 'BUY_SOS' } }),
  ],
  [{ fr: 'Pass internet', en: 'Data pass', ar: 'باقة إنترنت' }, 'atom_specialicon_data.svg', dataPage],
  [
    { fr: 'Historique', en: 'History', ar: 'السجل' },
    'atom_specialicon_history.svg',
    page('/myTransactionPage', 'MY_TRANSACTION'),
  ],
  [{ fr: 'Mon offre', en: 'My plan', ar: 'عرضي' }, 'atom_specialicon_premium.svg', offerDetails],
];

/**
 * `more` runs for each request, so its tiles can depend on the caller's language, and they come
 * before the fixed ones. Without it the block has just the five of `SERVICES`.
 */
const services = (more: (call: Call) => Tile[] = () => []): Block =>
  guarded({
    organismName: 'org_quickactions_small',
    sectionTitle: { fr: 'Gérer ma ligne', en: 'Manage my line', ar: 'إدارة خطي' },
    data: forLines(
      (call): z.input<typeof OrgQuickActionsEntity> => ({
        quickActions: tilesOf(call, [...more(call), ...SERVICES]),
      }),
    ),
  });

/**
 * A function rather than a constant like `SERVICES`, because `billsPage` needs the caller's `say`.
 */
const bills = ({ say }: Call): Tile[] => [
  [{ fr: 'Factures', en: 'Bills', ar: 'الفواتير' }, 'atom_specialicon_bill.svg', billsPage(say)],
];

/** The same for every line. */
export const lineServices = services();

/**
 * Used twice: `MY_LINE` takes its frame and title, and `/organisms/line-services` its tiles.
 */
const ownServices = services(bills);

const byPeriod = (): Tile[] => [
  [
    { fr: 'Dépenses du mois', en: 'This month', ar: 'نفقات الشهر' },
    'atom_specialicon_subscriptionpass.svg',
    page('/HistoryListPagePath', 'HISTORY_LIST'),
  ],
];

// Answers the action that `MY_LINE` sends in place of the tiles. A block's `data` is optional,
// hence the `?.`.
endpoint('/organisms/line-services', (call) => ({ organisms: { org1: ownServices.data?.(call) } }));

/**
 * The order of the keys is the order of the rows in `allowances`. The `Record` type makes the
 * compiler ask for a name whenever a kind of allowance is added.
 */
export const NAMES: Record<Allowance, Said> = {
  DATA: { fr: 'Internet', en: 'Data', ar: 'الإنترنت' },
  VOICE: { fr: 'Appels', en: 'Calls', ar: 'المكالمات' },
  SMS: { fr: 'Messages', en: 'Messages', ar: 'الرسائل' },
};

/** What is left of everything that the customer has bought, and until when there is some of it. */
function allowances(call: SignedIn): z.input<typeof ItemMyConsumption>[] {
  const line = lineOf(shownLine(call));
  const passes = validPasses(line);
  // Listed last and even at 0 francs, unlike the allowances below, which vanish when used up. It
  // ends on the same day as the credit.
  const bonus = {
    id: 'BONUS',
    consumptionType: 'OTHER' as const,
    title: call.say({ fr: 'Bonus', en: 'Bonus', ar: 'المكافأة' }),
    price: price(money(line.bonus)),
    subTitle: until(call, line.creditUntil),
  };
  // One row per kind, adding up the passes that hold some of it. Two passes with 300 and 200 left
  // of `DATA` become a single row of 500, dated by the later of the two. A kind with nothing left
  // returns an empty list, which `flatMap` drops.
  const bought = Object.entries(NAMES).flatMap(([name, title]) => {
    const kind = name as Allowance;
    // A missing amount and 0 both leave the pass out, so one that is used up can't push back the
    // end date worked out below.
    const holding = passes.filter(({ left }) => left[kind]);
    if (!holding.length) return [];
    // The filter has already removed missing amounts, but the types can't tell, hence the `?? 0`.
    const left = holding.reduce((sum, pass) => sum + (pass.left[kind] ?? 0), 0);
    // Needs at least one pass, which the early return ensures: `Math.max` of nothing is -Infinity,
    // and that makes an invalid date.
    const last = Math.max(...holding.map((pass) => pass.until.getTime()));
    return {
      id: kind,
      consumptionType: kind,
      title: call.say(title),
      price: volume(kind, left, call.language),
      subTitle: until(call, new Date(last)),
    };
  });
  return [...bought, bonus];
}

/**
 * `more` is spread last, so it can add fields or replace them. `MY_LINE` uses it to link to
 * `MY_CONSUMPTIONS`, which passes nothing and so doesn't link to itself.
 */
const consumption = (more: (call: SignedIn) => object = () => ({})): Block => ({
  organismName: 'org_card_consumption',
  sectionTitle: { fr: 'Il vous reste', en: 'What you have left', ar: 'المتبقي لديك' },
  data: forLines(
    (call): z.input<typeof OrgMyConsumption> => ({
      items: allowances(call),
      action: renewal(call, '/organisms/consumption'),
      ...more(call),
    }),
  ),
});

// Sends the items alone; what `more` added to the block isn't repeated in a refresh.
endpoint('/organisms/consumption', (call) => ({ organisms: { org1: { items: allowances(call) } } }));

/**
 * A line without valid passes gives an empty list of items, not missing data. Name and price come
 * from the offer behind the pass, and the row leads to buying that offer again.
 */
const passes: Block = {
  organismName: 'org_card_description_partial_2',
  sectionTitle: { fr: 'Mes pass', en: 'My passes', ar: 'باقاتي' },
  data: forLines(
    (call): z.input<typeof OrgSubscriptionsEntity> => ({
      items: validPasses(lineOf(shownLine(call))).map((pass) => ({
        title: call.say(pass.offer.title),
        label: call.say(pass.offer.title),
        description: until(call, pass.until),
        thumbnail: icon('atom_specialicon_purchasespass.svg'),
        price: price(money(pass.offer.price)),
        tag: call.say({ fr: 'Actif', en: 'Active', ar: 'نشطة' }),
        destinationModel: buying(call, pass.offer),
      })),
    }),
  ),
};

const internet: Block = {
  organismName: 'org_section_card_s_info_single_list',
  sectionTitle: INTERNET,
  data: forLines(
    (call): z.input<typeof OrgSectionCardSInfo> => ({
      title: call.say(INTERNET),
      items: dataOffers(call),
      seeAll: seeAll(call.say, ofLine(call, dataPage)),
    }),
  ),
};

/**
 * The prices are text, and `PLAN` repeats them in its sentences, so change both together. The last
 * item completes an icon's name: `voice` gives `atom_specialicon_voice.svg`.
 */
const RATES: [price: string, what: Said, picture: string][] = [
  ['1', { fr: 'La seconde d’appel', en: 'Calls, per second', ar: 'ثانية اتصال' }, 'voice'],
  ['25', { fr: 'Le SMS', en: 'Texts, each', ar: 'رسالة نصية' }, 'sms'],
];

const rates: Block = {
  organismName: 'org_usage_details_list',
  data: forLines(
    (call): z.input<typeof OrgUsageDetailsEntity> => ({
      title: {
        text: call.say({ fr: 'Tarifs hors pass', en: 'Rates without a pass', ar: 'الأسعار خارج الباقة' }),
      },
      items: RATES.map(([text, what, picture]) => ({
        thumbnail: icon(`atom_specialicon_${picture}.svg`),
        richTitle: { first: { text }, second: { text: 'FCFA' } },
        subtitle: { text: call.say(what) },
        mol_button: { destinationModel: ofLine(call, offerDetails) },
      })),
    }),
  ),
};

// The page goes out without the service tiles: the new `data` holds only the action that fetches
// them. It has to follow the spread of `ownServices`, or the original `data` would win and send
// the tiles at once.
screen('MY_LINE', {
  blocks: {
    number,
    balance,
    consumption: consumption((call) => ({ seeAll: seeAll(call.say, ofLine(call, usage)) })),
    services: {
      ...ownServices,
      data: forLines((call) => ({ action: renewal(call, '/organisms/line-services') })),
    },
    banners: asksForAll(lineBanners),
    internet,
    mixes,
    rates,
  },
});

screen('MY_CONSUMPTIONS', { blocks: { consumption: consumption(), passes } });

const PLAN: Said = {
  fr: 'Une offre prépayée et sans engagement : 1 FCFA la seconde vers tous les réseaux, 25 FCFA le SMS et 10 % de bonus à chaque recharge.',
  en: 'A prepaid plan with no commitment: 1 FCFA a second to all networks, 25 FCFA a text, and a 10% bonus with every top-up.',
  ar: 'عرض مسبق الدفع وبدون التزام: 1 FCFA للثانية نحو جميع الشبكات، و25 FCFA للرسالة، ومكافأة 10٪ عند كل شحن.',
};

// Guests can read the plan, whose data needs nothing but `say`. The passes go through `forLines`
// and so need a customer with a line.
screen('OFFER_DETAILS', {
  guests: true,
  blocks: {
    plan: {
      organismName: 'org_description',
      sectionTitle: { fr: 'Brivon Liberté', en: 'Brivon Freedom', ar: 'Brivon حرية' },
      data: ({ say }): z.input<typeof OrgDescriptionEntity> => ({ description: say(PLAN) }),
    },
    passes,
  },
});

const everyday = guarded(complete(quickactionsSmall));

// `seeAll` comes after the spread, so a link that the everyday block brings along is dropped. If
// the block has no data, spreading undefined adds nothing. The services start with this month's
// spending here, where `MY_LINE` starts with bills.
screen('MORE_FEATURES', {
  guests: true,
  blocks: {
    everyday: { ...everyday, data: (call) => ({ ...everyday.data?.(call), seeAll: undefined }) },
    services: services(byPeriod),
  },
});
