/*
 * Holds the catalogue behind the TV: genres, brands, films, series, episodes, channels and people,
 * as plain data without logic. Most of these lists are read by position, and tiles.ts turns that
 * position into ids, years and casts. Adding at the end is therefore harmless to existing ids,
 * while inserting, removing or sorting gives other titles the ids that customers' progress refers
 * to. Channels also put their number in the last digit of a programme's id, so there is room for
 * nine.
 */
import type { Said } from '../../kit/kit';
import type { TvProduct } from './passes';

/**
 * A title has no description of its own: its tile shows the story of its genre, so two dramas read
 * alike. The check with satisfies demands a name and a story in each entry but keeps the exact
 * keys, from which Genre is made.
 */
export const GENRES = {
  drama: {
    name: { fr: 'Drame', en: 'Drama', ar: 'دراما' },
    story: {
      fr: 'De retour au pays après dix ans, Mariam retrouve une famille qui lui a tout caché. Il lui reste une saison pour choisir entre partir et pardonner.',
      en: 'Home again after ten years, Mariam finds a family that has kept everything from her. She has one season to choose between leaving and forgiving.',
      ar: 'تعود مريم إلى بلدها بعد عشر سنوات لتجد عائلة أخفت عنها كل شيء. أمامها موسم واحد لتختار بين الرحيل والصفح.',
    },
  },
  comedy: {
    name: { fr: 'Comédie', en: 'Comedy', ar: 'كوميديا' },
    story: {
      fr: 'Un petit mensonge, un grand mariage et tout un quartier qui s’en mêle : rien ne se passera comme prévu.',
      en: 'A small lie, a big wedding and a whole neighborhood that gets involved: nothing will go as planned.',
      ar: 'كذبة صغيرة وعرس كبير وحيّ بأكمله يتدخل: لن يسير شيء كما خُطط له.',
    },
  },
  action: {
    name: { fr: 'Action', en: 'Action', ar: 'أكشن' },
    story: {
      fr: 'Un chauffeur sans histoires a une nuit pour traverser la ville, avec un colis que tout le monde recherche.',
      en: 'A quiet driver has one night to cross the city, with a parcel that everybody is after.',
      ar: 'أمام سائق هادئ ليلة واحدة ليعبر المدينة ومعه طرد يبحث عنه الجميع.',
    },
  },
  adventure: {
    name: { fr: 'Aventure', en: 'Adventure', ar: 'مغامرة' },
    story: {
      fr: 'Avec la carte de leur grand-père pour seul guide, deux cousines remontent le fleuve jusqu’à sa source.',
      en: 'With only their grandfather’s map to guide them, two cousins follow the river up to its source.',
      ar: 'تتبع ابنتا عمّ النهر حتى منبعه، ولا دليل لهما سوى خريطة جدّهما.',
    },
  },
  crime: {
    name: { fr: 'Crime', en: 'Crime', ar: 'جريمة' },
    story: {
      fr: 'Au port, personne n’a rien vu. L’inspectrice Bamba, elle, a trouvé un témoin.',
      en: 'At the harbour nobody saw a thing. But Inspector Bamba has found a witness.',
      ar: 'في الميناء لم يرَ أحد شيئًا. لكن المفتشة بامبا عثرت على شاهد.',
    },
  },
  documentary: {
    name: { fr: 'Documentaire', en: 'Documentary', ar: 'وثائقي' },
    story: {
      fr: 'Une année auprès de celles et ceux qui font vivre un savoir-faire transmis depuis des générations.',
      en: 'A year among the people who keep alive a craft handed down for generations.',
      ar: 'عام بين من يحافظون على حرفة توارثتها الأجيال.',
    },
  },
  kids: {
    name: { fr: 'Jeunesse', en: 'Kids', ar: 'أطفال' },
    story: {
      fr: 'Dans la savane, le plus petit a toujours la meilleure idée. À voir en famille.',
      en: 'In the savannah the smallest always has the best idea. One for the whole family.',
      ar: 'في السافانا، الأصغر يملك دائمًا أفضل فكرة. للمشاهدة مع العائلة.',
    },
  },
  news: {
    name: { fr: 'Actualité', en: 'News', ar: 'أخبار' },
    story: {
      fr: 'L’essentiel de l’actualité, d’ici et d’ailleurs.',
      en: 'The news that matters, from here and abroad.',
      ar: 'أهم الأخبار من هنا ومن العالم.',
    },
  },
  sport: {
    name: { fr: 'Sports', en: 'Sports', ar: 'رياضة' },
    story: {
      fr: 'Les matchs, les résultats et les coulisses.',
      en: 'The matches, the results and what goes on behind them.',
      ar: 'المباريات والنتائج والكواليس.',
    },
  },
} satisfies Record<string, { name: Said; story: Said }>;
/**
 * A genre added above widens this type, and the table of hues in posters.ts then no longer
 * compiles until it has a colour for it.
 */
export type Genre = keyof typeof GENRES;

/**
 * The order carries meaning. In brandOf, place 0 is for paid titles, 1 for free ones, 2 for
 * documentaries and 3 for kids, the last two whether paid or not. The place also sets the colour
 * of the logo, and channels count on from the last brand, so a fifth brand here would recolour
 * each channel's logo.
 */
export const BRANDS = ['Studio Lagune', 'Baobab Films', 'Kora Docs', 'Petit Calao'];

/** Without a product it is free. Its place in its list, from 1, is the number in its id. */
export type Title = { title: string; genre: Genre; product?: TvProduct };

/**
 * The fourth film is 'vod.4', and its place also gives its year and its length of 82 + 3 * 4 = 94
 * minutes. Films share the 'vod' numbers with episodes, which begin at 111, and a film is looked
 * up first. A list of 111 films would thus hide the first episode of the first series.
 */
export const FILMS: Title[] = [
  { title: 'La Lagune rouge', genre: 'crime', product: 'tv-cinema' },
  { title: 'Le Dernier Taxi', genre: 'action' },
  { title: 'Saison des mangues', genre: 'drama', product: 'tv-cinema' },
  { title: 'Deux Dots pour un mariage', genre: 'comedy' },
  { title: 'La Source du fleuve', genre: 'adventure', product: 'tv-cinema' },
  { title: 'Les Mains du cacao', genre: 'documentary' },
  { title: 'Kiko et le grand baobab', genre: 'kids' },
  { title: 'Minuit sur le pont', genre: 'action', product: 'tv-cinema' },
  { title: 'Lettres de Korhogo', genre: 'drama' },
  { title: 'Tonton revient', genre: 'comedy', product: 'tv-cinema' },
  { title: 'La Piste des dunes', genre: 'adventure' },
  { title: 'Le Témoin du quai 9', genre: 'crime', product: 'tv-cinema' },
  { title: 'Tisserands', genre: 'documentary' },
  { title: 'La Tortue pressée', genre: 'kids' },
  { title: 'Vent de sable', genre: 'action', product: 'tv-cinema' },
  { title: 'Une cour en ville', genre: 'drama' },
  { title: 'Le Maquis des champions', genre: 'comedy' },
  { title: 'Pirogues', genre: 'documentary' },
];

/**
 * The number of seasons can't usefully exceed the lists in EPISODES, since a season without a list
 * yields no episodes. The first series has no product, yet its third season needs 'tv-series',
 * because episodeTile puts a price on season 3. Its seasons are 'sea.11' to 'sea.13'.
 */
export const SERIES: (Title & { seasons: number })[] = [
  { title: 'Quartier Soleil', genre: 'comedy', seasons: 3 },
  { title: 'Brigade du port', genre: 'crime', seasons: 2, product: 'tv-series' },
  { title: 'Les Héritières', genre: 'drama', seasons: 2, product: 'tv-series' },
  { title: 'Au fil du fleuve', genre: 'documentary', seasons: 1 },
  { title: 'Zouzou explore', genre: 'kids', seasons: 2 },
  { title: 'Cap au nord', genre: 'adventure', seasons: 1 },
];

/**
 * One list for each season, shared by all series: 'vod.112' and 'vod.212' are both called 'Le
 * secret', in different series. The place in a list becomes the last digit of the id, so a season
 * holds at most nine. A tenth in season 1 of series 1 would get 'vod.120', which reads as season
 * 2, episode 0, and finds nothing.
 */
export const EPISODES = [
  ['L’arrivée', 'Le secret', 'Jour de marché', 'La panne', 'La promesse'],
  ['Le retour', 'Nouveaux voisins', 'La dette', 'Nuit blanche', 'Le grand jour'],
  ['Tout recommence', 'La lettre', 'Saison des pluies', 'Le choix', 'Les adieux'],
];

/** Each shows its programmes in turn, all of one length. */
export const CHANNELS: (Title & { minutes: number; programs: string[] })[] = [
  {
    title: 'Brivon Info',
    genre: 'news',
    minutes: 30,
    programs: ['Le Journal', 'Éco Matin', 'Face à face', 'Régions'],
  },
  {
    title: 'Arène Sport',
    genre: 'sport',
    minutes: 60,
    product: 'tv-sport',
    programs: ['Soir de match', 'Le Vestiaire', 'Tous les buts'],
  },
  {
    title: 'Lagune Ciné',
    genre: 'drama',
    minutes: 90,
    product: 'tv-cinema',
    programs: ['La Grande Séance', 'Ciné d’ici', 'Premiers films'],
  },
  {
    title: 'Calao Junior',
    genre: 'kids',
    minutes: 20,
    programs: ['Debout les petits', 'Contes du soir', 'L’Atelier', 'Zouzou chante'],
  },
  {
    title: 'Terres',
    genre: 'documentary',
    minutes: 45,
    programs: ['Forêts sacrées', 'Gens de mer', 'Cuisines du monde'],
  },
  {
    title: 'Rire+',
    genre: 'comedy',
    minutes: 30,
    programs: ['Scène ouverte', 'Caméra complice', 'Les Voisins'],
  },
];

/**
 * A production takes five people from here, two places apart, starting at its number and wrapping
 * round at the end. With nine names these five differ. With eight, the first and the fifth would
 * fall on the same person, who would then both act and write the music.
 */
export const PEOPLE = [
  'Aïcha Sorolé',
  'Marc Adjobé',
  'Nadège Kouamlan',
  'Ibrahim Falé',
  'Estelle Gnamba',
  'Yao Brindou',
  'Salimata Dossé',
  'Paul Ekrani',
  'Rokia Tanvo',
];
