/*
 * Asks the platform which programmes are coming, for all channels or for one. Both exported
 * functions go through `filterPrograms`, which yields references by channel codename; `getTvGuide`
 * hands these on, while `getProgramTiles` also fetches their tiles and puts them in order.
 */
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { asksQuietly, quietly } from '@/core/http-client';
import { optOr } from '@/entities/codecs';
import { PLATFORM, platform } from '../platform/client';
import { reportAs } from '../platform/events';
import { type Asset, byStart } from './asset';
import { TileReference } from './tile';
import { getAssets } from './tiles';

const PROGRAMS_LIMIT = 12;
/**
 * 48 hours in milliseconds, counted from the time that is asked about.
 */
const WINDOW = 48 * 3_600_000;

const Programs = z.object({ Programs: optOr(z.record(z.string(), optOr(z.array(TileReference), [])), {}) });

/** "2024-06-01 18:30:00.000Z" */
const utcText = (time: number) => new Date(time).toISOString().replace('T', ' ');

/**
 * Null in place of a list asks for every channel.
 */
async function filterPrograms(from: Date, channels: string[] | null) {
  const answer = await platform.send(Programs, {
    path: '/v1/EpgTile/FilterProgramTiles',
    body: {
      From: utcText(from.getTime()),
      To: utcText(from.getTime() + WINDOW),
      PlatformCodename: PLATFORM,
      ProgramsLimit: PROGRAMS_LIMIT,
      OrChannelCodenames: channels,
    },
    failing: 'Error fetching tiles',
  });
  return answer.map(({ Programs }) => Programs);
}

/** The coming programmes of every channel, a list for each. */
export const getTvGuide = async (): Promise<Outcome<TileReference[][]>> =>
  (await filterPrograms(new Date(), null))
    .map((channels) => Object.values(channels).map((programs) => programs.slice(0, PROGRAMS_LIMIT)))
    .orTee(reportAs('Error during tv guide creation'));

/** One channel's programmes that end after that time: the platform may add the one that ends just then. */
export async function getProgramTiles(channel: string, from: Date): Promise<Outcome<Asset[]>> {
  // Read before the first await and handed to `quietly` below, so that the second request is made
  // in the same manner as the first.
  const isQuiet = asksQuietly();
  const answer = await filterPrograms(from, [channel]);
  const programs = answer.unwrapOr(undefined)?.[channel] ?? [];
  // A channel without programmes costs no second request.
  const ask = () => (programs.length ? getAssets(programs) : ok([]));
  const assets = answer.isErr() ? err(answer.error) : await quietly(ask, isQuiet);
  // With `from` at 20:00, a programme that stops at 20:00 goes and one that stops at 20:30 stays.
  return assets
    .map((programs) => programs.filter(({ start, stop }) => start && stop && stop > from).sort(byStart))
    .orTee(reportAs('Error during aggregating program tiles'));
}
