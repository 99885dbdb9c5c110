import type * as z from 'zod/mini';
import type { ButtonPrimary } from '@/entities/actions';
import { inDays } from '../../kit/days';
import { dateFormat, money } from '../../kit/formats';
import { type Call, type Language, refuse, type Said } from '../../kit/kit';
import type { Scene } from '../../samples/pictures';
import { type Card, type Destination, page, photo, price, type Say } from '../../samples/sample';

export const CATEGORIES = {
  events: [{ fr: 'Billetterie', en: 'Tickets', ar: 'التذاكر' }, 'atom_primaryicon_ticket_outlined.svg'],
  video: [
    { fr: 'Films et séries', en: 'Films and series', ar: 'أفلام ومسلسلات' },
    'atom_primaryicon_film_outlined.svg',
  ],
  games: [{ fr: 'Jeux', en: 'Games', ar: 'ألعاب' }, 'atom_primaryicon_gaming_outlined.svg'],
  shops: [{ fr: 'Boutiques', en: 'Shops', ar: 'متاجر' }, 'atom_primaryicon_shop_outlined.svg'],
  music: [{ fr: 'Musique', en: 'Music', ar: 'موسيقى' }, 'atom_primaryicon_music_outlined.svg'],
  home: [{ fr: 'Maison', en: 'Home', ar: 'المنزل' }, 'atom_primaryicon_home_outlined.svg'],
  travel: [{ fr: 'Voyages', en: 'Travel', ar: 'السفر' }, 'atom_primaryicon_travel_outlined.svg'],
  press: [{ fr: 'Presse', en: 'Press', ar: 'الصحافة' }, 'atom_primaryicon_bill_outlined.svg'],
} satisfies Record<string, [label: Said, icon: string]>;

interface Listing {
  id: string;
  category: keyof typeof CATEGORIES;
  scene: Scene;
  title: Said;
  subTitle: Said;
  about: Said;
  /** In whole francs: a month of a service, the cheapest of an event's seats or of a partner's goods. */
  price: number;
}

export interface Service extends Listing {
  entityType: 'SERVICE';
  /** What another platform calls it: its page can be asked for by that, too. */
  reference?: string;
  /** The second button once it is paid. Its call's body names the `previousScreen`. Without it: the service's page. */
  seeIt?: (call: Call) => z.input<typeof ButtonPrimary>;
}

export interface SeatClass {
  id: string;
  title: Said;
  price: number;
  seats: number;
  /** Announced, but not on sale yet. */
  onSaleAt?: Date;
}

export interface Event extends Listing {
  entityType: 'EVENT';
  /** What its organiser types to check tickets. */
  reference: string;
  at: Date;
  classes: SeatClass[];
}

interface Partner extends Listing {
  entityType: 'VENDOR';
  phone: string;
}

export type Item = Service | Event | Partner;

export const SERVICES: Service[] = [
  {
    entityType: 'SERVICE',
    id: 'service-cinema',
    category: 'video',
    scene: 'film',
    title: { fr: 'Ciné à volonté', en: 'Unlimited films', ar: 'أفلام بلا حدود' },
    subTitle: {
      fr: 'Films et séries d’Afrique',
      en: 'African films and series',
      ar: 'أفلام ومسلسلات أفريقية',
    },
    about: {
      fr: 'Plus de 800 films et séries du continent, et des nouveautés chaque vendredi. Sans engagement.',
      en: 'Over 800 films and series from the continent, with new ones every Friday. No commitment.',
      ar: 'أكثر من 800 فيلم ومسلسل من القارة، مع جديد كل يوم جمعة. دون التزام.',
    },
    price: 1_500,
  },
  {
    entityType: 'SERVICE',
    id: 'service-music',
    category: 'music',
    scene: 'music',
    title: { fr: 'Sons du pays', en: 'Sounds of home', ar: 'أنغام الوطن' },
    subTitle: { fr: 'Musique sans publicité', en: 'Music without ads', ar: 'موسيقى بلا إعلانات' },
    about: {
      fr: 'Toute la musique d’ici, sans publicité. Écoutez en ligne ou gardez vos titres sur votre téléphone. Résiliable à tout moment.',
      en: 'All the music from around here, without ads. Listen online or keep your songs on your phone. Cancel at any time.',
      ar: 'كل موسيقى بلدك بلا إعلانات. استمع عبر الإنترنت أو احتفظ بأغانيك على هاتفك. يمكنك الإلغاء في أي وقت.',
    },
    price: 500,
  },
  {
    entityType: 'SERVICE',
    id: 'service-press',
    category: 'press',
    scene: 'press',
    title: { fr: 'Le kiosque', en: 'The newsstand', ar: 'كشك الصحف' },
    subTitle: { fr: 'Toute la presse du matin', en: 'Every morning paper', ar: 'صحف الصباح كلها' },
    about: {
      fr: 'Douze quotidiens et trente magazines, sur votre téléphone dès 6 h du matin.',
      en: 'Twelve daily papers and thirty magazines, on your phone from 6 in the morning.',
      ar: 'اثنتا عشرة صحيفة يومية وثلاثون مجلة على هاتفك منذ السادسة صباحًا.',
    },
    price: 300,
  },
  {
    entityType: 'SERVICE',
    id: 'service-health',
    category: 'home',
    scene: 'care',
    title: { fr: 'Santé pour tous', en: 'Health for all', ar: 'الصحة للجميع' },
    subTitle: { fr: 'Assurance dès 1 mois', en: 'Cover by the month', ar: 'تأمين ابتداءً من شهر' },
    about: {
      fr: 'Un médecin au téléphone jour et nuit, et 70 % de vos consultations remboursées.',
      en: 'A doctor on the phone day and night, and 70% of your consultation fees refunded.',
      ar: 'طبيب عبر الهاتف ليلًا ونهارًا، واسترداد 70٪ من تكلفة استشاراتك.',
    },
    price: 1_000,
  },
  {
    entityType: 'SERVICE',
    id: 'service-arcade',
    category: 'games',
    scene: 'phone',
    title: { fr: 'La salle de jeux', en: 'The arcade', ar: 'صالة الألعاب' },
    subTitle: { fr: '200 jeux sans téléchargement', en: '200 games, no download', ar: '200 لعبة دون تنزيل' },
    about: {
      fr: 'Courses, casse-tête et awalé : jouez tout de suite, même sur un petit téléphone.',
      en: 'Races, puzzles and oware: play instantly, even on a basic phone.',
      ar: 'سباقات وألغاز ومنقلة: العب فورًا حتى على هاتف بسيط.',
    },
    price: 700,
  },
  {
    entityType: 'SERVICE',
    id: 'service-coach',
    category: 'games',
    scene: 'football',
    title: { fr: 'Coach de légende', en: 'Legendary coach', ar: 'المدرب الأسطوري' },
    subTitle: { fr: 'Composez votre équipe', en: 'Pick your own team', ar: 'كوّن فريقك' },
    about: {
      fr: 'Choisissez onze joueurs du championnat et défiez vos amis à chaque journée.',
      en: 'Pick eleven players from the league and challenge your friends every match day.',
      ar: 'اختر أحد عشر لاعبًا من الدوري وتحدَّ أصدقاءك في كل جولة.',
    },
    price: 400,
  },
  {
    entityType: 'SERVICE',
    id: 'service-live',
    category: 'music',
    scene: 'concert',
    title: { fr: 'Scène ouverte', en: 'Open stage', ar: 'المسرح المفتوح' },
    subTitle: { fr: 'Les concerts en direct', en: 'Concerts, live', ar: 'حفلات مباشرة' },
    about: {
      fr: 'Un concert en direct chaque samedi, à revoir pendant un mois.',
      en: 'A live concert every Saturday, to watch again for a month.',
      ar: 'حفل مباشر كل يوم سبت، يمكنك إعادة مشاهدته طوال شهر.',
    },
    price: 800,
  },
];

/** Another feature puts a service of its own on sale. */
export const addService = (service: Omit<Service, 'entityType'>): void =>
  void SERVICES.push({ ...service, entityType: 'SERVICE' });

function dayAt(days: number, hour: number): Date {
  const day = inDays(days);
  day.setUTCHours(hour, 0, 0, 0);
  return day;
}

const standard = (price: number, seats: number): SeatClass => ({
  id: 'standard',
  title: { fr: 'Standard', en: 'Standard', ar: 'عادي' },
  price,
  seats,
});

const gold = (price: number, seats: number): SeatClass => ({
  id: 'vip',
  title: { fr: 'Carré or', en: 'Gold seats', ar: 'المقاعد الذهبية' },
  price,
  seats,
});

export const EVENTS: Event[] = [
  {
    entityType: 'EVENT',
    id: 'event-jazz',
    reference: 'EVT-JAZZ',
    category: 'events',
    scene: 'concert',
    title: { fr: 'Nuit de l’afro-jazz', en: 'Afro-jazz night', ar: 'ليلة الجاز الأفريقي' },
    subTitle: { fr: 'Palais de la culture', en: 'Palace of Culture', ar: 'قصر الثقافة' },
    about: {
      fr: 'Trois orchestres, une seule nuit. Ouverture des portes une heure avant le concert.',
      en: 'Three bands, one night. Doors open an hour before the concert.',
      ar: 'ثلاث فرق في ليلة واحدة. تُفتح الأبواب قبل الحفل بساعة.',
    },
    at: dayAt(12, 20),
    price: 5_000,
    classes: [
      standard(5_000, 42),
      gold(15_000, 3),
      {
        id: 'last-minute',
        title: { fr: 'Dernière minute', en: 'Last minute', ar: 'اللحظة الأخيرة' },
        price: 3_000,
        seats: 20,
        onSaleAt: dayAt(3, 9),
      },
    ],
  },
  {
    entityType: 'EVENT',
    id: 'event-derby',
    reference: 'EVT-DERBY',
    category: 'events',
    scene: 'football',
    title: { fr: 'Finale de la Coupe nationale', en: 'National Cup final', ar: 'نهائي الكأس الوطنية' },
    subTitle: { fr: 'Stade de la Lagune', en: 'Lagoon Stadium', ar: 'ملعب البحيرة' },
    about: {
      fr: 'Les deux meilleurs clubs de la saison pour un seul trophée. Venez tôt !',
      en: 'The two best clubs of the season, and only one trophy. Come early!',
      ar: 'أفضل ناديين في الموسم على كأس واحدة. احضر مبكرًا!',
    },
    at: dayAt(20, 16),
    price: 2_000,
    classes: [standard(2_000, 350), gold(20_000, 0)],
  },
  {
    entityType: 'EVENT',
    id: 'event-comedy',
    reference: 'EVT-RIRE',
    category: 'events',
    scene: 'theatre',
    title: { fr: 'Le rire en famille', en: 'Family comedy night', ar: 'أمسية كوميدية للعائلة' },
    subTitle: { fr: 'Théâtre de la Ville', en: 'City Theatre', ar: 'مسرح المدينة' },
    about: {
      fr: 'Cinq humoristes et deux heures de spectacle, dès 7 ans.',
      en: 'Five comedians and a two-hour show, for ages 7 and up.',
      ar: 'خمسة كوميديين وساعتان من العرض، لمن هم في السابعة فما فوق.',
    },
    at: dayAt(25, 19),
    price: 3_500,
    classes: [standard(3_500, 80)],
  },
  {
    entityType: 'EVENT',
    id: 'event-beach',
    reference: 'EVT-PLAGES',
    category: 'events',
    scene: 'sea',
    title: { fr: 'Festival des plages', en: 'Beach festival', ar: 'مهرجان الشواطئ' },
    subTitle: { fr: 'Front de mer', en: 'Seafront', ar: 'الواجهة البحرية' },
    about: {
      fr: 'Musique, grillades et jeux de plage jusqu’au lever du soleil.',
      en: 'Music, grills and beach games until sunrise.',
      ar: 'موسيقى ومشويات وألعاب شاطئية حتى شروق الشمس.',
    },
    at: dayAt(33, 14),
    price: 10_000,
    classes: [standard(10_000, 500), gold(25_000, 12)],
  },
];

export const PARTNERS: Partner[] = [
  {
    entityType: 'VENDOR',
    id: 'partner-market',
    category: 'shops',
    scene: 'market',
    title: { fr: 'Marché frais', en: 'Fresh market', ar: 'السوق الطازج' },
    subTitle: { fr: 'Livré en 2 heures', en: 'Delivered in 2 hours', ar: 'توصيل خلال ساعتين' },
    about: {
      fr: 'Fruits, légumes et poisson du jour, livrés chez vous. Commandez par téléphone.',
      en: 'Fruit, vegetables and the day’s catch, brought to your door. Order by phone.',
      ar: 'فواكه وخضروات وسمك اليوم حتى باب منزلك. اطلب عبر الهاتف.',
    },
    price: 2_500,
    phone: '+2252720304051',
  },
  {
    entityType: 'VENDOR',
    id: 'partner-kitchen',
    category: 'home',
    scene: 'food',
    title: { fr: 'La bonne marmite', en: 'The good pot', ar: 'القدر الطيب' },
    subTitle: { fr: 'Cuisine de quartier', en: 'Home cooking nearby', ar: 'مطبخ الحي' },
    about: {
      fr: 'Le plat du jour, sur place ou à emporter, de 11 h à 22 h.',
      en: 'The dish of the day, to eat in or take away, from 11 am to 10 pm.',
      ar: 'طبق اليوم في المطعم أو للطلب الخارجي، من الساعة 11 إلى 22.',
    },
    price: 3_000,
    phone: '+2252720304052',
  },
  {
    entityType: 'VENDOR',
    id: 'partner-phones',
    category: 'shops',
    scene: 'phone',
    title: { fr: 'Boutique mobile', en: 'Phone shop', ar: 'متجر الهواتف' },
    subTitle: { fr: 'Smartphones à crédit', en: 'Smartphones on credit', ar: 'هواتف ذكية بالتقسيط' },
    about: {
      fr: 'Un smartphone neuf, payé en six fois et garanti un an.',
      en: 'A new smartphone, paid in six installments and guaranteed for a year.',
      ar: 'هاتف ذكي جديد بستة أقساط مع ضمان سنة.',
    },
    price: 45_000,
    phone: '+2252720304053',
  },
  {
    entityType: 'VENDOR',
    id: 'partner-city',
    category: 'travel',
    scene: 'city',
    title: { fr: 'Taxi malin', en: 'Smart taxi', ar: 'التاكسي الذكي' },
    subTitle: { fr: 'Votre course au prix juste', en: 'Your ride at a fair price', ar: 'رحلتك بسعر عادل' },
    about: {
      fr: 'Un chauffeur en dix minutes, et le prix connu avant de monter.',
      en: 'A driver within ten minutes, and the fare known before you get in.',
      ar: 'سائق خلال عشر دقائق، والسعر معروف قبل الركوب.',
    },
    price: 1_000,
    phone: '+2252720304054',
  },
];

export const allItems = (): Item[] => [...SERVICES, ...EVENTS, ...PARTNERS];

const GONE: Said = {
  fr: 'Cette offre n’est plus proposée.',
  en: 'This offer is no longer available.',
  ar: 'هذا العرض لم يعد متاحًا.',
};

/** What a request names by `itemId` or `reference`. */
export function itemAmong<Kind extends { id: string; reference?: string }>(
  items: Kind[],
  { body, say }: Pick<Call, 'body' | 'say'>,
): Kind {
  const item =
    items.find(({ id }) => id === body.itemId) ??
    items.find(({ reference }) => reference !== undefined && reference === body.reference);
  return item ?? refuse(404, 404, say(GONE));
}

export function dateIn(at: Date, options: Intl.DateTimeFormatOptions): Said {
  const written = (language: Language) => dateFormat(language, options).format(at);
  return { fr: written('fr'), en: written('en'), ar: written('ar') };
}

export const whenOf = ({ at }: Event): Said =>
  dateIn(at, { weekday: 'short', day: 'numeric', month: 'long', hour: '2-digit', minute: '2-digit' });

const PAGES = {
  SERVICE: '/DetailServicePage',
  EVENT: '/EventDetailsPagePath',
  VENDOR: '/PartnersDetailsPagePath',
};

export const pageOf = ({ id, entityType }: Item): Destination =>
  page(PAGES[entityType], undefined, {
    itemId: id,
    entityType,
    track: { eventName: 'Marketplace Item Clicked', properties: { item_id: id } },
  });

/** An item in any list or carousel; it leads to the item's page. */
export const cardOf = (say: Say, item: Item): Card => ({
  id: item.id,
  title: say(item.title),
  subTitle: say(item.subTitle),
  label: say(item.title),
  cover: photo(item.scene),
  thumbnail: photo(item.scene),
  date: item.entityType === 'EVENT' ? say(whenOf(item)) : undefined,
  price: price(money(item.price)),
  destinationModel: pageOf(item),
});
