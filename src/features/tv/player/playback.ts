import { isGuest } from '@/app-state/access';
import { Cubit } from '@/core/cubit';
import { messenger } from '@/design/feedback/messenger';
import type { PlayerEvent, PlayerReport } from '@/templates/player/player';
import type { Stream } from '@/templates/player/stream';
import type { Asset } from '../catalogue/asset';
import { refusal, statusOf } from '../platform/client';
import { getContentProperties, reportAs, trackTv } from '../platform/events';
import { userBloc } from '../platform/user';
import { tvTexts } from '../texts';
import { acquireContent } from './acquire';
import { Cast } from './cast';
import { startHeartbeat } from './heartbeat';

export const isBroadcast = ({ type }: Asset) => type === 'EPG' || type === 'LIVE';

/** What the platform is asked to play: of a programme, its channel. */
export const playingAssetOf = ({ type, channel, codename, title }: Asset) =>
  type === 'EPG' ? { codename: channel.codename, title: channel.name } : { codename, title };

type PlaybackState = {
  /** What plays, or is being acquired; nothing while the page shows its cover. */
  asset?: Asset;
  stream?: Stream;
  startSeconds?: number;
};

/** What one film, series or channel page plays, on the phone or on a receiver. */
export class Playback extends Cubit<PlaybackState> {
  readonly #wasGuest = isGuest();
  readonly cast = new Cast();
  #report: PlayerReport = { position: 0, duration: 0, volume: 1, window: 'inline' };
  #stopHeartbeat?: () => void;
  /** Told by the platform, or chosen by the customer. */
  #isPlaceCertain = false;

  constructor() {
    super({});
    this.cast.subscribe(({ deviceName, position }, previous) => {
      if (!this.state.stream) return;
      if (deviceName) this.#report.position = position;
      if (deviceName === previous.deviceName) return;
      // The receiver tells the platform where it goes on.
      this.#isPlaceCertain = true;
      this.#trackCasting(Boolean(deviceName));
      if (!deviceName && this.cast.ended) this.#finish();
    });
  }

  async play(asset: Asset): Promise<void> {
    this.stop();
    const isNewest = this.beginRequest();
    this.emit({ asset });
    this.#isPlaceCertain = false;
    const confirmed = userBloc.confirmPlace(asset, isNewest);
    const content = await acquireContent(playingAssetOf(asset).codename);
    if (!isNewest()) return;
    const { playbackFailed, accessDenied } = tvTexts();
    if (content.isErr()) {
      return this.#abort(statusOf(content.error) === 403 ? accessDenied : playbackFailed);
    }
    const { stream, heartbeat } = content.value;
    const startSeconds = userBloc.knownPlace(asset);
    this.#report = { position: startSeconds ?? 0, duration: 0, volume: 1, window: 'inline' };
    this.emit({ stream, startSeconds });
    const place = await confirmed;
    if (!isNewest()) return;
    if (!this.#isPlaceCertain) this.#goOnFrom(place);
    this.#isPlaceCertain = true;
    // Each beat tells where the film stands: from a wrong place, it would erase the right one.
    if (!heartbeat) return;
    this.#stopHeartbeat = startHeartbeat(heartbeat, {
      progress: () => this.#report,
      isCasting: () => Boolean(this.cast.state.deviceName),
      onRefused: (status) => {
        const { tooManyStreams, accessDenied } = tvTexts();
        this.#abort(status === 'StreamLimitExceeded' ? tooManyStreams : accessDenied);
      },
    });
  }

  /** What the customer has just seen isn't shown again. */
  #goOnFrom(place = 0): void {
    const { startSeconds = 0 } = this.state;
    if (!place || (startSeconds <= place && place <= this.#report.position)) return;
    this.#report.position = place;
    this.emit({ startSeconds: place });
  }

  /** The channel has moved on to another programme: the stream stays the same. */
  changeProgram(asset: Asset): void {
    if (this.state.asset) this.emit({ asset });
  }

  follow = (event: PlayerEvent, report: PlayerReport): void => {
    if (!this.state.stream) return;
    const isMoved = event === 'sought' && Math.abs(report.position - this.#report.position) > 1;
    if (isMoved) this.#isPlaceCertain = true;
    this.#report = report;
    const screen = { ...this.#viewing(), mode_window: report.window };
    if (event === 'started') this.#track('Content Playback Started', screen);
    if (event === 'paused') this.#track('Content Playback Paused');
    if (event === 'ended') this.#finish();
    if (event === 'screenChanged') {
      this.#track('Content Playback Screen Change', { ...screen, start: this.state.startSeconds ?? 0 });
    }
  };

  fail = (reason: string, explanation = tvTexts().playbackFailed): void => {
    reportAs('Error during playback')(refusal(reason));
    this.#abort(explanation);
  };

  async startCasting(): Promise<void> {
    const { asset } = this.state;
    const position = () => this.#report.position;
    if (asset && !(await this.cast.start(playingAssetOf(asset).codename, position))) {
      messenger.showErrorSnackbar(tvTexts().castFailed);
    }
  }

  /** Back to the cover. */
  stop = (): void => {
    const { asset, stream } = this.state;
    if (this.cast.state.deviceName) this.#trackCasting(false);
    if (stream) this.#track('Content Playback Closed');
    if (stream && asset?.type === 'VOD') {
      const { position, duration } = this.#report;
      const isOver = duration > 0 && position >= duration;
      userBloc.noteStop({ asset, position, isOver }, this.#isPlaceCertain);
    }
    this.dropRequest();
    this.cast.stop();
    this.#stopHeartbeat?.();
    this.#stopHeartbeat = undefined;
    this.emit({ asset: undefined, stream: undefined, startSeconds: undefined });
  };

  #finish(): void {
    this.#report.position = this.#report.duration;
    this.stop();
  }

  #abort(description: string): void {
    this.stop();
    // The end of the session is told already.
    if (isGuest() && !this.#wasGuest) return;
    // A pass may have run out: then the page offers it again.
    void userBloc.fetchUserProfile();
    const { error: title, ok: positiveButtonText } = tvTexts();
    void messenger.showDialog({
      title,
      description,
      positiveButtonText,
    });
  }

  #viewing() {
    const { asset } = this.state;
    return {
      channel_name: asset?.channel.name,
      playback_position: Math.trunc(this.#report.position),
      sound: Math.round(100 * this.#report.volume),
    };
  }

  #trackCasting(isConnected: boolean): void {
    const casting_status = isConnected ? 'connected' : 'disconnected';
    this.#track('Content Playback Casting', { ...this.#viewing(), casting_status });
  }

  #track(name: string, properties = {}): void {
    const { asset } = this.state;
    if (!asset) return;
    const { durationSeconds: duration, isAccessFree: is_free } = asset;
    trackTv(name, { ...getContentProperties(asset), duration, is_free, ...properties });
  }

  override close(): void {
    this.stop();
    this.cast.close();
    super.close();
  }
}
