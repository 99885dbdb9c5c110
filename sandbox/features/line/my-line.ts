import type * as z from 'zod/mini';
import type { ItemMyConsumption } from '@/entities/list-items';
import type { OrgMyConsumption } from '@/organisms/balances/consumption/record';
import type { OrgCardLBalance } from '@/organisms/balances/large-balance/record';
import type { OrgSectionCardSInfo } from '@/organisms/offers/line-offers/record';
import type { OrgSubscriptionsEntity } from '@/organisms/offers/subscriptions/record';
import type { OrgHistoryList } from '@/organisms/transactions/movements-filtered/record';
import { dateFormat, money } from '../../kit/formats';
import { type Block, type Call, endpoint, type Said, type SignedIn, screen } from '../../kit/kit';
import { booksOf } from '../../operator/books';
import { forCustomers, signInCard } from '../../operator/customer-blocks';
import { type Allowance, lineOf, validPasses, volume } from '../../operator/line';
import { contentBanner } from '../../samples/media';
import { type Destination, icon, page, price, seeAll } from '../../samples/sample';
import { buying, dataOffers, INTERNET, mixes } from './line-offers';

const until = ({ language, say }: Call, date: Date) => {
  const day = dateFormat(language, { day: 'numeric', month: 'long' }).format(date);
  return say({ fr: `Jusqu’au ${day}`, en: `Until ${day}`, ar: `حتى ${day}` });
};

/** The blocks of whoever has a line; the others see the offers alone. */
const forLines = (data: (call: SignedIn) => object): Block['data'] =>
  forCustomers((call) => (call.customer.hasLine ? data(call) : undefined));

const usage = page('/BasicScreenPagePath', 'MY_CONSUMPTIONS');

const SHORTCUTS: [label: Said, thumbnail: string, destination: Destination][] = [
  [
    { fr: 'Recharger', en: 'Top up', ar: 'شحن' },
    'atom_secondaryicon_topup.svg',
    page('/BasicScreenPagePath', 'LINE_TOP_UP'),
  ],
  [
    { fr: 'Acheter un pass', en: 'Buy a pass', ar: 'شراء باقة' },
    'atom_secondaryicon_achatdepass.svg',
    page('/BasicScreenPagePath', 'LINE_OFFERS'),
  ],
  [{ fr: 'Mes pass', en: 'My passes', ar: 'باقاتي' }, 'atom_secondaryicon_purchases.svg', usage],
];

const credit = ({ customer }: SignedIn) => money(lineOf(customer).credit);

const balance: Block = {
  organismName: 'org_card_l_balance',
  data: forLines((call): z.input<typeof OrgCardLBalance> => {
    const { customer, say } = call;
    return {
      title: say({ fr: 'Mon crédit', en: 'My credit', ar: 'رصيدي' }),
      subTitle: until(call, lineOf(customer).creditUntil),
      amount: price(credit(call)),
      quickActions: SHORTCUTS.map(([label, thumbnail, destinationModel]) => ({
        label: say(label),
        thumbnail: icon(thumbnail),
        destinationModel,
      })),
      action: { path: '/organisms/line-credit', body: {} },
    };
  }),
};

endpoint('/organisms/line-credit', (call) => ({
  organisms: { org1: { amount: { value: credit(call), key: 'FCFA' } } },
}));

const NAMES: Record<Allowance, Said> = {
  DATA: { fr: 'Internet', en: 'Internet', ar: 'الإنترنت' },
  VOICE: { fr: 'Appels', en: 'Calls', ar: 'المكالمات' },
  SMS: { fr: 'Messages', en: 'Messages', ar: 'الرسائل' },
};

/** What is left of everything that the customer has bought, and until when there is some of it. */
function allowances(call: SignedIn): z.input<typeof ItemMyConsumption>[] {
  const line = lineOf(call.customer);
  const passes = validPasses(line);
  const bonus = {
    id: 'BONUS',
    consumptionType: 'OTHER' as const,
    title: call.say({ fr: 'Bonus', en: 'Bonus', ar: 'المكافأة' }),
    price: price(money(line.bonus)),
    subTitle: until(call, line.creditUntil),
  };
  const bought = Object.entries(NAMES).flatMap(([name, title]) => {
    const kind = name as Allowance;
    const holding = passes.filter(({ left }) => left[kind]);
    if (!holding.length) return [];
    const left = holding.reduce((sum, pass) => sum + (pass.left[kind] ?? 0), 0);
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

const consumption = (more: (call: Call) => object = () => ({})): Block => ({
  organismName: 'org_card_consumption',
  sectionTitle: { fr: 'Il vous reste', en: 'What you have left', ar: 'المتبقي لديك' },
  data: forLines(
    (call): z.input<typeof OrgMyConsumption> => ({
      items: allowances(call),
      action: { path: '/organisms/consumption', body: {} },
      ...more(call),
    }),
  ),
});

endpoint('/organisms/consumption', (call) => ({ organisms: { org1: { items: allowances(call) } } }));

const passes: Block = {
  organismName: 'org_card_description_partial_2',
  sectionTitle: { fr: 'Mes pass', en: 'My passes', ar: 'باقاتي' },
  data: forLines(
    (call): z.input<typeof OrgSubscriptionsEntity> => ({
      items: validPasses(lineOf(call.customer)).map((pass) => ({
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

const PAID_FOR_LINE = ['TOP_UP', 'LINE_OFFER'];
const WEEK = 7 * 86_400_000;
const PERIODS: [period: string, label: Said][] = [
  ['MONTH', { fr: 'Ce mois-ci', en: 'This month', ar: 'هذا الشهر' }],
  ['WEEK', { fr: 'Cette semaine', en: 'This week', ar: 'هذا الأسبوع' }],
];

/** What the customer has paid for the line. */
const history: Block = {
  organismName: 'org_details_l_list_filter',
  sectionTitle: { fr: 'Mes achats', en: 'My purchases', ar: 'مشترياتي' },
  data: forLines((call): z.input<typeof OrgHistoryList> => {
    const { customer, body, language, say } = call;
    const since = Date.now() - (body.period === 'WEEK' ? WEEK : 4 * WEEK);
    const written = dateFormat(language, { dateStyle: 'long', timeStyle: 'short' });
    const periods = PERIODS.map(([period, label]) => ({
      label: say(label),
      destination: { screenName: 'MY_CONSUMPTIONS', body: { screenName: 'MY_CONSUMPTIONS', period } },
    }));
    return {
      filterItems: body.period === 'WEEK' ? periods.reverse() : periods,
      lastUpdate: written.format(new Date()),
      items: booksOf(customer)
        .entries.filter(({ operation, at }) => PAID_FOR_LINE.includes(operation) && at.getTime() > since)
        .map(({ title, counterpart, amount, at }) => ({
          title: say(title),
          overline: written.format(at),
          subTitle: counterpart,
          price: price(money(amount)),
          thumbnail: icon('atom_specialicon_topup.svg'),
        })),
    };
  }),
};

const internet: Block = {
  organismName: 'org_section_card_s_info_single_list',
  sectionTitle: INTERNET,
  data: (call): z.input<typeof OrgSectionCardSInfo> => ({
    title: call.say(INTERNET),
    items: dataOffers(call),
    seeAll: seeAll(call.say, page('/BasicScreenPagePath', 'LINE_OFFERS')),
  }),
};

const signIn = signInCard({ fr: 'Votre ligne', en: 'Your line', ar: 'خطك' });

/** Guests see in its place how to get there. */
const welcome: Block = {
  ...balance,
  data: (call) =>
    call.customer ? balance.data?.(call) : { organismName: signIn.organismName, ...signIn.data?.(call) },
};

screen('MY_LINE', {
  guests: true,
  blocks: {
    welcome,
    consumption: consumption(({ say }) => ({ seeAll: seeAll(say, usage) })),
    banners: contentBanner,
    internet,
    mixes,
  },
});

screen('MY_CONSUMPTIONS', {
  title: { fr: 'Ma consommation', en: 'My usage', ar: 'استهلاكي' },
  blocks: { consumption: consumption(), passes, history },
});
