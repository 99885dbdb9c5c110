import type * as z from 'zod/mini';
import type { ItemSectionCardL } from '@/entities/list-items';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { OrgTabBarChipEntity } from '@/organisms/controls/tabs/record';
import type { OrgCardLInformationPassMix } from '@/organisms/offers/line-offers/record';
import { homeNumber, money } from '../../kit/formats';
import {
  type Block,
  type Call,
  endpoint,
  type Json,
  refuse,
  type Said,
  type SignedIn,
  screen,
} from '../../kit/kit';
import { type Allowance, addCredit, addPass, lineOf, OFFERS, type Offer, volume } from '../../operator/line';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { accessOf } from '../../operator/wallet-access';
import { icon, page, price } from '../../samples/sample';

type Card = z.input<typeof ItemSectionCardL>;

/** Whoever taps an offer sees what it costs from the wallet before they pay. */
const summary = ({ customer }: Pick<Call, 'customer'>, body: Json) =>
  page('/BasicBottomSheetRouterPath', 'TRANSACTION_RECAP', {
    typeDestination: 'bottomSheet',
    bottomSheetHeight: 'large',
    access_mode: accessOf(customer),
    body,
  });

export const buying = (call: Call, { id }: Offer) => summary(call, { actionType: 'LINE_OFFER', offer: id });

const VALID: Record<number, Said> = {
  1: { fr: 'Valable 24 heures', en: 'Valid for 24 hours', ar: 'صالح لمدة 24 ساعة' },
  7: { fr: 'Valable 7 jours', en: 'Valid for 7 days', ar: 'صالح لمدة 7 أيام' },
  30: { fr: 'Valable 30 jours', en: 'Valid for 30 days', ar: 'صالح لمدة 30 يومًا' },
};

const volumes = ({ contents }: Offer, { language }: Call) =>
  Object.entries(contents).map(([kind, amount]) => volume(kind as Allowance, amount, language));

/** What an offer holds, in one line: "5 Go + 120 min". */
const inWords = (offer: Offer, call: Call) =>
  volumes(offer, call)
    .map(({ value, currency }) => `${value} ${currency}`)
    .join(' + ');

const isMix = ({ contents }: Offer) => Object.keys(contents).length > 1;

/** Offers of data alone, each on a small card. */
export const dataOffers = (call: Call): Card[] =>
  OFFERS.filter((offer) => !isMix(offer)).map((offer) => ({
    title: call.say(offer.title),
    tag: offer.isNew ? 'NEW' : undefined,
    items: volumes(offer, call),
    subTitle: call.say(VALID[offer.days] as Said),
    price: price(money(offer.before ?? offer.price)),
    priceDiscount: offer.before ? price(money(offer.price)) : undefined,
    thumbnail: icon('atom_specialicon_data.svg'),
    destination: buying(call, offer),
  }));

const ALL_IN_ONE: Said = { fr: 'Tout en un', en: 'All in one', ar: 'الكل في باقة واحدة' };
const NEW: Said = { fr: 'Nouveau', en: 'New', ar: 'جديد' };

/** Offers of several things at once, on cards as wide as the page. */
export const mixes: Block = {
  organismName: 'org_section_card_l_info',
  data: (call): z.input<typeof OrgCardLInformationPassMix> => {
    const cards = OFFERS.filter(isMix).map(
      (offer): Card => ({
        title: call.say(offer.title),
        tag: offer.isNew ? call.say(NEW) : undefined,
        items: volumes(offer, call),
        priceDiscount: price(money(offer.price)),
        price: offer.before ? price(money(offer.before)) : undefined,
        tagDiscount: offer.before ? `-${Math.round(100 - (100 * offer.price) / offer.before)} %` : undefined,
        description: call.say(VALID[offer.days] as Said),
        destination: buying(call, offer),
      }),
    );
    return { items: [{ sectionTitle: call.say(ALL_IN_ONE), items: cards }] };
  },
};

export const INTERNET: Said = { fr: 'Pass internet', en: 'Data passes', ar: 'باقات الإنترنت' };

screen('LINE_OFFERS', {
  title: { fr: 'Tous les pass', en: 'All passes', ar: 'جميع الباقات' },
  guests: true,
  blocks: {
    tabs: {
      organismName: 'org_tab_chip_bar',
      data: ({ say }): z.input<typeof OrgTabBarChipEntity> => {
        const tab = (label: Said, screenName: string) => ({
          label: say(label),
          destinationModel: { screenName, body: { screenName } },
        });
        return { items: [tab(INTERNET, 'LINE_OFFERS_DATA'), tab(ALL_IN_ONE, 'LINE_OFFERS_MIX')] };
      },
    },
  },
});

screen('LINE_OFFERS_DATA', {
  guests: true,
  blocks: {
    data: {
      organismName: 'org_section_card_s_info',
      data: (call): z.input<typeof OrgCardLInformationPassMix> => ({ items: [{ items: dataOffers(call) }] }),
    },
  },
});

screen('LINE_OFFERS_MIX', { guests: true, blocks: { mixes } });

const TOP_UPS = [500, 1_000, 2_000, 5_000];
const TOP_UP: Said = { fr: 'Recharger ma ligne', en: 'Top up my line', ar: 'شحن خطي' };

screen('LINE_TOP_UP', {
  title: TOP_UP,
  blocks: {
    amounts: {
      organismName: 'org_quickactions_small',
      sectionTitle: { fr: 'Combien ?', en: 'How much?', ar: 'كم المبلغ؟' },
      data: (call): z.input<typeof OrgQuickActionsEntity> => ({
        quickActions: TOP_UPS.map((amount) => ({
          label: `${money(amount)} FCFA`,
          thumbnail: icon('atom_specialicon_topup.svg'),
          destinationModel: summary(call, { actionType: 'LINE_TOP_UP', amount }),
        })),
      }),
    },
  },
});

const GONE: Said = {
  fr: 'Cette offre n’existe plus.',
  en: 'This offer is no longer there.',
  ar: 'لم يعد هذا العرض متاحًا.',
};

const NO_LINE: Said = {
  fr: 'Vous n’avez pas encore de ligne Brivon.',
  en: 'You don’t have a Brivon line yet.',
  ar: 'ليس لديك خط بريفون بعد.',
};

function offerIn({ body, customer, say }: Call): Offer {
  if (!customer?.hasLine) refuse(400, 'NO_LINE', say(NO_LINE));
  return OFFERS.find(({ id }) => id === body.offer) ?? refuse(400, 'OFFER_GONE', say(GONE));
}

function topUpIn({ body, say }: Call): number {
  const amount = Number(body.amount);
  return TOP_UPS.includes(amount) ? amount : refuse(400, 'AMOUNT_REFUSED', say(GONE));
}

const numberOf = (call: Call) => homeNumber((call as SignedIn).customer.msisdn);

recap('LINE_OFFER', (call) => {
  const offer = offerIn(call);
  return {
    sectionTitle: call.say({ fr: 'Vous achetez', en: 'You buy', ar: 'أنت تشتري' }),
    title: call.say(offer.title),
    subTitle: inWords(offer, call),
    thumbnail: icon('atom_specialicon_purchasespass.svg'),
    amount: offer.price,
    fee: 0,
    action: { path: '/line/buy', body: { offer: offer.id } },
  };
});

recap('LINE_TOP_UP', (call) => ({
  sectionTitle: call.say({ fr: 'Vous rechargez', en: 'You top up', ar: 'أنت تشحن' }),
  title: call.say({ fr: 'Ma ligne', en: 'My line', ar: 'خطي' }),
  subTitle: numberOf(call),
  thumbnail: icon('atom_specialicon_topup.svg'),
  amount: topUpIn(call),
  fee: 0,
  action: { path: '/line/top-up', body: { amount: topUpIn(call) } },
}));

const seeLine = ({ say }: Call) => ({
  title: say({ fr: 'Voir ma ligne', en: 'See my line', ar: 'عرض خطي' }),
  destination: page('/DashboardPage', undefined, {
    index: '2',
    refreshMyLine: 'true',
    refreshMyWallet: 'true',
  }),
});

endpoint('/line/buy', (call) => {
  const offer = offerIn(call);
  const payment = {
    operation: 'LINE_OFFER',
    title: offer.title,
    counterpart: numberOf(call),
    amount: -offer.price,
    fee: 0,
  };
  return pay(call, payment, {
    deliver: () => addPass(lineOf(call.customer), offer),
    seeIt: seeLine(call),
  });
});

endpoint('/line/top-up', (call) => {
  const amount = topUpIn(call);
  const payment = {
    operation: 'TOP_UP',
    title: { fr: 'Recharge', en: 'Top-up', ar: 'شحن رصيد' },
    counterpart: numberOf(call),
    amount: -amount,
    fee: 0,
  };
  return pay(call, payment, {
    deliver: () => addCredit(lineOf(call.customer), amount),
    seeIt: seeLine(call),
  });
});
