import { err } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { asksQuietly, quietly } from '@/core/http-client';
import { opt, optOr, text } from '@/entities/codecs';
import { PLATFORM, platform, refusal } from '../platform/client';
import { reportAs } from '../platform/events';
import { type Asset, assetOf } from './asset';
import { Result, Tile, TileReference } from './tile';

const Tiles = z.object({ Tiles: optOr(z.array(Tile), []) });

/** In the platform's order, without those that it doesn't know. Each is asked for once. */
export async function getAssets(references: TileReference[]): Promise<Outcome<Asset[]>> {
  const distinct = new Map(references.map((reference) => [reference.Id, reference]));
  const RequestedTiles = [...distinct.values()].map(
    ({ Id = null, Type = null, OriginEntityId = null, Codename = null }) => {
      return { Id, Type, OriginEntityId, Codename, Fingerprint: null };
    },
  );
  const answer = await platform.sendAsCustomer((token) =>
    platform.send(Tiles, {
      path: '/v2/Tile/GetTiles',
      body: { Token: token ?? null, PlatformCodename: PLATFORM, RequestedTiles },
      failing: 'Error fetching tiles',
    }),
  );
  return answer.map(({ Tiles }) => Tiles.map(assetOf));
}

/** The assets of these ids in the order of the ids, each once. One that didn't come is left out. */
export const pick = (assets: Asset[], ids: (string | undefined)[]): Asset[] =>
  [...new Set(ids)].flatMap((id) => (id && assets.find((asset) => asset.id === id)) || []);

export const idsOf = (references: TileReference[]) => references.map(({ Id }) => Id);

const Recommendations = z.object({ TilesIds: optOr(z.array(TileReference), []) });

export async function getRecommendations({ id }: Asset): Promise<Outcome<Asset[]>> {
  const answer = await platform.get(Recommendations, {
    path: '/v1/Tile/GetRecommendationTiles',
    query: { tileId: id },
    failing: 'Error fetching recommendations',
  });
  const assets = answer.isOk() ? await getAssets(answer.value.TilesIds) : err(answer.error);
  return assets.orTee(reportAs('Error during retrieving recommendations'));
}

const SearchResponse = z.object({
  SearchGroups: opt(
    z.array(z.object({ GroupCodename: opt(text), Tiles: optOr(z.array(TileReference), []) })),
  ),
  Result,
});

export type SearchGroup = { groupCodename?: string; assets: Asset[] };

async function searchGroups(query: string): Promise<Outcome<SearchGroup[]>> {
  const isQuiet = asksQuietly();
  const answer = await platform.send(SearchResponse, {
    path: '/v1/Tile/Search',
    query: { platformCodename: PLATFORM, query },
    failing: 'Error fetching search tiles',
  });
  if (answer.isErr()) return err(answer.error);
  const { SearchGroups: groups, Result } = answer.value;
  if (!groups || !Result?.Success)
    return err(refusal('Failed to fetch search groups or received empty data'));
  const references = groups.flatMap((group) => group.Tiles);
  return (await quietly(() => getAssets(references), isQuiet)).map((assets) =>
    // By the whole id: a film and a series may have the same number.
    groups.map(({ GroupCodename, Tiles }) => ({
      groupCodename: GroupCodename,
      assets: pick(assets, idsOf(Tiles)),
    })),
  );
}

export const search = async (query: string) =>
  (await searchGroups(query)).orTee(reportAs('Error during retrieving search groups'));
