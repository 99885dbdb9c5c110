import { randomUUID } from 'node:crypto';
import { refuse } from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';
import { CLIP_LICENSE, manifestUrl } from '../tv/clip';
import { tvEndpoint } from '../tv/platform';

const MINUTE = 60_000;

/** Schedules count from here, so that no programme ends in the sandbox's first minutes. */
const ORIGIN = Math.trunc(Date.now() / (15 * MINUTE)) * 15 * MINUTE - 15 * MINUTE;

type Rhythm = { every: number; lasts?: number; firstAfter?: number };

/** The next programmes that haven't ended, by their running number. The rhythm is in minutes. */
export function slots(count: number, { every, lasts = every, firstAfter = 0 }: Rhythm) {
  const startOf = (turn: number) => ORIGIN + (firstAfter + turn * every) * MINUTE;
  const first = Math.max(0, Math.floor((Date.now() - startOf(0) - lasts * MINUTE) / (every * MINUTE)) + 1);
  return Array.from({ length: count }, (_, index) => first + index).map((turn) => ({
    turn,
    start: new Date(startOf(turn)),
    end: new Date(startOf(turn) + lasts * MINUTE),
  }));
}

const rights = sharedSlice(() => new Map<string, () => boolean>());

/** A live stream, whose licence is given for as long as `mayWatch` says so. */
export function liveStream(mayWatch: () => boolean) {
  const ticket = randomUUID();
  rights().set(ticket, mayWatch);
  return {
    uri: manifestUrl(),
    drm: { keySystem: 'org.w3.clearkey', licenseUri: '/tv/v1/Live/License', drmChallengeCustomData: ticket },
  };
}

tvEndpoint('POST /v1/Live/License', ({ headers }) =>
  rights().get(headers.get('x-drm-custom-data') ?? '')?.() ? Response.json(CLIP_LICENSE) : refuse(403, 403),
);
