import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import { opt, text } from '@/entities/codecs';
import { type CastChannel, launchOnReceiver, watchReceivers } from '@/platform/casting';
import type { Medium } from '@/templates/video/playback';
import { PLATFORM, refusal } from '../platform/client';
import { reportAs } from '../platform/events';
import { tvStore } from '../platform/store';

const DEFAULT_RECEIVER = '9964BAA7';
/** A finger on the bar names many places: the receiver is told the last. */
const SEEK_DELAY = 300;

const FAILING = {
  revadArgs: 'Error during sending initialize message to chromecast',
  play: 'Error during sending play message to chromecast',
  pause: 'Error during sending pause message to chromecast',
  setCurrentTime: 'Error during chromecast seek to time',
};

const ReceiverStatus = z.object({ status: text, currentTime: opt(z.number()) });

type CastState = {
  isAvailable: boolean;
  /** Only while a receiver plays. */
  deviceName?: string;
  position: number;
  isPlaying: boolean;
};

/** A page's casting to the video platform's receiver application. To the player's controls it is a film. */
export class Cast extends Cubit<CastState> implements Medium {
  readonly #watching = new AbortController();
  #appId = DEFAULT_RECEIVER;
  #channel?: CastChannel;
  #title?: { codename?: string; token?: string };
  #clock?: ReturnType<typeof setInterval>;
  #seek?: ReturnType<typeof setTimeout>;
  seeking = false;
  ended = false;

  constructor() {
    super({ isAvailable: false, position: 0, isPlaying: false });
    void tvStore.read('STORED_CHROMECAST_ID').then((stored = DEFAULT_RECEIVER) => {
      this.#appId = stored;
      return watchReceivers(stored, (isAvailable) => this.emit({ isAvailable }), this.#watching.signal);
    });
  }

  /** Lets the customer choose a receiver, which goes on from where the phone then stands. False where that fails. */
  async start(codename: string | undefined, position: () => number): Promise<boolean> {
    const isNewest = this.beginRequest();
    try {
      const channel = await launchOnReceiver(this.#appId, {
        onMessage: (message) => isNewest() && this.#receive(message),
        onEnd: () => isNewest() && this.stop(),
      });
      const token = await tvStore.read('USER_TOKEN');
      if (!channel || !isNewest()) {
        channel?.stop();
        return true;
      }
      this.#channel = channel;
      this.#title = { codename, token };
      this.ended = false;
      this.emit({ deviceName: channel.deviceName, position: position(), isPlaying: true });
      this.#introduce();
      // The receiver tells its place once a minute.
      this.#clock = setInterval(() => {
        if (!this.paused && !this.seeking) this.emit({ position: this.currentTime + 1 });
      }, 1000);
      return true;
    } catch (error) {
      reportAs('Error during starting chromecast session')(refusal(String(error)));
      return false;
    }
  }

  /** The receiver acquires the title by itself, in the customer's name. */
  #introduce(): void {
    this.#send('revadArgs', { ...this.#title, platformCodename: PLATFORM, currentTime: this.currentTime });
  }

  #send(command: keyof typeof FAILING, args: object = {}): void {
    try {
      this.#channel?.send({ command, args });
    } catch (error) {
      reportAs(FAILING[command])(refusal(String(error)));
    }
  }

  #receive(message: unknown): void {
    const { status, currentTime } = ReceiverStatus.safeParse(message).data ?? {};
    if (!status) {
      reportAs('Error during getting playerreceiving chromecast content')(refusal('Unreadable status'));
    }
    if (status === 'started seeking' || status === 'seeked') this.seeking = status !== 'seeked';
    if (currentTime !== undefined && !this.#seek) this.emit({ position: currentTime });
    if (status === 'broadcast requested') this.#introduce();
    if (status === 'response to play') this.emit({ isPlaying: true });
    if (status === 'ended') {
      this.ended = true;
      this.stop();
    }
  }

  get paused(): boolean {
    return !this.state.isPlaying;
  }

  get currentTime(): number {
    return this.state.position;
  }

  set currentTime(position: number) {
    this.emit({ position });
    clearTimeout(this.#seek);
    this.#seek = setTimeout(() => {
      this.#seek = undefined;
      this.#send('setCurrentTime', { currentTime: position });
    }, SEEK_DELAY);
  }

  async play(): Promise<void> {
    this.#send('play');
    this.emit({ isPlaying: true });
  }

  pause(): void {
    this.#send('pause');
    this.emit({ isPlaying: false });
  }

  stop(): void {
    this.dropRequest();
    clearInterval(this.#clock);
    clearTimeout(this.#seek);
    this.#channel?.stop();
    this.#channel = this.#title = this.#seek = undefined;
    this.seeking = false;
    this.emit({ deviceName: undefined, isPlaying: false });
  }

  override close(): void {
    this.stop();
    this.#watching.abort();
    super.close();
  }
}
