import { Cubit } from '@/core/cubit';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

interface State {
  /** The announcement that sounds, or will as soon as it is loaded. */
  active?: string;
  isLoading: boolean;
  /** In seconds, of those that have been loaded. */
  progress: Record<string, { position: number; duration: number } | undefined>;
}

/** A page may hold several blocks of announcements. */
let lastHeard: VoicePlayers | undefined;

/** One player for each announcement, of which one sounds at a time. */
export class VoicePlayers extends Cubit<State> {
  readonly #players = new Map<string, HTMLAudioElement>();

  constructor() {
    super({ isLoading: false, progress: {} });
  }

  /** Goes on where the announcement was paused. */
  async play(id: string, address: string): Promise<void> {
    lastHeard?.pause();
    lastHeard = this;
    const isNewest = this.beginRequest();
    const player = this.#players.get(id) ?? this.#create(id, address);
    this.emit({ active: id, isLoading: !this.state.progress[id] });
    try {
      await player.play();
      if (isNewest()) this.emit({ isLoading: false });
    } catch {
      if (isNewest()) this.#fail(id);
    }
  }

  /** Also what is still loading: it won't start later. */
  pause(): void {
    const { active } = this.state;
    this.dropRequest();
    this.emit({ active: undefined, isLoading: false });
    if (active) this.#players.get(active)?.pause();
  }

  seek(id: string, position: number): void {
    const player = this.#players.get(id);
    if (!player) return;
    player.currentTime = position;
    this.#follow(id, player);
  }

  /** Silences the announcement and ends its download. */
  release(id: string): void {
    const player = this.#players.get(id);
    if (!player) return;
    if (this.state.active === id) this.pause();
    this.#players.delete(id);
    player.removeAttribute('src');
    player.load();
    this.emit({ progress: { ...this.state.progress, [id]: undefined } });
  }

  override close(): void {
    for (const id of this.#players.keys()) this.release(id);
    super.close();
  }

  #create(id: string, address: string): HTMLAudioElement {
    const player = new Audio(address);
    const on = (event: string, react: () => void) =>
      player.addEventListener(event, () => this.#players.get(id) === player && react());
    on('durationchange', () => this.#follow(id, player));
    on('timeupdate', () => this.#follow(id, player));
    on('error', () => this.#fail(id));
    // At its end, or by the phone itself when a call comes.
    on('pause', () => player.paused && this.state.active === id && this.pause());
    this.#players.set(id, player);
    return player;
  }

  #follow(id: string, { currentTime: position, duration }: HTMLAudioElement): void {
    if (Number.isFinite(duration))
      this.emit({ progress: { ...this.state.progress, [id]: { position, duration } } });
  }

  /** The next tap loads it anew. */
  #fail(id: string): void {
    if (this.state.active === id) messenger.showErrorSnackbar(S.label_error_audio);
    this.release(id);
  }
}
