/*
 * Holds the operator's messages and makes each customer's inbox out of them. Most texts are
 * constants; adverts are derived from the marketplace catalogue, and one message is built for the
 * customer because its destination depends on their access. The order in which they are put
 * together then decides their identifiers, their dates and which are unread.
 */
import { type Said, said, slice } from '../../kit/kit';
import { accessOf } from '../../operator/wallet-access';
import { passPage, topUpPage } from '../../samples/line-pages';
import type { Scene } from '../../samples/pictures';
import { type Destination, page, tvPage } from '../../samples/sample';
import { allItems, type Item, pageOf } from '../marketplace/catalogue';

/**
 * The content alone, which can be written before anyone receives it.
 */
export interface Message {
  title: Said;
  body: Said;
  scene: Scene;
  destination?: Destination;
  /**
   * Counted in hours. The flash sale sets it to 24, and the other messages here leave it out.
   */
  lifespanHours?: number;
}

/**
 * Adds what a message gets on its way into an inbox. The date is in milliseconds, like Date.now().
 */
export type Sent = Message & { identifier: string; date: number; unread: boolean };

const BONUS: Message = {
  title: said('Bonus sur votre recharge', 'A bonus on your top-up', 'مكافأة على شحنك'),
  body: said(
    '10 % de crédit offert sur chaque recharge.',
    '10% extra credit with every top-up.',
    'رصيد إضافي بنسبة 10٪ مع كل شحن.',
  ),
  scene: 'phone',
  destination: topUpPage,
};

const FLASH_SALE: Message = {
  title: said('Vente flash', 'Flash sale', 'عرض خاطف'),
  body: said(
    'Nos pass à prix réduit, aujourd’hui seulement.',
    'Discounts on our passes, today only.',
    'باقاتنا بسعر مخفّض، اليوم فقط.',
  ),
  scene: 'market',
  destination: passPage,
  lifespanHours: 24,
};

const WARNING: Message = {
  title: said('Protégez votre code secret', 'Keep your secret code safe', 'احمِ رمزك السري'),
  body: said(
    'Brivon ne vous demandera jamais votre code secret, ni par téléphone, ni par SMS. Ne le donnez à personne, pas même à un agent.',
    'Brivon will never ask for your secret code, whether by phone or by text. Give it to nobody, not even to an agent.',
    'لن تطلب منك Brivon رمزك السري أبدًا، لا عبر الهاتف ولا برسالة. لا تعطه لأحد، حتى لو كان وكيلًا.',
  ),
  scene: 'care',
  destination: page('/ChangeMySecretCodePagePath'),
};

/**
 * These close the list, so they get the earliest dates. The last one is the welcome.
 */
const OLDER: Message[] = [
  {
    title: said('La télé dans votre poche', 'TV in your pocket', 'التلفاز في جيبك'),
    body: said(
      'Chaînes, films et séries vous attendent.',
      'Channels, films and series are waiting.',
      'قنوات وأفلام ومسلسلات في انتظارك.',
    ),
    scene: 'film',
    destination: tvPage,
  },
  {
    title: said('Parrainez vos proches', 'Refer your friends', 'ادعُ أصدقاءك'),
    body: said(
      'Chaque filleul vous rapporte un bonus.',
      'Each friend who joins earns you a bonus.',
      'كل صديق ينضم يمنحك مكافأة.',
    ),
    scene: 'person',
    destination: page('/ReferralMainPagePath', 'REFERRAL'),
  },
  {
    title: said('Offrez une carte cadeau', 'Give a gift card', 'أهدِ بطاقة هدية'),
    body: said(
      'Faites plaisir en quelques secondes.',
      'Make someone happy in seconds.',
      'أسعِد من تحب في ثوانٍ.',
    ),
    scene: 'market',
    destination: page('/BasicScreenPagePath', 'GIFT_CARDS'),
  },
  {
    title: said('Bienvenue sur Tavik', 'Welcome to Tavik', 'مرحبًا بك في Tavik'),
    body: said(
      'Votre argent, votre ligne et vos services, au même endroit.',
      'Your money, your line and your services, in one place.',
      'أموالك وخطك وخدماتك في مكان واحد.',
    ),
    scene: 'city',
    destination: { index: '0' },
  },
];

/**
 * A new item in the catalogue brings its own advert, with nothing to add here.
 */
const advertOf = (item: Item): Message => ({
  title: item.title,
  body: item.about,
  scene: item.scene,
  destination: pageOf(item),
});

const HOUR = 3_600_000;

/** What the operator has sent to a customer, newest first. */
export const messagesOf = slice((customer): Sent[] => {
  // Stays inside the function because accessOf needs the customer; the constants above are the
  // same for everyone.
  const payInShops: Message = {
    title: said('Payez sans espèces', 'Pay without cash', 'ادفع دون نقود'),
    body: said(
      'Scannez le code du marchand, et c’est payé.',
      'Scan the merchant’s code, and it’s paid.',
      'امسح رمز التاجر، وتم الدفع.',
    ),
    scene: 'food',
    destination: page('/PayMerchantPagePath', 'PAY_MERCHANT', { access_mode: accessOf(customer) }),
  };
  // Keep this newest first, since the dates below are worked out from the place. The catalogue's
  // size shifts the identifiers of the messages that come before its adverts.
  const all = [BONUS, WARNING, FLASH_SALE, payInShops, ...allItems().map(advertOf), ...OLDER];
  // With 12 messages, place 0 becomes n-12, sent 2 hours ago, and place 1 becomes n-11, sent 28
  // hours ago. The last is n-1, sent 2 + 26 × 11 = 288 hours ago. Unread are the first two and the
  // last but one.
  return all.map((message, place) => ({
    ...message,
    identifier: `n-${all.length - place}`,
    date: Date.now() - (2 + 26 * place) * HOUR,
    unread: place < 2 || place === all.length - 2,
  }));
});
