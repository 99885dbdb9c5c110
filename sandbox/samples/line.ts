/*
 * Builds sample data for what a phone line holds and can buy: balances, passes on offer and
 * current subscriptions. The offers come from two shared builders, `bigOffers` and `dataPacks`,
 * each feeding two samples. Offers lead to one details page through `offer`, where the item's id
 * tells them apart. Money and volumes alike go through `price`, with the unit as second argument
 * for volumes.
 */
import { OrgMyConsumption } from '@/organisms/balances/consumption/record';
import { OrgCardLInformationPassMix, OrgSectionCardSInfo } from '@/organisms/offers/line-offers/record';
import { OrgSubscriptionsEntity } from '@/organisms/offers/subscriptions/record';
import type { Said } from '../kit/kit';
import { icon, page, price, type Say, sample, seeAll } from './sample';

const VALID_30_DAYS: Said = { fr: 'Valable 30 jours', en: 'Valid for 30 days', ar: 'صالح لمدة 30 يومًا' };
const VALID_TODAY: Said = { fr: 'Valable 24 h', en: 'Valid for 24 hours', ar: 'صالح لمدة 24 ساعة' };
const BUY: Said = { fr: 'Acheter', en: 'Buy', ar: 'شراء' };
const DATA_OFFERS: Said = { fr: 'Pass internet', en: 'Data passes', ar: 'باقات الإنترنت' };
const MINUTES: Said = { fr: 'min', en: 'min', ar: 'دقيقة' };
const GB: Said = { fr: 'Go', en: 'GB', ar: 'غيغابايت' };

const offer = (itemId: string) => page('/MyLineOfferDetailsPagePath', 'OFFER_DETAILS', { itemId });

/**
 * Quantities are texts because the decimal sign depends on the language: the data balance is '2,4'
 * in French and '2.4' in English. Whole numbers such as 48 and 120 need no translation, only their
 * unit may.
 */
export const cardConsumption = sample('org_card_consumption', OrgMyConsumption)(
  (say) => ({
    seeAll: seeAll(say, page('/myConsumptionPage', 'MY_CONSUMPTIONS')),
    items: [
      {
        id: 'data',
        consumptionType: 'DATA',
        title: say({ fr: 'Internet', en: 'Data', ar: 'الإنترنت' }),
        price: price(say({ fr: '2,4', en: '2.4', ar: '2.4' }), say(GB)),
        subTitle: say({ fr: 'Expire le 30 juin', en: 'Expires on 30 June', ar: 'تنتهي في 30 يونيو' }),
      },
      {
        id: 'voice',
        consumptionType: 'VOICE',
        title: say({ fr: 'Appels', en: 'Calls', ar: 'المكالمات' }),
        price: price('48', say(MINUTES)),
        subTitle: say({ fr: 'Vers tous les réseaux', en: 'To all networks', ar: 'إلى جميع الشبكات' }),
      },
      {
        id: 'sms',
        consumptionType: 'SMS',
        title: say({ fr: 'Messages', en: 'Messages', ar: 'الرسائل' }),
        price: price('120', 'SMS'),
        subTitle: say({ fr: 'Expire le 30 juin', en: 'Expires on 30 June', ar: 'تنتهي في 30 يونيو' }),
      },
    ],
    action: { path: '/organisms/consumption', body: {} },
  }),
  { fr: 'Mes soldes', en: 'My balances', ar: 'أرصدتي' },
);

/**
 * The two cards show two ways to fill the entity. The month pass has a full and a reduced price,
 * and its destination sits on the card itself. The day pass gives only `priceDiscount` and puts
 * its destination in a button. The '-17 %' is written by hand: 1 000 off 6 000 is 16.7 %, rounded,
 * so it must be changed along with the prices.
 */
const bigOffers = (say: Say) => [
  {
    sectionTitle: say({ fr: 'Les plus choisis', en: 'Most popular', ar: 'الأكثر اختيارًا' }),
    items: [
      {
        title: say({ fr: 'Pass Mix Mois', en: 'Month mix pass', ar: 'باقة الشهر المختلطة' }),
        tag: say({ fr: 'Nouveau', en: 'New', ar: 'جديد' }),
        items: [price('5', say(GB)), price('120', say(MINUTES))],
        subTitle: say(VALID_30_DAYS),
        price: price('6 000'),
        priceDiscount: price('5 000'),
        tagDiscount: '-17 %',
        description: say({ fr: 'Renouvelé chaque mois', en: 'Renewed every month', ar: 'تتجدد كل شهر' }),
        destination: offer('mix-month'),
      },
      {
        title: say({ fr: 'Pass Mix Jour', en: 'Day mix pass', ar: 'باقة اليوم المختلطة' }),
        items: [price('1', say(GB)), price('20', say(MINUTES))],
        subTitle: say(VALID_TODAY),
        priceDiscount: price('500'),
        itemButton: { label: say(BUY), destinationModel: offer('mix-day') },
      },
    ],
  },
];

export const sectionCardLInfo = sample(
  'org_section_card_l_info',
  OrgCardLInformationPassMix,
)((say) => ({
  items: bigOffers(say),
}));

/**
 * Has the same entity and data as `sectionCardLInfo`; the name passed to `sample` is the only
 * difference, so an edit to `bigOffers` reaches both.
 */
export const sectionCardLInfoOverview = sample(
  'org_section_card_l_info_isOverview',
  OrgCardLInformationPassMix,
)((say) => ({ items: bigOffers(say) }));

/**
 * `amount` is what the buyer pays and `before` is the higher price it replaces, given only for a
 * reduced pack. Both are texts, so the compiler would not notice if they were swapped.
 */
const DATA_PACKS: [id: string, volume: string, validity: Said, amount: string, before?: string][] = [
  ['data-1', '1', VALID_TODAY, '300'],
  ['data-5', '5', VALID_30_DAYS, '2 500', '3 000'],
  ['data-12', '12', VALID_30_DAYS, '5 000'],
  ['data-30', '30', VALID_30_DAYS, '10 000'],
];

/**
 * The full price goes in `price` and the reduced one in `priceDiscount`. For 'data-5' that gives 3
 * 000 and 2 500; for 'data-1', which has no earlier price, it gives 300 and undefined. Leave
 * `before` out rather than empty: `??` would keep an empty text as the price, while the next test
 * would drop the discount.
 */
const dataPacks = (say: Say) =>
  DATA_PACKS.map(([id, volume, validity, amount, before]) => ({
    title: `${volume} ${say(GB)}`,
    overLine: say({ fr: 'Internet', en: 'Data', ar: 'الإنترنت' }),
    subTitle: say(validity),
    price: price(before ?? amount),
    priceDiscount: before ? price(amount) : undefined,
    thumbnail: icon('atom_specialicon_data.svg'),
    destination: offer(id),
  }));

/**
 * Wraps the packs in one titled section, because this entity expects sections, whereas
 * `sectionCardSInfoSingleList` passes the same packs directly as its items.
 */
export const sectionCardSInfo = sample(
  'org_section_card_s_info',
  OrgCardLInformationPassMix,
)((say) => ({
  items: [{ sectionTitle: say(DATA_OFFERS), items: dataPacks(say) }],
}));

/**
 * The title and message are worded for a list with no passes, and `isEmpty` is 'false' because
 * packs are given. The heading of the offers is therefore not in the data but goes beside the
 * builder, as the second argument.
 */
export const sectionCardSInfoSingleList = sample('org_section_card_s_info_single_list', OrgSectionCardSInfo)(
  (say) => ({
    checkEmpty: 'true',
    isEmpty: 'false',
    title: say({ fr: 'Aucun pass', en: 'No passes', ar: 'لا توجد باقة' }),
    message: say({
      fr: 'Les pass de votre ligne s’afficheront ici.',
      en: 'Your line’s passes will appear here.',
      ar: 'ستظهر باقات خطك هنا.',
    }),
    items: dataPacks(say),
    seeAll: seeAll(say, page('/DataPackagePage', 'DATA_PACKAGE_INFO_S')),
  }),
  DATA_OFFERS,
);

/**
 * Shows the month pass of `bigOffers` as already bought, with the same id and figures. The price
 * fields are the other way round: here `price` is the reduced 5 000 and `initialPrice` the full 6
 * 000, while the offer keeps the full one in `price`. Nothing links the two, so change them
 * together.
 */
export const subscriptions = sample('org_card_description_partial_2', OrgSubscriptionsEntity)(
  (say) => ({
    items: [
      {
        title: say({ fr: 'Pass Mix Mois', en: 'Month mix pass', ar: 'باقة الشهر المختلطة' }),
        label: say({ fr: 'Pass Mix Mois', en: 'Month mix pass', ar: 'باقة الشهر المختلطة' }),
        tag: say({ fr: 'Actif', en: 'Active', ar: 'نشط' }),
        thumbnail: icon('atom_specialicon_subscriptionpass.svg'),
        description: say({
          fr: '5 Go et 120 minutes vers tous les réseaux',
          en: '5 GB and 120 minutes to all networks',
          ar: '5 غيغابايت و120 دقيقة إلى جميع الشبكات',
        }),
        date: say({ fr: 'Jusqu’au 30 juin', en: 'Until 30 June', ar: 'حتى 30 يونيو' }),
        price: price('5 000'),
        initialPrice: price('6 000'),
        destinationModel: offer('mix-month'),
      },
    ],
  }),
  { fr: 'Mes abonnements', en: 'My subscriptions', ar: 'اشتراكاتي' },
);
