import type * as z from 'zod/mini';
import type { ItemSectionCardL } from '@/entities/list-items';
import type { OrgCardLInformationPassMix } from '@/organisms/offers/line-offers/record';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { homeNumber, money } from '../../kit/formats';
import { type Block, type Call, endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { contactChoice, paymentMethodChoice } from '../../operator/choices';
import { type Allowance, addPass, lineOf, note, OFFERS, type Offer, volume } from '../../operator/line';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { type Destination, icon, page, price } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';
import {
  beneficiaryOf,
  done,
  forWhom,
  fromWallet,
  LINE_CREDIT,
  numberIn,
  recapPage,
  seeLine,
  spendCredit,
} from './lines';

type Card = z.input<typeof ItemSectionCardL>;

/** Whoever taps an offer chooses how to pay for it. */
export const buying = (call: Call, { id }: Offer): Destination =>
  page('/PaymentMethodChoicePagePath', 'PAYMENT_METHOD_CHOICE', {
    body: { actionType: 'BUY_PASS', offer: id, ...numberIn(call) },
  });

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

const ALL_IN_ONE: Said = { fr: 'Pass mixtes', en: 'Mixed passes', ar: 'الباقات المختلطة' };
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

const offersOf = (data: Block['data']): Block => ({ organismName: 'org_section_card_s_info', data });

const internet = (call: Call): z.input<typeof OrgCardLInformationPassMix> => ({
  items: [{ sectionTitle: call.say(INTERNET), items: dataOffers(call) }],
});

contactChoice('BUY_PASS', (call) => forWhom(call, page('/PassTypePage', 'PASS_TYPES')));
contactChoice('BUY_DATA_PACKAGE', (call) => forWhom(call, page('/DataPackagePage', 'DATA_PACKAGE_INFO_S')));

screen('DATA_PACKAGE_INFO_S', { blocks: { offers: offersOf(internet) } });

const CATEGORIES: [categoryId: string, title: Said, picture: string][] = [
  ['DATA', INTERNET, 'atom_specialicon_data.svg'],
  ['MIX', ALL_IN_ONE, 'atom_specialicon_purchasespass.svg'],
];

screen('PASS_TYPES', {
  blocks: {
    types: {
      organismName: 'org_card_description_datapass',
      sectionTitle: { fr: 'Quel type de pass ?', en: 'Which kind of pass?', ar: 'أي نوع من الباقات؟' },
      data: (call): z.input<typeof OrgCardCover> => ({
        items: CATEGORIES.map(([categoryId, title, picture]) => ({
          title: call.say(title),
          thumbnail: icon(picture),
          destinationModel: page('/PassByCategoryPage', 'PASS_BY_CATEGORY_INFO_S', {
            body: { categoryId, ...numberIn(call) },
          }),
        })),
      }),
    },
  },
});

screen('PASS_BY_CATEGORY_INFO_S', {
  blocks: {
    internet: offersOf((call) => (call.body.categoryId === 'MIX' ? undefined : internet(call))),
    mixes: { ...mixes, data: (call) => (call.body.categoryId === 'DATA' ? undefined : mixes.data?.(call)) },
  },
});

const GONE: Said = {
  fr: 'Cette offre n’existe plus.',
  en: 'This offer is no longer available.',
  ar: 'لم يعد هذا العرض متاحًا.',
};

const offerIn = ({ body, say }: Call): Offer =>
  OFFERS.find(({ id }) => id === body.offer) ?? refuse(400, 'OFFER_GONE', say(GONE));

const orderOf = (call: SignedIn) => ({ offer: offerIn(call).id, otherMsisdn: beneficiaryOf(call).msisdn });

paymentMethodChoice('BUY_PASS', (call) => {
  const order = { actionType: 'BUY_PASS', ...orderOf(call) };
  const wallet = {
    title: 'Brivon Money',
    thumbnail: icon('atom_secondaryicon_wallet.svg'),
    destinationModel: fromWallet(call, recapPage(order)),
  };
  const credit = {
    title: call.say(LINE_CREDIT),
    thumbnail: icon('atom_secondaryicon_topup.svg'),
    destinationModel: recapPage({ ...order, from: 'CREDIT' }),
  };
  return call.customer.hasLine ? [wallet, credit] : [wallet];
});

recap('BUY_PASS', (call) => {
  const offer = offerIn(call);
  const number = homeNumber(beneficiaryOf(call).msisdn).replaceAll(' ', '\u00a0');
  return {
    sectionTitle: call.say({
      fr: `Pour le ${number}`,
      en: `For ${number}`,
      ar: `للرقم \u2066${number}\u2069`,
    }),
    title: call.say(offer.title),
    subTitle: inWords(offer, call),
    thumbnail: icon('atom_specialicon_purchasespass.svg'),
    amount: offer.price,
    fee: 0,
    pocket: call.body.from === 'CREDIT' ? call.say(LINE_CREDIT) : undefined,
    action: { path: '/line/buy', body: { ...orderOf(call), from: call.body.from } },
  };
});

endpoint('/line/buy', (call) => {
  const offer = offerIn(call);
  const beneficiary = beneficiaryOf(call);
  const { title } = offer;
  const counterpart = homeNumber(beneficiary.msisdn);
  const deliver = () => {
    addPass(lineOf(beneficiary), offer);
    note(lineOf(call.customer), { kind: 'PASS', title, amount: -offer.price });
  };
  if (call.body.from !== 'CREDIT') {
    const payment = { operation: 'LINE_OFFER', title, counterpart, amount: -offer.price, fee: 0 };
    return pay(call, payment, { deliver, seeIt: seeLine(call) });
  }
  checkSecretCode(call);
  spendCredit(call, offer.price);
  deliver();
  const bought: Said = {
    fr: `${title.fr} activé`,
    en: `${title.en} activated`,
    ar: `تم تفعيل ${title.ar}`,
  };
  return done(call, 'BUY_PASS', { title: bought, msisdn: beneficiary.msisdn, francs: offer.price });
});
