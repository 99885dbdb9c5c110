import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { generateExternSpecificTokenPost } from '@/api/actions';
import { RemoteException } from '@/core/failures';
import { asksQuietly, quietly } from '@/core/http-client';
import { openLink } from '@/core/open-link';
import { applyConfiguration } from '@/core/settings';
import { updateNow } from '@/platform/update-now';
import { type Asset, assetOf, channelOf, isContentLocked, productIdsOf } from './catalogue/asset';
import { ChannelBloc } from './catalogue/channel';
import { getProgramTiles } from './catalogue/guide';
import { HomeMosaic } from './catalogue/mosaic';
import { fetchPageContent, getSections, TV_GUIDE_PAGE } from './catalogue/sections';
import { SeriesBloc } from './catalogue/series';
import { Tile } from './catalogue/tile';
import { search } from './catalogue/tiles';
import { sizedImageUrl } from './formats';
import { openShop, openUrlInBrowser } from './open';
import { getContentProperties } from './platform/events';
import { Login } from './platform/login';
import { tvStore } from './platform/store';
import { userBloc } from './platform/user';
import { acquireContent } from './player/acquire';
import { startHeartbeat } from './player/heartbeat';

vi.mock('@/core/analytics');
vi.mock('@/navigation/destinations', () => ({}));
vi.mock('@/navigation/navigate', () => ({}));
vi.mock('@/api/actions', () => ({
  generateExternSpecificTokenPost: vi.fn(async () => ok({ access_token: 'next' })),
}));
vi.mock('@/platform/update-now', () => ({ updateNow: vi.fn(() => new Promise(() => {})) }));
vi.mock('@/core/open-link', () => {
  const openLink = vi.fn();
  return { openLink, openStore: (appId: string) => openLink(`the store: ${appId}`) };
});

type Answer = object | ((query: URLSearchParams) => object | Promise<object>);

/** The platform's answers by the last name of their path; any other request fails. It knows the tiles given. */
function platformAnswers(
  answers: Record<string, Answer>,
  tiles: { Id: string; [key: string]: unknown }[] = [],
) {
  vi.stubGlobal('fetch', async (url: URL, { body }: RequestInit) => {
    const name = url.pathname.split('/').at(-1) ?? '';
    if (name === 'GetTiles') {
      const asked: { Id: string }[] = JSON.parse(String(body)).RequestedTiles;
      return Response.json({ Tiles: asked.flatMap(({ Id }) => tiles.find((tile) => tile.Id === Id) ?? []) });
    }
    const answer = answers[name];
    if (!answer) return new Response(null, { status: 500 });
    const members = typeof answer === 'function' ? await answer(url.searchParams) : answer;
    return Response.json({ Result: { Success: true }, ...members });
  });
}

/** An answer that comes when the test says so. */
function heldBack() {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  return { released, release };
}

const asset = (tile: object) => assetOf(Tile.parse(tile));
const refs = (...ids: string[]) => ids.map((Id) => ({ Id }));

beforeEach(() => {
  vi.stubGlobal('location', { origin: 'https://tavik.example' });
  applyConfiguration({ base_url_zaroze_di: '/tv' });
});
afterEach(() => vi.unstubAllGlobals());

test('the home skips what names no tile, and keeps one episode of a series to go on with', async () => {
  const episode = { IsEpisode: true, Series: { Title: 'Soleil' } };
  platformAnswers(
    {
      GetPageContent: { SectionContents: [{ SectionType: 'ContinueWatching', Items: [] }] },
      FilterProgramTiles: { Programs: { info: refs('prg.1', 'prg.404'), empty: null } },
    },
    [{ Id: 'vod.1' }, { Id: 'vod.2', ...episode }, { Id: 'vod.3', ...episode }, { Id: 'prg.1' }],
  );
  const page = { Name: '', PageCodename: '', IsInMenu: true };
  const begun = ['broken', 'vod.2', 'vod.3', 'vod.1'].map((DenormalizedId) => ({ DenormalizedId }));
  const home = new HomeMosaic();
  await home.create([page, { ...page, TemplateCodename: 'TvGuide' }], begun);
  expect(home.state.segments).toMatchObject([
    { sections: [{ items: [{ id: 'vod.2' }, { id: 'vod.1' }] }] },
    { sections: [{ items: [{ id: 'prg.1' }] }, { items: [] }] },
  ]);

  await home.updateContinueWatching(begun);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError()));
  await home.updateContinueWatching([]);
  expect(home.state.continued).toHaveLength(2);
});

test('what the platform words oddly costs that value or that entry, and no more', async () => {
  platformAnswers({ Search: { SearchGroups: [{ Tiles: [...refs('vod.1'), 'vod.3', ...refs('vod.2')] }] } }, [
    { Id: 'vod.1', Title: 12, Year: '2017' },
    { Id: 'vod.2', People: ['Yao', { FullName: 'Awa', RoleName: 'actor' }] },
  ]);
  const [group] = (await search('film')).unwrapOr([]);
  expect(group?.assets).toMatchObject([{ title: '12', year: 2017 }, { actors: ['Awa'] }]);
});

/** At ten to eleven, a programme an hour. */
function atTenToEleven() {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now: Date.UTC(2030, 0, 1, 10, 50) });
  onTestFinished(() => void vi.useRealTimers());
  const at = (hour: number) => new Date(Date.UTC(2030, 0, 1, hour)).toISOString();
  return [9, 10, 11, 12].map((hour) => ({
    ...{ Id: `prg.${hour}`, Type: 'prg', Title: `At ${hour}` },
    ...{ Start: at(hour), Stop: at(hour + 1) },
  }));
}

test.each([
  ['a tap on its name', undefined, ['prg.12', 'prg.10', 'prg.11']],
  ['the programme on air', 'prg.10', ['prg.11', 'prg.12']],
  ['the same, which the platform names again', 'prg.10', ['prg.10', 'prg.12', 'prg.11']],
  ['one that has ended since the guide was loaded', 'prg.9', ['prg.10', 'prg.11', 'prg.12']],
])('a channel opened by %s lists all that follows, by its start', async (_, tapped, answered) => {
  const programs = atTenToEleven();
  platformAnswers({ FilterProgramTiles: { Programs: { info: refs(...answered) } } }, programs);
  const tile = programs.find(({ Id }) => Id === tapped);
  const channel = new ChannelBloc(channelOf(asset({ Codename: 'info' })), tile && asset(tile));
  await vi.waitUntil(() => !channel.state.isLoading);
  const { currentAsset, nextPrograms } = channel.state;
  const shown = [currentAsset?.title, ...nextPrograms.map(({ name }) => name)];
  expect(shown).toEqual(['At 10', 'At 11', 'At 12']);
});

test('a channel opened by its own tile moves on when the next programme starts', async () => {
  const programs = atTenToEleven();
  const left = () => ({ Programs: { info: programs.filter(({ Stop }) => Date.parse(Stop) > Date.now()) } });
  platformAnswers({ FilterProgramTiles: left }, programs);
  const tile = asset({ Type: 'live', Title: 'Info', Codename: 'info' });
  const channel = new ChannelBloc(channelOf(tile), tile);
  const shown = () => [channel.state.currentAsset?.title, channel.state.nextPrograms[0]?.name];
  await vi.waitUntil(() => !channel.state.isLoading);
  expect(shown()).toEqual(['Info', 'At 11']);
  vi.advanceTimersByTime(11 * 60_000);
  await vi.waitUntil(() => !channel.state.isLoading);
  expect(shown()).toEqual(['At 11', 'At 12']);
});

test('a programme that names no price is watched and bought as its channel, whose tile may come late, or never', async () => {
  const [, program, ...coming] = atTenToEleven();
  const Products = [{ Prices: [{ PaymentMethod: 'tavik-pay', ProductExternalIdentifier: 'sport' }] }];
  const own = { Id: 'live.1', Type: 'live', Title: 'Info', Codename: 'info' };
  const PurchaseOptions = [{ PlatformCodename: 'android', Products }];
  const tiles = [{ ...own, PurchaseOptions }];
  const tapped = asset({ ...program, TileChannel: { TileId: 'live.1', Codename: 'info' } });
  const guide = { FilterProgramTiles: { Programs: { info: coming } } };
  platformAnswers(guide, [...tiles, ...coming]);
  // The channel's own tile is late, and then lost.
  const { fetch } = globalThis;
  const late = heldBack();
  vi.stubGlobal('fetch', async (url: URL, request: RequestInit) => {
    if (!String(request.body).includes('live.1')) return fetch(url, request);
    await late.released;
    throw new TypeError();
  });
  const fromGuide = new ChannelBloc(tapped.channel, tapped);
  const listed = {
    isLoading: false,
    currentAsset: { title: 'At 10' },
    nextPrograms: [{ name: 'At 11' }, {}],
  };
  await vi.waitFor(() => expect(fromGuide.state).toMatchObject({ ...listed, own: 'asking' }));
  late.release();
  await vi.waitFor(() => expect(fromGuide.state).toMatchObject({ ...listed, own: 'failed' }));
  platformAnswers({}, tiles);
  await fromGuide.retry();
  expect(fromGuide.state).toMatchObject({ ...listed, ownAsset: { title: 'Info' } });
  expect(productIdsOf(tapped, channelOf(fromGuide.state.ownAsset as Asset))).toEqual(['sport']);

  platformAnswers({});
  const alone = new ChannelBloc(channelOf(asset(own)), undefined);
  await vi.waitUntil(() => !alone.state.isLoading);
  expect(alone.state).toMatchObject({ currentAsset: { type: 'LIVE', codename: 'info', title: 'Info' } });
});

test('a coming programme gives way to what is on air when its channel plays, and to the next after a sleep', async () => {
  const programs = atTenToEleven();
  const left = () => ({ Programs: { info: programs.filter(({ Stop }) => Date.parse(Stop) > Date.now()) } });
  platformAnswers({ FilterProgramTiles: left }, programs);
  const channel = new ChannelBloc(channelOf(asset({ Codename: 'info' })), asset(programs[2] ?? {}));
  const shown = async () => {
    await vi.waitUntil(() => !channel.state.isLoading);
    return channel.state.currentAsset?.title;
  };
  expect(await shown()).toBe('At 11');
  channel.showOnAir();
  expect(await shown()).toBe('At 10');
  vi.setSystemTime(Date.UTC(2030, 0, 1, 12, 30));
  channel.wakeUp();
  expect(await shown()).toBe('At 12');
});

test('a series whose details fail lists its whole first season, and the last season chosen wins', async () => {
  const slow = heldBack();
  const episodes = async (query: URLSearchParams) => {
    if (query.get('seasonId') === 'slow') await slow.released;
    const all = Array.from({ length: 15 }, (_, index) => `vod.${query.get('seasonId')}${index || ''}`);
    return { Episodes: refs(...all.slice(0, Number(query.get('episodeCount')))) };
  };
  platformAnswers({ GetEpisodesForSeason: episodes });
  const series = new SeriesBloc(asset({ Id: 'ser.1', Seasons: [{ Id: 'first', SeasonNumber: 1 }] }));
  await expect.poll(() => series.state.listed?.episodes.length).toBe(15);

  const superseded = series.selectSeason({ Id: 'slow' });
  await series.selectSeason({ Id: 'last' });
  slow.release();
  await superseded;
  expect(series.state.listed?.episodes[0]).toMatchObject({ Id: 'vod.last' });
});

test('a search tells a film from a series of the same number', async () => {
  platformAnswers({ Search: { SearchGroups: [{ GroupCodename: 'found', Tiles: refs('vod.7', 'ser.7') }] } }, [
    { Id: 'vod.7', OriginEntityId: 7 },
    { Id: 'ser.7', OriginEntityId: 7 },
  ]);
  expect((await search('fleuve'))._unsafeUnwrap()).toMatchObject([
    { groupCodename: 'found', assets: [{ id: 'vod.7' }, { id: 'ser.7' }] },
  ]);
});

test('a logout that fails still leaves neither token nor profile', async () => {
  const refuse = vi.fn(() => ({ Result: { Success: false } }));
  platformAnswers({
    Authenticate: { Token: 'secret', Profile: { ContinueList: [{ DenormalizedId: 'vod.1' }] } },
    Logout: refuse,
  });
  const login = new Login('jwt', 'velko-ulvo-jwt');
  await expect.poll(() => login.state.status).toBe('authenticated');
  expect(await tvStore.read('USER_TOKEN')).toBe('secret');
  login.close();
  expect(userBloc.state).toEqual({});
  await vi.waitFor(() => expect(refuse).toHaveBeenCalled());
  expect(await tvStore.read('USER_TOKEN')).toBeUndefined();
});

test('requests refused for an old login share a new one, and are sent again', async () => {
  const logins: string[] = [];
  const token = () => `token ${logins.length}`;
  vi.stubGlobal('fetch', async (url: URL, { body }: RequestInit) => {
    if (url.pathname.endsWith('/Authenticate')) {
      logins.push(JSON.parse(String(body)).JwtToken);
      return Response.json({ Token: token() });
    }
    const isKnown = url.searchParams.get('token') === token();
    return Response.json({ SectionContents: [{}] }, { status: isKnown ? 200 : 401 });
  });
  const login = new Login('first', 'velko-ulvo-jwt', '/tv-token');
  onTestFinished(() => login.close());
  await expect.poll(() => login.state.status).toBe('authenticated');
  await tvStore.write('USER_TOKEN', 'run out');
  const pages = await Promise.all([fetchPageContent('home'), fetchPageContent('films')]);
  expect(pages.map((page) => page.isOk())).toEqual([true, true]);
  expect(logins).toEqual(['first', 'next']);
});

test.each([
  ['the home', () => new HomeMosaic().create([{ Name: '', PageCodename: '', IsInMenu: true }], [])],
  ['the guide', () => getSections(TV_GUIDE_PAGE)],
  ['a search', () => search('film')],
  ['a channel', () => getProgramTiles('info', new Date())],
])(
  '%s that nobody has asked to be renewed asks for no new login aloud, in its second step either',
  async (_, load) => {
    const askedQuietly: boolean[] = [];
    vi.mocked(generateExternSpecificTokenPost).mockImplementation(async () => {
      askedQuietly.push(asksQuietly());
      return err(new RemoteException('unAuthenticated'));
    });
    vi.stubGlobal('fetch', async (url: URL) => {
      if (url.pathname.endsWith('/Authenticate')) return Response.json({ Token: 'first' });
      const answer = { Programs: { info: refs('prg.1') }, SearchGroups: [{ Tiles: refs('vod.1') }] };
      const asksWho = /GetTiles|GetPageContent/.test(url.pathname);
      return Response.json({ ...answer, Result: { Success: true } }, { status: asksWho ? 401 : 200 });
    });
    const login = new Login('jwt', 'velko-ulvo-jwt', '/tv-token');
    onTestFinished(() => login.close());
    await expect.poll(() => login.state.status).toBe('authenticated');
    await quietly<Promise<unknown>>(load);
    expect(new Set(askedQuietly)).toEqual(new Set([true]));
    askedQuietly.length = 0;
    await load();
    expect(new Set(askedQuietly)).toEqual(new Set([false]));
    askedQuietly.length = 0;
    await Promise.all([quietly<Promise<unknown>>(load), load()]);
    expect(askedQuietly).toContain(false);
  },
);

test('after a purchase the profile is read until it holds something new, whatever fails meanwhile', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  userBloc.begin({ Products: [{ ProductCodename: 'news' }], ContinueList: [] });
  userBloc.expectPurchase();
  const answers = [undefined, ['news'], ['news', 'cinema'], ['late']];
  vi.stubGlobal('fetch', async (url: URL) => {
    const Products = url.pathname.endsWith('/GetProfile') ? answers.shift() : undefined;
    if (!Products) throw new TypeError();
    return Response.json({ Products: Products.map((ProductCodename) => ({ ProductCodename })) });
  });
  void userBloc.fetchUserProfile();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(userBloc.state.userProfile?.Products).toHaveLength(2);
});

test('a film’s place is the platform’s, but for a moment after it was closed; lost, it is asked for again', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const film = asset({ Id: 'vod.1', Type: 'vod' });
  const confirmed = () => userBloc.confirmPlace(film, () => true);
  const list = (ProgressSeconds: number) => ({
    GetContinueContents: { ContinueList: [{ DenormalizedId: 'vod.1', ProgressSeconds }] },
  });
  userBloc.forget();
  platformAnswers(list(900));
  expect(await confirmed()).toBe(900);
  userBloc.noteStop({ asset: film, position: 1200, isOver: false }, true);
  expect(await confirmed()).toBe(1200);
  vi.advanceTimersByTime(60_000);
  platformAnswers(list(1500));
  expect(await confirmed()).toBe(1500);

  platformAnswers({});
  userBloc.noteStop({ asset: film, position: 5, isOver: false }, false);
  const late = confirmed();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(userBloc.knownPlace(film)).toBe(5);
  platformAnswers(list(1800));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await late).toBe(1800);
});

test.each([
  ['stopped there', 1203.4, { ProgressSeconds: 1203 }, 1203.4],
  ['stopped a little later, which the platform never heard', 1203.4, { ProgressSeconds: 1090 }, 1203.4],
  ['the same, told in percent', 1203.4, { ProgressPercent: 20 }, 1203.4],
  ['watched to its end, which the platform never heard', 6000, { ProgressSeconds: 5900 }, 0],
  ['stopped before another device went on', 1203.4, { ProgressSeconds: 1500 }, 1500],
  ['stopped before another device began anew', 1203.4, { ProgressSeconds: 600 }, 600],
  ['stopped before another device watched all', 1203.4, { ProgressSeconds: 1190, IsWatched: true }, 0],
])('a film that this phone has %s goes on in the right place', async (_, position, told, place) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const film = asset({ Id: 'vod.1', Type: 'vod', DurationSeconds: 6000 });
  userBloc.forget();
  platformAnswers({ GetContinueContents: { ContinueList: [{ DenormalizedId: 'vod.1', ...told }] } });
  userBloc.noteStop({ asset: film, position, isOver: position === 6000 }, true);
  vi.advanceTimersByTime(60_000);
  expect(await userBloc.confirmPlace(film, () => true)).toBe(place);
});

test('a profile that doesn’t name what was bought locks nothing', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const bought = [{ ProductCodename: 'cinema' }];
  userBloc.begin({ Products: bought, ContinueList: [] });
  platformAnswers({ GetProfile: {} });
  void userBloc.fetchUserProfile();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(userBloc.state.userProfile?.Products).toEqual(bought);
  platformAnswers({ GetProfile: { Products: [] } });
  await userBloc.fetchUserProfile();
  expect(userBloc.state.userProfile?.Products).toEqual([]);
});

test('a format that can’t be read gives way to the next, and a word for its protection means none', async () => {
  const uri = 'https://a.example/film.mpd';
  platformAnswers({ AcquireContent: { Formats: [{ Url: 5 }, { Url: uri, Protection: 'None' }] } });
  expect((await acquireContent('film'))._unsafeUnwrap()).toEqual({ stream: { uri } });
});

test('of a title’s categories, events name the subcategories', () => {
  const Categories = [
    { TypeCodename: 'genre', Name: 'Action' },
    { TypeCodename: 'subcategory', Name: 'Films d’ici' },
  ];
  expect(getContentProperties(asset({ Categories }))).toMatchObject({
    genre: 'Action',
    category: 'Films d’ici',
  });
});

test('only "android" in lower case frees a title, and a channel is sold through the app alone', () => {
  const Prices = [
    { PaymentMethod: 'card', ProductExternalIdentifier: 'x' },
    { PaymentMethod: 'TAVIK-PAY', ProductExternalIdentifier: 'y' },
    { ProductExternalIdentifier: 'x' },
  ];
  const title = asset({
    ProductCodenames: ['cinema'],
    PurchaseOptions: [{ PlatformCodename: 'Android', FreeAccessType: 1, Products: [{ Prices }] }],
  });
  expect(isContentLocked(title, undefined)).toBe(true);
  expect(isContentLocked(title, { Products: [{ ProductCodename: 'cinema' }], ContinueList: [] })).toBe(false);
  expect([productIdsOf(title), productIdsOf(channelOf(title))]).toEqual([['y', 'x'], ['y']]);
});

test.each([
  ['https://a.example/p', 242, 'https://a.example/p?m=resize&w=726.0&h=453.0'],
  ['https://a.example/p?v=2', 100.5, 'https://a.example/p?v=2&m=resize&w=301.5&h=453.0'],
])('the picture %s, %d wide, is asked for at its size', (url, width, sized) => {
  vi.stubGlobal('devicePixelRatio', 2.6);
  expect(sizedImageUrl(url, width, 151)).toBe(sized);
});

test.each([
  ['market://details?id=ci.brivon.tavik', 'Android', 'the store: ci.brivon.tavik'],
  ['market://details?id=ci.brivon.tavik', 'iPhone', undefined],
  ['https://play.google.com/store/apps/details?id=ci.brivon.tavik', 'iPhone', undefined],
  ['https://brivon.example/app', 'iPhone', 'https://brivon.example/app'],
  ['intent://pay', 'Android', undefined],
])('whoever must update at %s on an %s is led to %s, or gets the app anew', (url, userAgent, opened) => {
  vi.stubGlobal('navigator', { userAgent });
  vi.mocked(openLink).mockClear();
  vi.mocked(updateNow).mockClear();
  openShop(url);
  expect(vi.mocked(openLink).mock.calls.flat()).toEqual(opened ? [opened] : []);
  expect(updateNow).toHaveBeenCalledTimes(opened ? 0 : 1);
});

test('of the platform’s links only web pages open', () => {
  for (const url of ['tel:123', 'javascript:alert(1)', 'intent://pay', 'https://a.example/'])
    openUrlInBrowser(url);
  expect(vi.mocked(openLink).mock.calls).toEqual([['https://a.example/']]);
});

test('the phone’s stream doesn’t count while a receiver plays, and counts again afterwards', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const states: string[] = [];
  vi.stubGlobal('addEventListener', () => {});
  vi.stubGlobal('removeEventListener', () => {});
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    states.push(JSON.parse(String(body)).State);
    return Response.json({ Status: 'Ok' });
  });
  let isCasting = false;
  const stop = startHeartbeat(
    { Url: '/tv/beat', SessionId: 'one', IntervalSeconds: 10 },
    { progress: () => ({ position: 0, duration: 0 }), isCasting: () => isCasting, onRefused: () => {} },
  );
  isCasting = true;
  vi.advanceTimersByTime(60_000);
  expect(states).toEqual(['playing']);
  isCasting = false;
  vi.advanceTimersByTime(10_000);
  isCasting = true;
  stop();
  expect(states).toEqual(['playing', 'playing', 'closed']);
});
