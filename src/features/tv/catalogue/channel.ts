import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { refusal } from '../platform/client';
import { type Asset, type Channel, isOnAir } from './asset';
import { getProgramTiles } from './guide';

/** Leaves the platform time to move on too. */
const AFTER_CHANGE = 5_000;

export type Program = { category?: string; name: string; start: Date; end: Date };

function programOf({ genres: [category], title: name, start, stop: end }: Asset): Program | [] {
  return name !== undefined && start && end ? { category, name, start, end } : [];
}

type ChannelState = {
  isLoading: boolean;
  failure?: AppException;
  /** The programme on air, or the one that was tapped. */
  currentAsset?: Asset;
  nextPrograms: Program[];
};

/** A channel's programmes. It moves on by itself when the current one ends, or when a coming one starts. */
export class ChannelBloc extends Cubit<ChannelState> {
  #timer?: ReturnType<typeof setTimeout>;
  #tapped?: Asset;

  constructor(
    private readonly channel: Channel,
    tapped: Asset | undefined,
  ) {
    // The row that it was tapped in may be hours old.
    const hasEnded = tapped?.stop && tapped.stop <= new Date();
    const currentAsset = hasEnded ? undefined : tapped;
    super({ isLoading: true, currentAsset, nextPrograms: [] });
    this.#tapped = currentAsset;
    void this.loadPrograms();
  }

  async loadPrograms(): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true, failure: undefined });
    const answer = await getProgramTiles(this.channel.codename, this.#tapped?.stop ?? new Date());
    if (!isNewest()) return;
    const programs = answer.unwrapOr([]);
    const [first, ...later] = programs;
    const currentAsset = this.#tapped ?? first;
    // A channel's own tile has no times: what is on air beside it isn't to come.
    const coming = first && (first === currentAsset || isOnAir(first)) ? later : programs;
    if (answer.isErr()) this.emit({ isLoading: false, failure: answer.error });
    else if (!currentAsset) this.emit({ isLoading: false, failure: refusal('The channel has no programme') });
    else this.emit({ isLoading: false, currentAsset, nextPrograms: coming.flatMap(programOf) });
    this.#scheduleRefresh();
  }

  #scheduleRefresh(): void {
    clearTimeout(this.#timer);
    const { currentAsset, nextPrograms } = this.state;
    // The channel's own tile has no times.
    const changes = currentAsset?.start ? [currentAsset.start, currentAsset.stop] : [nextPrograms[0]?.start];
    const change = changes.find((time) => time && time.getTime() > Date.now());
    if (!change) return;
    this.#timer = setTimeout(
      () => {
        this.#tapped = undefined;
        void this.loadPrograms();
      },
      change.getTime() - Date.now() + AFTER_CHANGE,
    );
  }

  override close(): void {
    clearTimeout(this.#timer);
    super.close();
  }
}
