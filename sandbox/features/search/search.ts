/*
 * Answers the SEARCH screen with the features and marketplace offers that match the typed words.
 * Home tiles, mini services, line services, the customers' own pages and the catalogue are first
 * brought to one shape, so that a single filter can run over the joined list. The list is built
 * anew for each call, because its labels come through the call's say and guests get fewer entries.
 * Nothing is kept between calls.
 */
import type * as z from 'zod/mini';
import { searchable } from '@/core/typed-text';
import type { Post } from '@/features/search/search';
import { type Block, type Call, type Said, screen } from '../../kit/kit';
import { accessOf, guarded } from '../../operator/wallet-access';
import { quickactionsSmall } from '../../samples/quickactions';
import { type Card, type Destination, icon, page, tvPage } from '../../samples/sample';
import { lineServices } from '../line/my-line';
import { allItems, CATEGORIES, cardOf } from '../marketplace/catalogue';
import { myTicketsPage } from '../marketplace/tickets';
import { miniServices } from '../mini-services/tiles';

type Result = z.input<typeof Post>;

/** What only customers find, beside the tiles of the home page and the wallet. */
const OWN_PAGES: [Said, string, Destination | ((call: Call) => Destination)][] = [
  [
    { fr: 'Télévision (Tavik TV)', en: 'Television (Tavik TV)', ar: 'التلفاز (Tavik TV)' },
    'atom_primaryicon_film_outlined.svg',
    tvPage,
  ],
  [
    { fr: 'Mes billets', en: 'My tickets', ar: 'تذاكري' },
    'atom_primaryicon_ticket_outlined.svg',
    myTicketsPage,
  ],
  [
    { fr: 'Scanner des billets', en: 'Scan tickets', ar: 'فحص التذاكر' },
    'atom_secondaryicon_qrcode_outlined.svg',
    page('/VerifyEventIdPagePath'),
  ],
  [
    { fr: 'Parrainage', en: 'Referral', ar: 'الإحالة' },
    'atom_secondaryicon_bonus_filled.svg',
    page('/ReferralMainPagePath', 'REFERRAL'),
  ],
  [
    { fr: 'Mes soldes', en: 'My balances', ar: 'أرصدتي' },
    'atom_specialicon_data.svg',
    page('/DashboardPage', undefined, { index: '2' }),
  ],
  [
    {
      fr: 'Wifi et internet à la maison',
      en: 'Wifi and internet at home',
      ar: 'الواي فاي والإنترنت في المنزل',
    },
    'atom_primaryicon_home_outlined.svg',
    page('/ResidentialOffersPagePath', 'RESIDENTIAL_OFFERS'),
  ],
  [
    { fr: 'Mon code secret', en: 'My secret code', ar: 'رمزي السري' },
    'atom_secondaryicon_secretcode.svg',
    ({ customer }) => page('/ChangeMySecretCodePagePath', undefined, { access_mode: accessOf(customer) }),
  ],
  [
    { fr: 'Langue', en: 'Language', ar: 'اللغة' },
    'atom_secondaryicon_globe_outlined.svg',
    page('/LanguagePage'),
  ],
  [
    { fr: 'Thème', en: 'Theme', ar: 'المظهر' },
    'atom_secondaryicon_theme_outlined.svg',
    page('/themePagePath'),
  ],
];

/**
 * A block without data, or one whose data gives nothing, counts as having no tiles, because Object
 * turns undefined into an empty object.
 */
const tilesOf = (block: Block, call: Call): Card[] => Object(block.data?.(call)).quickActions ?? [];

function features(call: Call): Result[] {
  // Destination functions run here for guests too, before the list is left out below, so they have
  // to cope with a call that has no customer.
  const own = OWN_PAGES.map(([label, picture, destination]) => ({
    label: call.say(label),
    thumbnail: icon(picture),
    destinationModel: typeof destination === 'function' ? destination(call) : destination,
  }));
  const tiles = [
    ...tilesOf(guarded(quickactionsSmall), call),
    ...tilesOf(miniServices, call),
    ...tilesOf(lineServices, call),
    ...(call.customer ? own : []),
  ];
  const subTitle = call.say({ fr: 'Service Brivon', en: 'Brivon service', ar: 'خدمة Brivon' });
  // Ids come from the place in the whole list, before the search filters it, so an entry keeps its
  // id whatever words are typed.
  return tiles.map(({ label, thumbnail, destinationModel }, place) => ({
    id: `feature-${place}`,
    title: label,
    subTitle,
    thumbnail,
    destinationModel,
  }));
}

const offers = ({ say }: Call): Result[] =>
  allItems().map((item) => {
    // The category goes in front of the card's own subtitle, so typing a category's name finds its
    // offers too.
    const { id, title, subTitle, thumbnail, destinationModel } = cardOf(say, item);
    return {
      id,
      title,
      subTitle: `${say(CATEGORIES[item.category][0])} · ${subTitle}`,
      thumbnail,
      destinationModel,
    };
  });

/**
 * A missing text becomes an empty one; without that, it would turn into the word "undefined" and
 * could be found. Curly apostrophes become straight ones, as phones may type either.
 */
const bare = (text: unknown) => searchable(String(text ?? '')).replaceAll('’', "'");

screen('SEARCH', {
  guests: true,
  data: (call) => {
    // Without any word, match gives null and the filter keeps nothing, so an empty search has no
    // results.
    const words = bare(Object(call.body.search).searchedText).match(/\S+/g);
    // Each word has to be found, though not all in the same field. A title matches anywhere, a
    // subtitle only where one of its words begins: in "Brivon service", "serv" is found but "vice"
    // isn't.
    const isFound = ({ title, subTitle }: Result) =>
      words?.every((word) => bare(title).includes(word) || bare(` ${subTitle}`).includes(` ${word}`));
    return { results: [...features(call), ...offers(call)].filter(isFound) };
  },
});
