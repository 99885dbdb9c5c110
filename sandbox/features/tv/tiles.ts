/*
 * Builds the tiles that describe films, series, episodes, channels and programmes out of the plain
 * lists of titles. An id such as 'vod.4' holds a kind and a number, and findTile works everything
 * else out from these, so no tile is stored. The shared members come from tile, production adds
 * those of films, series and episodes, and each kind then overrides or adds its own. Players come
 * in by codename through findPlayable, and mayWatch compares a tile's products with the customer's
 * passes.
 */
import { searchable } from '@/core/typed-text';
import type { Call, Customer } from '../../kit/kit';
import { productsOf, TV_PRODUCTS } from './passes';
import { logo, poster } from './posters';
import { BRANDS, CHANNELS, EPISODES, FILMS, GENRES, PEOPLE, SERIES, type Title } from './titles';

type Say = Call['say'];

/**
 * A run of other characters becomes a single hyphen, however long it is.
 */
const codenameOf = (title: string) => searchable(title).replace(/[^a-z\d]+/g, '-');

export function brandOf({ genre, product }: Title): string {
  // Genre goes before product: a documentary is from 'Kora Docs' whether it is free or not. Other
  // titles are from 'Studio Lagune' when paid and 'Baobab Films' when free.
  const place = genre === 'kids' ? 3 : genre === 'documentary' ? 2 : product ? 0 : 1;
  return BRANDS[place] ?? '';
}

/** What all kinds of tiles have. */
function tile(Type: string, number: number, { title, genre, product }: Title, say: Say) {
  // Without a product these hold no usable identifier, so they are put into the answer just for
  // paid titles.
  const prices = [
    { PaymentMethod: 'card', ProductExternalIdentifier: `${product}-by-card` },
    { PaymentMethod: 'tavik-pay', ProductExternalIdentifier: product },
  ];
  // The picture's seed adds the first letter's code to the number, so that film 1 (118 + 1) and
  // series 1 (115 + 1) look different. The remainder keeps the long numbers of programmes small.
  return {
    Id: `${Type}.${number}`,
    Type,
    OriginEntityId: number,
    Codename: codenameOf(title),
    Title: title,
    Description: say(GENRES[genre].story),
    Images: [
      { Role: 'cover', Url: poster('cover', genre, (number % 9973) + Type.charCodeAt(0)), IsMain: true },
    ],
    Categories: [{ TypeCodename: 'genre', Name: say(GENRES[genre].name) }],
    ProductCodenames: product ? [TV_PRODUCTS[product].codename] : [],
    PurchaseOptions: [
      {
        PlatformCodename: 'android',
        FreeAccessType: product ? 0 : 1,
        Products: product ? [{ Prices: prices }] : [],
      },
    ],
  };
}

function production(Type: string, number: number, title: Title, say: Say) {
  const common = tile(Type, number, title, say);
  const brand = brandOf(title);
  const roles = ['Actor', 'Actor', 'Director', 'Screenwriter', 'Music'];
  // Year and cast follow from the number, so they stay the same between requests. Film 4 is from
  // 2019 + 4 = 2023 and takes people 4, 6, 8, 1 and 3 of the nine, counted from 0.
  return {
    ...common,
    Year: 2019 + (number % 7),
    Categories: [
      ...common.Categories,
      { TypeCodename: 'language', Name: say({ fr: 'Français', en: 'French', ar: 'الفرنسية' }) },
      { TypeCodename: 'brands', Name: brand, ImageUrl: logo(brand) },
    ],
    People: roles.map((RoleName, index) => ({
      RoleName,
      FullName: PEOPLE[(number + 2 * index) % PEOPLE.length],
    })),
  };
}

/**
 * Season 2 of series 1 is 'sea.12'. The season has to stay a single digit for the ids to remain
 * distinct.
 */
const seasonOf = (series: number, SeasonNumber: number) => ({
  Id: `sea.${series * 10 + SeasonNumber}`,
  SeasonNumber,
});

/** Episode 4 of season 2 of series 1 is "vod.124". */
export const episodeIds = (series: number, season: number) =>
  season <= (SERIES[series - 1]?.seasons ?? 0)
    ? (EPISODES[season - 1] ?? []).map((_, index) => `vod.${series * 100 + season * 10 + index + 1}`)
    : [];

function episodeTile(number: number, say: Say) {
  // 124 gives series 1, season 2, episode 4. Season and episode have one digit each, so neither
  // can go past 9.
  const [place, season, EpisodeNumber] = [
    Math.trunc(number / 100),
    Math.trunc(number / 10) % 10,
    number % 10,
  ];
  const series = SERIES[place - 1];
  const title = EPISODES[season - 1]?.[EpisodeNumber - 1];
  // The lists of episodes are shared between series, so a season can exist there that this series
  // doesn't have. Numbers that fit no episode end here as well.
  if (!series || !title || season > series.seasons) return undefined;
  const Codename = codenameOf(series.title);
  // The newest season of a free series is for sale.
  const product = season === 3 ? 'tv-series' : series.product;
  // The episode borrows genre and picture rules from its series but has its own title. Its
  // codename comes from the series, with an ending such as '-s2e4', because series share their
  // episode titles.
  return {
    ...production('vod', number, { ...series, title, product }, say),
    Codename: `${Codename}-s${season}e${EpisodeNumber}`,
    DurationSeconds: 26 * 60,
    IsEpisode: true,
    EpisodeNumber,
    Season: seasonOf(place, season),
    Series: {
      Id: `ser.${place}`,
      Type: 'ser',
      OriginEntityId: place,
      Codename,
      Title: series.title,
      OrderEpisodeByDescending: false,
      OrderNumber: place,
    },
  };
}

const channelBlock = (number: number, { title }: Title) => ({
  TileId: `live.${number}`,
  Codename: codenameOf(title),
  Title: title,
  LogoUrl: logo(title),
});

/** The programmes from the one that runs or ends at that time on. Their numbers are their place in time, then their channel. */
export function programIds(channel: number, from: number, count: number): string[] {
  // Time is cut into slots of the channel's length, counted from the epoch. With 30 minutes,
  // exactly 90 minutes gives 3 - 1 = slot 2, which is just ending; a millisecond later gives slot
  // 3, which is running. On channel 1, slot 2 becomes 'prg.21'.
  const first = Math.ceil(from / ((CHANNELS[channel - 1]?.minutes ?? 1) * 60_000)) - 1;
  return Array.from({ length: count }, (_, index) => `prg.${first + index}${channel}`);
}

function programTile(number: number, say: Say) {
  // The last digit is the channel and the rest the slot, so channels can go up to 9. For 21 that
  // is channel 1, slot 2: the third programme in its list, from 60 to 90 minutes after the epoch.
  const channel = CHANNELS[(number % 10) - 1];
  if (!channel) return undefined;
  const slot = Math.trunc(number / 10);
  const timeOf = (place: number) => new Date(place * channel.minutes * 60_000).toJSON();
  return {
    ...tile(
      'prg',
      number,
      { ...channel, title: channel.programs[slot % channel.programs.length] ?? '' },
      say,
    ),
    // Its channel is what is for sale.
    ProductCodenames: [],
    PurchaseOptions: [],
    Start: timeOf(slot),
    Stop: timeOf(slot + 1),
    TileChannel: channelBlock(number % 10, channel),
  };
}

export type Tile = ReturnType<typeof tile> & {
  DurationSeconds?: number;
  EpisodeNumber?: number;
  Season?: { SeasonNumber: number };
  Start?: string;
  Stop?: string;
};

const french: Say = (texts) => texts.fr;

export function findTile(id: string, say = french): Tile | undefined {
  const [kind, digits] = id.split('.');
  const number = Number(digits);
  // The number is tried in each list, and the kind decides below which result counts.
  const [film, series, channel] = [FILMS[number - 1], SERIES[number - 1], CHANNELS[number - 1]];
  // These are functions so that just the kind asked for is built. A 'vod' number is tried as a
  // film first and as an episode after that. Film 4 lasts 82 + 12 = 94 minutes.
  const tiles = {
    vod: () =>
      film
        ? { ...production('vod', number, film, say), DurationSeconds: (82 + 3 * number) * 60 }
        : episodeTile(number, say),
    ser: () =>
      series && {
        ...production('ser', number, series, say),
        Seasons: Array.from({ length: series.seasons }, (_, index) => seasonOf(number, index + 1)),
      },
    live: () =>
      channel && {
        ...tile('live', number, channel, say),
        IsLive: true,
        Images: [{ Role: 'logo', Url: logo(channel.title), IsMain: true }],
        TileChannel: channelBlock(number, channel),
      },
    prg: () => programTile(number, say),
  };
  // An unknown kind finds no entry and gives undefined, as does a number outside its list.
  return Object.entries(tiles).find(([name]) => name === kind)?.[1]();
}

export const withIds = <Kind extends Title>(kind: string, titles: Kind[]) =>
  titles.map((title, index) => ({ ...title, id: `${kind}.${index + 1}` }));

/** The film, episode or channel that a player asks for by its codename. */
export function findPlayable(codename: string): Tile | undefined {
  // Series are left out, as a player opens their episodes instead. Where codenames are equal,
  // films win over channels and channels over episodes.
  const episodes = SERIES.flatMap((_, index) =>
    EPISODES.flatMap((_, season) => episodeIds(index + 1, season + 1)),
  );
  const ids = [...withIds('vod', FILMS), ...withIds('live', CHANNELS)].map(({ id }) => id);
  return [...ids, ...episodes].map((id) => findTile(id)).find((tile) => tile?.Codename === codename);
}

/**
 * A tile without products is free, and the subscriptions are not looked at. Otherwise one matching
 * pass is enough.
 */
export const mayWatch = (customer: Customer, { ProductCodenames }: Tile) =>
  !ProductCodenames.length || productsOf(customer).some((codename) => ProductCodenames.includes(codename));

/**
 * An unknown id gives an object whose members are undefined; it doesn't throw.
 */
export function referenceOf(id: string) {
  const { Id, Type, OriginEntityId, Codename } = findTile(id) ?? {};
  return { Id, Type, OriginEntityId, Codename };
}
