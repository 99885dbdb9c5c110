import { Result } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { toDateTime } from '@/core/dates';
import type { Outcome } from '@/core/failures';
import { plainText } from '@/core/text';
import { type JsonMap, opt, optOr, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import type { Stream } from '@/templates/player/stream';

const moment = z.pipe(
  z.pipe(
    text,
    z.transform((written: string) => toDateTime(written)),
  ),
  z.date(),
);

/** Addresses and tickets, which page templates write with character references. */
const address = z.pipe(
  text,
  z.transform((written: string) => plainText(written)),
);

const Program = z.object({
  channelId: opt(text),
  title: text,
  category: opt(text),
  language: opt(text),
  image: opt(text),
  start: moment,
  end: moment,
});
export type Program = z.output<typeof Program>;

const Channel = z.object({ id: text, name: text, logo: opt(text), programs: optOr(z.array(Program), []) });
export type Channel = z.output<typeof Channel>;

/** A channel's programmes, with its stream for whoever may watch it, or else the way to its pass. */
const Broadcast = z.object({
  name: opt(text),
  logo: opt(text),
  programs: optOr(z.array(Program), []),
  stream: opt(
    z.object({
      uri: address,
      drm: opt(z.object({ keySystem: text, licenseUri: address, drmChallengeCustomData: opt(address) })),
    }),
  ),
  /** How long it may be watched. Absent where there is no limit. */
  remainingSeconds: vital(z.number()),
  passDestination: opt(DestinationModel),
});
export type Broadcast = z.output<typeof Broadcast>;

/** `until` is by the phone's clock, in milliseconds. */
export type StreamingParams = { channelName?: string; programs: Program[]; stream: Stream; until?: number };

const Channels = z.object({
  channels: optOr(z.array(Channel), []),
  filterDestination: opt(DestinationModel),
});
const Categories = z.object({ categories: optOr(z.array(z.object({ id: text, label: text })), []) });

const screenData = <Schema extends z.ZodMiniType>(schema: Schema, body: JsonMap) =>
  post(schema, '/screens/data', body, { guests: true });

export const CHANNELS_SCREEN = 'LIVE_TV_CHANNELS';

export const getCategories = () => screenData(Categories, { screenName: 'LIVE_TV_CATEGORIES' });

export const getAllChannelsInfo = (body?: JsonMap) =>
  screenData(Channels, { screenName: CHANNELS_SCREEN, ...body });

export const getChannelDetailsInfo = (body?: JsonMap) =>
  screenData(Broadcast, { screenName: 'LIVE_TV_CHANNEL', ...body });

/** The tournament's matches: those of one channel, or all. */
export const getPrograms = (channelId?: string) => post(Broadcast, '/programs', { channelId });

export async function getTournament(): Promise<Outcome<Channel[]>> {
  const answers = await Promise.all([post(Channels, '/channels', {}), getPrograms()]);
  return Result.combine(answers).map(([{ channels }, { programs }]) =>
    channels.map((channel) => ({
      ...channel,
      programs: programs.filter(({ channelId }) => channelId === channel.id),
    })),
  );
}

/** A match may go on for so long after its announced end. */
const EXTRA_TIME = 3_600_000;

/** One `mayBeOver` whose announced end has passed: only the server knows whether it's still on. */
export type Scheduled = Program & { status: 'live' | 'next' | 'notStarted'; mayBeOver: boolean };

/** What hasn't ended yet, in order. Until another follows, the last one may run into extra time. */
export function scheduleOf(programs: Program[], now: Date): Scheduled[] {
  const sorted = programs.toSorted((a, b) => +a.start - +b.start);
  const last = sorted.findLast(({ start }) => start <= now);
  const next = sorted.find(({ start }) => start > now);
  return sorted
    .filter((program) => +program.end + (program === last ? EXTRA_TIME : 0) > +now)
    .map((program) => ({
      ...program,
      status: program.start <= now ? 'live' : program === next ? 'next' : 'notStarted',
      mayBeOver: program.end <= now,
    }));
}
