import { readFile } from 'node:fs/promises';

// Every title is one encrypted clip, over and over. `scripts/make-tv-clip.sh` makes it.

const KEY_ID = '7a1c0e5b-9d3f-4a62-b8e1-c4d7f0a39b56';
const KEY = '3e8d51c7a90b46f2d15c7e83b4a6f019';
const CLIP_SECONDS = 40;

const base64url = (hex: string) => Buffer.from(hex.replaceAll('-', ''), 'hex').toString('base64url');
export const CLIP_LICENSE = { keys: [{ kty: 'oct', kid: base64url(KEY_ID), k: base64url(KEY) }] };

/** The address of a film of that length; without one, of a broadcast that follows the clock. */
export const manifestUrl = (seconds?: number) => `/tv/streams/${seconds ?? 'live'}.mpd`;

const track = (kind: 'video' | 'audio', format: string) =>
  `<AdaptationSet contentType="${kind}" mimeType="${kind}/mp4"><ContentProtection schemeIdUri="urn:mpeg:dash:mp4protection:2011" value="cenc" cenc:default_KID="${KEY_ID}"/><ContentProtection schemeIdUri="urn:uuid:1077efec-c0b2-4d02-ace3-3c1e52e2fb4b"/><Representation id="${kind}" ${format}><SegmentTemplate initialization="${kind}-0.mp4" media="${kind}-$Number$.mp4" duration="8"/></Representation></AdaptationSet>`;

const TRACKS =
  track('video', 'codecs="avc1.42c01e" bandwidth="60000" width="480" height="270"') +
  track('audio', 'codecs="mp4a.40.2" bandwidth="18000" audioSamplingRate="48000"');

function manifest(timing: string, first: number, count: number, clock = ''): Response {
  const periods = Array.from({ length: count }, (_, index) => first + index).map(
    (place) => `<Period id="${place}" start="PT${place * CLIP_SECONDS}S">${TRACKS}</Period>`,
  );
  return new Response(
    `<MPD xmlns="urn:mpeg:dash:schema:mpd:2011" xmlns:cenc="urn:mpeg:cenc:2013" profiles="urn:mpeg:dash:profile:isoff-live:2011" minBufferTime="PT2S" ${timing}>${periods.join('')}${clock}</MPD>`,
    { headers: { 'content-type': 'application/dash+xml' } },
  );
}

const ON_AIR_SINCE = new Date(Date.now() - 600_000);

const liveManifest = () =>
  manifest(
    `type="dynamic" availabilityStartTime="${ON_AIR_SINCE.toJSON()}" minimumUpdatePeriod="PT8S" timeShiftBufferDepth="PT60S" suggestedPresentationDelay="PT16S"`,
    Math.trunc((Date.now() - +ON_AIR_SINCE) / 1000 / CLIP_SECONDS) - 2,
    4,
    `<UTCTiming schemeIdUri="urn:mpeg:dash:utc:direct:2014" value="${new Date().toJSON()}"/>`,
  );

/** What stands below "/streams/". Anybody may fetch it: it is the licence that takes a right. */
export async function streamFile(name: string): Promise<Response> {
  if (name === 'live.mpd') return liveManifest();
  const seconds = Number(/^(\d{1,5})\.mpd$/.exec(name)?.[1]);
  if (seconds) {
    return manifest(
      `type="static" mediaPresentationDuration="PT${seconds}S"`,
      0,
      Math.ceil(seconds / CLIP_SECONDS),
    );
  }
  if (!/^(video|audio)-[0-5]\.mp4$/.test(name)) return new Response(null, { status: 404 });
  const segment = await readFile(new URL(`./clip/${name}`, import.meta.url));
  return new Response(new Uint8Array(segment), { headers: { 'content-type': 'video/mp4' } });
}
