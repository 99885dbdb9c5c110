/*
 * Plays the video platform's part in a stream's life: grant, licence, heartbeats and end.
 * AcquireContent checks the customer's right and stores a stream under a new session id, which the
 * player then sends for its licence and with each heartbeat. Heartbeats note progress, hold a
 * place among the customer's simultaneous streams and tell the player whether it may go on.
 */
import { createHash, randomUUID } from 'node:crypto';
import { control } from '../../kit/controls';
import { type Customer, refuse } from '../../kit/kit';
import { findOrAddCustomer, sharedSlice } from '../../operator/customers';
import { CLIP_LICENSE, manifestUrl } from './clip';
import { tvEndpoint } from './platform';
import { findPlayable, mayWatch, type Tile } from './tiles';
import { noteProgress } from './viewers';

/** The gateway's `tv_heartbeat_key` while the sandbox stands in for the video platform. */
export const SANDBOX_HEARTBEAT_KEY = '5f0c9a7e21d84b36a1e7c05d93f2b8646d1a0e8c47b93f25c8e6a1d07b4f3925';

const STREAM_LIMIT = 2;
const INTERVAL_SECONDS = 10;
/** A stream that has been silent for so long no longer counts. */
const SILENCE = 3 * INTERVAL_SECONDS * 1000;

/**
 * The right to watch is kept as a function so that it is worked out anew at each licence and
 * heartbeat. If a pass ends during playback, the next heartbeat gets 'AccessDenied'.
 */
type Stream = { customer: Customer; mayWatch(): boolean; filmId?: string; countsUntil: number };

const streams = sharedSlice(() => new Map<string, Stream>());

/** The right to one stream, as the platform describes it. */
function grantStream(stream: Omit<Stream, 'countsUntil'>, seconds?: number) {
  const SessionId = randomUUID();
  // At 0 the stream takes no place yet; it counts from its first admitted heartbeat.
  streams().set(SessionId, { ...stream, countsUntil: 0 });
  const Protection = {
    Name: 'ClearKey',
    KeySystem: 'org.w3.clearkey',
    LicenseUrl: '/tv/v1/Player/License',
    CustomData: SessionId,
  };
  return {
    Formats: [{ Url: manifestUrl(seconds), Protection }],
    Heartbeat: { Url: '/tv/v1/Player/Heartbeat', SessionId, IntervalSeconds: INTERVAL_SECONDS },
  };
}

tvEndpoint('GET /v1/Player/AcquireContent', ({ given, viewer }) => {
  const customer = viewer();
  const tile: Tile = findPlayable(String(given.codename)) ?? refuse(404, 404);
  if (!mayWatch(customer, tile)) refuse(403, 403);
  // Episodes are 'vod' too, so their progress is kept like that of films. Live channels have none.
  const filmId = tile.Type === 'vod' ? tile.Id : undefined;
  return grantStream({ customer, filmId, mayWatch: () => mayWatch(customer, tile) }, tile.DurationSeconds);
});

tvEndpoint('POST /v1/Player/License', ({ headers }) => {
  if (
    !streams()
      .get(headers.get('x-drm-custom-data') ?? '')
      ?.mayWatch()
  )
    refuse(403, 403);
  return Response.json(CLIP_LICENSE);
});

const sign = (...fields: unknown[]) =>
  createHash('sha256')
    .update(fields.join('|') + SANDBOX_HEARTBEAT_KEY)
    .digest('hex');

function admit(stream: Stream | undefined): string {
  if (!stream?.mayWatch()) return 'AccessDenied';
  // The stream itself is left out, or it would stand in its own way. With two others heard from 5
  // seconds ago, a third is refused; if one of them falls silent, its place is free 25 seconds
  // later.
  const others = [...streams().values()].filter(
    (other) => other !== stream && other.customer === stream.customer && other.countsUntil > Date.now(),
  );
  if (others.length >= STREAM_LIMIT) return 'StreamLimitExceeded';
  stream.countsUntil = Date.now() + SILENCE;
  return 'Ok';
}

tvEndpoint('POST /v1/Player/Heartbeat', ({ given }) => {
  const { SessionId, State, ProgressSeconds, DurationSeconds, Timestamp, Signature } = given;
  // The signature covers these fields in this order, so a changed or reordered field gives 401
  // before any progress or stream is touched.
  if (Signature !== sign(SessionId, State, ProgressSeconds, DurationSeconds, Timestamp)) refuse(401, 401);
  const stream = streams().get(String(SessionId));
  const [seconds, duration] = [Number(ProgressSeconds), Number(DurationSeconds)];
  if (stream?.filmId && seconds && duration) {
    noteProgress(stream.customer, { id: stream.filmId, seconds, duration });
  }
  // Progress is noted first, since the stream that names the film and customer is removed here.
  // Closing also frees its place at once.
  if (State === 'closed') streams().delete(String(SessionId));
  const Status = State === 'closed' ? 'Ok' : admit(stream);
  return { Status, Signature: sign(SessionId, Timestamp, Status) };
});

/** The customer watches on one more device. */
control('/sandbox/tv/other-device', ({ msisdn }) => {
  const customer = findOrAddCustomer(String(msisdn));
  // It sends no heartbeats, so an endless countsUntil keeps its place taken. Two calls fill the
  // customer's limit.
  streams().set(randomUUID(), { customer, mayWatch: () => true, countsUntil: Number.POSITIVE_INFINITY });
});
