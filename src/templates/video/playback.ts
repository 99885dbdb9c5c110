import { twoDigits } from '@/core/dates';
import { log } from '@/core/log';

/** "04:05", and from one hour on "01:02:03". */
export function getDurationAsString(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.trunc(seconds)) : 0;
  const hours = Math.trunc(whole / 3600);
  return [...(hours ? [hours] : []), Math.trunc(whole / 60) % 60, whole % 60].map(twoDigits).join(':');
}

export const NOT_LOADED = {
  isReady: false,
  isPlaying: false,
  isBuffering: false,
  position: 0,
  /** 0 for a live stream. */
  duration: 0,
  buffered: 0,
};
export type VideoState = typeof NOT_LOADED;

export const videoStateOf = (video: HTMLVideoElement): VideoState => ({
  isReady: video.readyState >= video.HAVE_METADATA,
  isPlaying: !video.paused && !video.error,
  isBuffering: !video.paused && !video.error && video.readyState < video.HAVE_FUTURE_DATA,
  position: video.currentTime,
  duration: Number.isFinite(video.duration) ? video.duration : 0,
  buffered: video.buffered.length ? video.buffered.end(video.buffered.length - 1) : 0,
});

/** What controls steer: a video element, or another screen that plays in its place. */
export type Medium = Pick<
  HTMLVideoElement,
  'currentTime' | 'paused' | 'seeking' | 'ended' | 'play' | 'pause'
>;

/** Where the browser refuses to start without a tap, the play button stays. */
export const play = (video: Medium | null) => video?.play().catch((error) => log.debug('play', error));

/** An iPhone fills its screen with the film alone, under controls of its own. */
type Film = HTMLVideoElement & { webkitEnterFullscreen?(): void };

export const hasFullscreen = () =>
  document.fullscreenEnabled || 'webkitEnterFullscreen' in HTMLVideoElement.prototype;

/** Over the whole screen and on its side. Leaving it, with the phone's back button too, turns the screen back. */
export async function enterFullscreen(player: HTMLElement | null): Promise<void> {
  try {
    if (!document.fullscreenEnabled) return player?.querySelector<Film>('video')?.webkitEnterFullscreen?.();
    await player?.requestFullscreen();
    await (screen.orientation as { lock?(to: 'landscape'): Promise<void> }).lock?.('landscape');
  } catch (error) {
    log.debug('fullscreen', error);
  }
}
