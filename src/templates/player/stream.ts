import { canStream } from './can-play';
import { playerTexts } from './texts';

/** A DASH stream. Its hosts are the app's own, or among the configuration's `stream_origins`. */
export type Stream = {
  uri: string;
  /** Absent where the stream isn't encrypted. */
  drm?: {
    /** Such as "com.widevine.alpha". */
    keySystem: string;
    licenseUri: string;
    /** Goes along with each request for a licence. */
    drmChallengeCustomData?: string;
    /** The licence server's certificate, in base64. */
    drmChallengeCertificate?: string;
  };
};

type Options = {
  startSeconds?: number;
  /** Ends the playback and frees the element. */
  signal: AbortSignal;
  /** The reason holds no address: those may hold a token. An explanation comes where trying again won't help. */
  onFailed: (reason: string, explanation?: string) => void;
};

/** The phone doesn't know the stream's protection. iPhones know none but their maker's. */
const UNKNOWN_PROTECTION = new Set<unknown>([6001, 6020]);

/** Feeds the stream to the element. The library for that is fetched only now. */
export async function openStream(video: HTMLVideoElement, { uri, drm }: Stream, options: Options) {
  const { startSeconds, signal, onFailed } = options;
  if (!canStream()) return onFailed('The browser plays no streams', playerTexts().unable);
  const fail = (error: unknown) => {
    const { code = 'unknown' } = Object(error) as { code?: number };
    const explanation = UNKNOWN_PROTECTION.has(code) ? playerTexts().unable : undefined;
    if (!signal.aborted) onFailed(`The player failed with code ${code}`, explanation);
  };
  try {
    const { default: shaka } = await import('shaka-player/dist/shaka-player.dash-es2021.js');
    if (signal.aborted) return;
    shaka.polyfill.installAll();
    const player = new shaka.Player();
    signal.addEventListener('abort', () => void player.destroy());
    player.addEventListener('error', (event) => {
      const { detail } = event as CustomEvent<{ severity: number }>;
      if (detail.severity === shaka.util.Error.Severity.CRITICAL) fail(detail);
    });
    player.configure({
      // Customers pay for their data: no more pixels than are shown.
      abr: { restrictToElementSize: true },
      // Without network the film waits for a minute before it fails.
      streaming: { retryParameters: { maxAttempts: 30, baseDelay: 2000, backoffFactor: 1 } },
    });
    if (drm) {
      const { keySystem, licenseUri, drmChallengeCustomData: data, drmChallengeCertificate } = drm;
      const advanced = {
        headers: data ? { 'x-drm-custom-data': data } : {},
        ...(drmChallengeCertificate && {
          serverCertificate: shaka.util.Uint8ArrayUtils.fromBase64(drmChallengeCertificate),
        }),
      };
      player.configure({
        drm: {
          preferredKeySystems: [keySystem],
          servers: { [keySystem]: new URL(licenseUri, location.origin).href },
          advanced: { [keySystem]: advanced },
        },
      });
    }
    await player.attach(video);
    await player.load(new URL(uri, location.origin).href, startSeconds, 'application/dash+xml');
  } catch (error) {
    fail(error);
  }
}
