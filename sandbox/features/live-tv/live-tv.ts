/*
 * Answers the screens of live television: the categories, the channels with their next programmes,
 * a filter, and one channel with its stream. Channels and shows are fixed, while `describe` lays
 * the shows onto time slots worked out at each request, so the schedule moves on by itself. The
 * list can be narrowed by a category's id or by its translated label.
 */
import { refuse, type Said, screen } from '../../kit/kit';
import { picture, type Scene } from '../../samples/pictures';
import { page, type Say } from '../../samples/sample';
import { logo } from '../tv/posters';
import { liveStream, slots } from './broadcast';

/**
 * `satisfies` checks the translations but keeps the exact keys, so that `category` in `Channel`
 * accepts only these three.
 */
const CATEGORIES = {
  news: { fr: 'Infos', en: 'News', ar: 'أخبار' },
  music: { fr: 'Musique', en: 'Music', ar: 'موسيقى' },
  discovery: { fr: 'Découverte', en: 'Discovery', ar: 'استكشاف' },
} satisfies Record<string, Said>;

type Show = [title: Said, scene: Scene];
type Channel = { id: string; name: string; category: keyof typeof CATEGORIES; shows: Show[] };

const CHANNELS: Channel[] = [
  {
    id: 'plateau',
    name: 'Plateau Info',
    category: 'news',
    shows: [
      [{ fr: 'Le grand journal', en: 'The Evening News', ar: 'النشرة الرئيسية' }, 'press'],
      [{ fr: 'Le prix du marché', en: 'Market Prices', ar: 'أسعار السوق' }, 'market'],
      [{ fr: 'L’invité du jour', en: 'Today’s Guest', ar: 'ضيف اليوم' }, 'person'],
    ],
  },
  {
    id: 'tempo',
    name: 'Tempo Maquis',
    category: 'music',
    shows: [
      [{ fr: 'Sur scène', en: 'On Stage', ar: 'على المسرح' }, 'concert'],
      [{ fr: 'Les tubes de la semaine', en: 'Hits of the Week', ar: 'أغاني الأسبوع' }, 'music'],
      [{ fr: 'En coulisses', en: 'Backstage', ar: 'خلف الكواليس' }, 'theatre'],
    ],
  },
  {
    id: 'escales',
    name: 'Escales',
    category: 'discovery',
    shows: [
      [{ fr: 'Au bord de l’océan', en: 'By the Ocean', ar: 'على شاطئ المحيط' }, 'sea'],
      [{ fr: 'Villes de demain', en: 'Cities of Tomorrow', ar: 'مدن الغد' }, 'city'],
    ],
  },
  {
    id: 'marmite',
    name: 'Marmite TV',
    category: 'discovery',
    shows: [
      [{ fr: 'À table !', en: 'Dinner’s Ready!', ar: 'إلى المائدة!' }, 'food'],
      [{ fr: 'Retour du marché', en: 'Back from the Market', ar: 'العودة من السوق' }, 'market'],
    ],
  },
];

const describe = (say: Say, { id, name, category, shows }: Channel) => ({
  id,
  name,
  logo: logo(name),
  programs: slots(5, { every: category === 'music' ? 90 : 60 }).map(({ turn, ...times }) => {
    // The slot's running number picks the show, so a programme keeps its show while the list moves
    // on. With three shows, turn 4 gives 4 % 3 = 1, the second one. Each channel needs at least
    // one show, or the cast would hide an undefined.
    const [title, scene] = shows[turn % shows.length] as Show;
    return { title: say(title), category: say(CATEGORIES[category]), image: picture(scene), ...times };
  }),
});

screen('LIVE_TV_CATEGORIES', {
  guests: true,
  // `all` isn't a key of `CATEGORIES`; the channel list takes it to mean every category.
  data: ({ say }) => ({
    categories: [
      { id: 'all', label: say({ fr: 'Tout', en: 'All', ar: 'الكل' }) },
      ...Object.entries(CATEGORIES).map(([id, label]) => ({ id, label: say(label) })),
    ],
  }),
});

const LIST = 'LIVE_TV_CHANNELS';

screen(LIST, {
  guests: true,
  // Both filters apply together, and a missing one lets every channel through. `filterValue` is
  // compared with the label in the caller's language: "News" finds Plateau Info in English but
  // nothing in French, where the label is "Infos".
  data: ({ say, body: { categoryId = 'all', filterValue } }) => ({
    channels: CHANNELS.filter(({ category }) => categoryId === 'all' || categoryId === category)
      .filter(({ category }) => !filterValue || filterValue === say(CATEGORIES[category]))
      .map((channel) => describe(say, channel)),
    filterDestination: page('/filterChannelsBottomSheetPagePath', 'LIVE_TV_FILTER', {
      body: { filterValue },
    }),
  }),
});

screen('LIVE_TV_FILTER', {
  guests: true,
  blocks: {
    filter: {
      organismName: 'org_filter_category',
      sectionTitle: { fr: 'Quel genre de chaîne ?', en: 'What kind of channel?', ar: 'أي نوع من القنوات؟' },
      // The labels sent here are what the list compares `filterValue` with. Showing passes the
      // current value on; clearing leaves it out, which brings back all channels.
      data: ({ say, body: { filterValue } }) => ({
        items: Object.values(CATEGORIES).map((label) => ({
          label: say(label),
          action: { body: { screenName: LIST, filterValue: '' } },
        })),
        destinationShow: { screenName: LIST, body: { screenName: LIST, filterValue } },
        destinationClear: { screenName: LIST, body: { screenName: LIST } },
      }),
    },
  },
});

screen('LIVE_TV_CHANNEL', {
  guests: true,
  // An unknown `itemId` is refused before `liveStream` runs, so no ticket is stored for it. The
  // constant `true` means that the licence doesn't depend on who is watching.
  data: ({ say, body }) => ({
    ...describe(say, CHANNELS.find(({ id }) => id === body.itemId) ?? refuse(404, 404)),
    stream: liveStream(() => true),
  }),
});
