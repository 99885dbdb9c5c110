import { isMap } from '@/core/parse-json';
import { searchable } from '@/core/typed-text';
import { refuse } from '../../kit/kit';
import { tvEndpoint } from './platform';
import { episodeIds, findTile, programIds, referenceOf, withIds } from './tiles';
import { CHANNELS, FILMS, SERIES } from './titles';
import { viewing } from './viewers';

tvEndpoint('POST /v2/Tile/GetTiles', ({ given: { RequestedTiles }, viewer, say }) => {
  viewer();
  if (!Array.isArray(RequestedTiles) || !RequestedTiles.every(isMap)) refuse(400, 400);
  return { Tiles: RequestedTiles.flatMap(({ Id }) => findTile(String(Id), say) ?? []) };
});

tvEndpoint(
  'POST /v1/EpgTile/FilterProgramTiles',
  ({ given: { From, ProgramsLimit, OrChannelCodenames } }) => {
    if (!/^\d{4}-\d\d-\d\d [\d:.]+Z$/.test(String(From))) refuse(400, 400);
    const count = Math.min(Number(ProgramsLimit), 48);
    const channels = withIds('live', CHANNELS).map(({ id }, index) => {
      const programs = programIds(index + 1, Date.parse(String(From)), count).map((program) => {
        const { Start, Stop } = findTile(program) ?? {};
        return { ...referenceOf(program), From: Start, To: Stop };
      });
      return [referenceOf(id).Codename, programs] as const;
    });
    const isAsked = (codename?: string) =>
      !Array.isArray(OrChannelCodenames) || OrChannelCodenames.includes(codename);
    return { Programs: Object.fromEntries(channels.filter(([codename]) => isAsked(codename))) };
  },
);

tvEndpoint('GET /v1/Tile/Search', ({ given }) => {
  const plain = (text: unknown) => searchable(String(text).trim());
  const groups = {
    Films: withIds('vod', FILMS),
    Séries: withIds('ser', SERIES),
    Chaînes: withIds('live', CHANNELS),
  };
  return {
    SearchGroups: Object.entries(groups).flatMap(([GroupCodename, titles]) => {
      const found = titles.filter(({ title }) => plain(title).includes(plain(given.query)));
      return found.length ? { GroupCodename, Tiles: found.map(({ id }) => findTile(id)) } : [];
    }),
  };
});

const numberIn = (id: unknown) => Number(String(id).split('.')[1]);

function episodeEntry(id: string) {
  const { Title, EpisodeNumber, Season, Images } = findTile(id) ?? refuse(404, 404);
  return { ...referenceOf(id), Title, EpisodeNumber, SeasonNumber: Season?.SeasonNumber, Image: Images[0] };
}

tvEndpoint('GET /v1/SeriesTile/GetEpisodesForSeason', ({ given, viewer }) => {
  viewer();
  const ids = episodeIds(numberIn(given.seriesId), numberIn(given.seasonId) % 10);
  return { Episodes: ids.slice(0, Number(given.episodeCount)).map(episodeEntry) };
});

tvEndpoint('GET /v1/SeriesTile/GetSeriesMetadata', ({ given, viewer }) => {
  const ids = [1, 2, 3].flatMap((season) => episodeIds(numberIn(given.seriesId), season));
  const last = viewing(viewer()).progress.find(({ id }) => ids.includes(id));
  return { EpisodeToPlay: episodeEntry(last?.id ?? ids[0] ?? '') };
});

tvEndpoint('GET /v1/Tile/GetRecommendationTiles', ({ given, viewer }) => {
  viewer();
  const titles = [...withIds('vod', FILMS), ...withIds('ser', SERIES)];
  const genre = titles.find(({ id }) => id === given.tileId)?.genre;
  const alike = titles.filter((title) => title.genre === genre && title.id !== given.tileId);
  return { TilesIds: alike.map(({ id }) => referenceOf(id)) };
});
