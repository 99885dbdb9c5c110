import { control } from '../../kit/controls';
import { type Call, type Customer, refuse, type Said } from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';
import { continueList } from './account';
import { tvEndpoint } from './platform';
import { logo, poster } from './posters';
import { brandOf, programIds, referenceOf, withIds } from './tiles';
import { BRANDS, CHANNELS, FILMS, GENRES, SERIES } from './titles';

const films = withIds('vod', FILMS);
const series = withIds('ser', SERIES);
const productions = [...films, ...series];
type Production = (typeof productions)[number];

const idsOf = (titles: Production[]) => titles.map(({ id }) => id);
const FILMS_NAME: Said = { fr: 'Films', en: 'Films', ar: 'أفلام' };
const SERIES_NAME: Said = { fr: 'Séries', en: 'Series', ar: 'مسلسلات' };

/** The rows of tiles, by their codenames. */
const LISTS = new Map<string, [name: Said, ids: () => string[]]>([
  ['films', [{ fr: 'Films à l’affiche', en: 'Now showing', ar: 'أفلام تُعرض الآن' }, () => idsOf(films)]],
  [
    'free',
    [
      { fr: 'À voir gratuitement', en: 'Free to watch', ar: 'شاهد مجانًا' },
      () => idsOf(films.filter(({ product }) => !product)),
    ],
  ],
  [
    'cinema',
    [
      { fr: 'Avec le Pass Cinéma', en: 'With the Cinema Pass', ar: 'مع باقة السينما' },
      () => idsOf(films.filter(({ product }) => product)),
    ],
  ],
  ['series', [{ fr: 'Séries du moment', en: 'Popular series', ar: 'مسلسلات رائجة' }, () => idsOf(series)]],
  [
    'on-air',
    [
      { fr: 'En ce moment', en: 'On now', ar: 'يُبث الآن' },
      () => CHANNELS.flatMap((_, index) => programIds(index + 1, Date.now(), 1)),
    ],
  ],
]);
for (const brand of BRANDS) {
  const own = (titles: Production[]) => () => idsOf(titles.filter((title) => brandOf(title) === brand));
  LISTS.set(`${brand}/films`, [FILMS_NAME, own(films)]).set(`${brand}/series`, [SERIES_NAME, own(series)]);
}

type Section = (say: Call['say'], viewer: Customer) => object;

const list =
  (codename: string, limit = 12): Section =>
  (say) => {
    const [name, read] = LISTS.get(codename) ?? refuse(404, 404);
    const ids = read();
    return {
      SectionType: 'List',
      PortalName: say(name),
      SectionContentCodename: codename,
      TilesIds: ids.slice(0, limit).map(referenceOf),
      Pagination: { TotalItems: ids.length },
    };
  };

const slot = (Template: string, Banners: object[], PortalName?: string) => ({
  SectionType: 'Slot',
  PortalName,
  GetBannersResponse: { Slot: { Template }, Banners },
});

const banners =
  (shape: 'tall' | 'wide', ids: string[]): Section =>
  (say) =>
    slot(
      shape === 'tall' ? 'BannerListLarge' : 'BannerHighlight',
      productions
        .filter(({ id }) => ids.includes(id))
        .map((title, index) => ({
          Name: title.title,
          Text: say(GENRES[title.genre].story),
          TileId: title.id,
          ImageUrl: poster(shape, title.genre, index + 1, title.title),
          LinkUrl: logo(brandOf(title)),
        })),
    );

const channels: Section = (say) =>
  slot(
    'LiveChannels',
    withIds('live', CHANNELS).map(({ id, title, genre }) => ({
      Name: title,
      Text: say(GENRES[genre].name),
      TileId: id,
      ImageUrl: logo(title),
    })),
    say({ fr: 'Chaînes en direct', en: 'Live channels', ar: 'قنوات مباشرة' }),
  );

const brands: Section = (say) =>
  slot(
    'Brands',
    BRANDS.map((Name) => ({ Name, ImageUrl: logo(Name), LinkUrl: Name })),
    say({ fr: 'Nos studios', en: 'Our studios', ar: 'استوديوهاتنا' }),
  );

const continueWatching: Section = (say, viewer) => ({
  SectionType: 'ContinueWatching',
  PortalName: say({ fr: 'Reprendre la lecture', en: 'Continue watching', ar: 'تابع المشاهدة' }),
  Items: continueList(viewer),
});

const PAGES = new Map<string, Section[]>([
  [
    'home',
    [
      banners('tall', ['vod.1', 'vod.5', 'ser.1']),
      continueWatching,
      channels,
      list('films'),
      list('series'),
      () => slot('Genres', []),
      brands,
      list('on-air'),
    ],
  ],
  ['films', [list('cinema'), list('free'), list('films')]],
  ['series', [banners('tall', ['ser.2', 'ser.3']), list('series')]],
]);
for (const brand of BRANDS) {
  const own = idsOf(productions.filter((title) => brandOf(title) === brand));
  PAGES.set(brand, [
    banners('wide', own.slice(0, 3)),
    channels,
    list(`${brand}/films`),
    list(`${brand}/series`),
  ]);
}

/** 1 accepts the app's version, 2 offers an update, 3 demands one. */
const version = sharedSlice(() => ({ action: 1 }));
control('/sandbox/tv/update', ({ action }) => Object.assign(version(), { action }));

tvEndpoint('GET /v2/RevadGoBootstrap/DeviceBootstrap', () => ({
  CheckVersion: {
    Action: version().action,
    ShopUrl: 'https://brivon.example/tavik',
    HelpUrl: 'https://brivon.example/faq',
  },
  PagesConfig: [
    { Name: 'Accueil', PageCodename: 'home', IsInMenu: true },
    { Name: 'Films', PageCodename: 'films', IsInMenu: true },
    { Name: 'Séries', PageCodename: 'series', IsInMenu: true },
    { Name: 'Direct', PageCodename: 'guide', TemplateCodename: 'TvGuide', IsInMenu: true },
    ...BRANDS.map((Name) => ({ Name, PageCodename: Name, IsInMenu: false })),
  ],
}));

tvEndpoint('GET /v1/RevadGoPage/GetPageContent', ({ given, viewer, say }) => {
  const sections = PAGES.get(String(given.pageCodename)) ?? refuse(404, 404);
  return { SectionContents: sections.map((section) => section(say, viewer())) };
});

tvEndpoint('GET /v1/RevadGoPage/GetSectionContent', ({ given, viewer, say }) => ({
  SectionContent: list(String(given.sectionCodename), Number(given.limit))(say, viewer()),
}));
