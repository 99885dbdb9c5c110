import { money } from '../../kit/formats';
import { type Block, type Call, type Said, screen } from '../../kit/kit';
import { call as dial, icon, page, photo, price } from '../../samples/sample';
import { itemAmong } from './catalogue';

const OFFERS = [
  {
    id: 'home-20',
    title: { fr: 'Box 4G', en: '4G router', ar: 'موجّه الجيل الرابع' },
    speed: 20,
    monthly: 10_000,
  },
  { id: 'home-50', title: { fr: 'Fibre', en: 'Fiber', ar: 'الألياف' }, speed: 50, monthly: 15_000 },
  {
    id: 'home-200',
    title: { fr: 'Fibre Max', en: 'Fiber Max', ar: 'الألياف ماكس' },
    speed: 200,
    monthly: 30_000,
  },
];

const TEXTS = {
  title: { fr: 'Internet à la maison', en: 'Internet at home', ar: 'الإنترنت في المنزل' },
  speed: { fr: 'Débit', en: 'Speed', ar: 'السرعة' },
  monthly: { fr: 'Par mois', en: 'Per month', ar: 'شهريًا' },
  aMonth: { fr: 'FCFA par mois', en: 'FCFA a month', ar: 'FCFA شهريًا' },
  installation: { fr: 'Installation', en: 'Installation', ar: 'التركيب' },
  included: { fr: 'Offerte, sous 48 h', en: 'Free, within 48 hours', ar: 'مجانًا خلال 48 ساعة' },
} satisfies Record<string, Said>;

const speedOf = (speed: number): Said => ({
  fr: `${speed} Mb/s`,
  en: `${speed} Mb/s`,
  ar: `${speed} ميغابت/ث`,
});

const linesOf = ({ say }: Call, { speed }: (typeof OFFERS)[number]) => [
  { key: say(TEXTS.speed), value: say(speedOf(speed)) },
  { key: say(TEXTS.installation), value: say(TEXTS.included) },
];

const HOME = icon('atom_primaryicon_home_outlined.svg');

const row = (title: Said, subTitle: Said, destination: object, thumbnail = HOME): Block => ({
  organismName: 'org_content_text_l',
  data: ({ say }) => ({
    title: say(title),
    subTitle: say(subTitle),
    thumbnail,
    detailsDestination: destination,
  }),
});

export const homeOffers = row(
  TEXTS.title,
  { fr: 'Dès 10 000 FCFA par mois', en: 'From 10 000 FCFA a month', ar: 'ابتداءً من 10 000 FCFA شهريًا' },
  page('/ResidentialOffersPagePath', 'RESIDENTIAL_OFFERS'),
);

screen('RESIDENTIAL_OFFERS', {
  guests: true,
  title: TEXTS.title,
  blocks: {
    offers: {
      organismName: 'org_list_card_without_thumbnail_l',
      data: ({ say }) => ({
        items: OFFERS.map(({ id, title, speed, monthly }) => ({
          title: say(title),
          subTitle: say(speedOf(speed)),
          cover: photo('home'),
          price: price(money(monthly)),
          destinationModel: page('/DetailResidentialOffersPagePath', 'RESIDENTIAL_OFFER', { itemId: id }),
        })),
      }),
    },
  },
});

screen('RESIDENTIAL_OFFER', {
  guests: true,
  title: TEXTS.title,
  blocks: {
    summary: {
      organismName: 'org_detail_header_card',
      data: (call) => {
        const offer = itemAmong(OFFERS, call);
        return {
          title: call.say(offer.title),
          price: price(money(offer.monthly), call.say(TEXTS.aMonth)),
          items: linesOf(call, offer).map(({ key, value }) => ({ title: key, subTitle1: value })),
        };
      },
    },
    order: {
      organismName: 'org_list_card_l_actions',
      data: ({ say }) => ({
        items: [
          {
            label: say({ fr: 'Commander par téléphone', en: 'Order by phone', ar: 'اطلب عبر الهاتف' }),
            thumbnail: icon('atom_primaryicon_phone.svg'),
            destinationModel: dial('+2252720304050'),
          },
        ],
      }),
    },
    compare: row(
      { fr: 'Comparer les offres', en: 'Compare the offers', ar: 'قارن العروض' },
      { fr: 'Débits et prix', en: 'Speeds and prices', ar: 'السرعات والأسعار' },
      page('/ResidentialOffersMultipleBottomSheetPagePath', 'RESIDENTIAL_OFFERS_COMPARED'),
    ),
  },
});

screen('RESIDENTIAL_OFFERS_COMPARED', {
  guests: true,
  blocks: {
    offers: {
      organismName: 'org_list_content_text_l_expandable',
      sectionTitle: TEXTS.title,
      data: (call) => ({
        items: OFFERS.map((offer) => ({
          title: call.say(offer.title),
          thumbnail: HOME,
          items: [
            { key: call.say(TEXTS.monthly), value: `${money(offer.monthly)} FCFA` },
            ...linesOf(call, offer),
          ],
        })),
      }),
    },
  },
});
