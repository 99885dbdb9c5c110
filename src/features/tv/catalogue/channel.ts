import { ok } from 'neverthrow';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { type Asset, assetOfChannel, type Channel, hasEnded, isOnAir } from './asset';
import { getProgramTiles } from './guide';
import { referencesOf } from './tile';
import { getAssets } from './tiles';

/** Leaves the platform time to move on too. */
const AFTER_CHANGE = 5_000;

export type Program = { category?: string; name: string; start: Date; end: Date };

function programOf({ genres: [category], title: name, start, stop: end }: Asset): Program | [] {
  return name !== undefined && start && end ? { category, name, start, end } : [];
}

type ChannelState = {
  isLoading: boolean;
  failure?: AppException;
  /** The programme on air, or the one that was tapped. Between two programmes, the channel itself. */
  currentAsset?: Asset;
  nextPrograms: Program[];
  /** The channel's own tile: whoever may watch the channel may watch its programmes. */
  ownAsset?: Asset;
  /** Whether the platform has told that tile, or that there is none. */
  own: 'asking' | 'known' | 'failed';
};

/** A channel's programmes. It moves on by itself when the current one ends, or when a coming one starts. */
export class ChannelBloc extends Cubit<ChannelState> {
  #timer?: ReturnType<typeof setTimeout>;
  #tapped?: Asset;
  #changesAt = Number.POSITIVE_INFINITY;

  constructor(
    private readonly channel: Channel,
    tapped: Asset | undefined,
  ) {
    // The row that it was tapped in may be hours old.
    const currentAsset = tapped && hasEnded(tapped) ? undefined : tapped;
    const ownAsset = tapped?.type === 'LIVE' ? tapped : undefined;
    super({ isLoading: true, currentAsset, nextPrograms: [], ownAsset, own: ownAsset ? 'known' : 'asking' });
    this.#tapped = currentAsset;
    void this.loadPrograms();
  }

  async loadPrograms(): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true, failure: undefined });
    void this.#loadOwnAsset();
    const answer = await getProgramTiles(this.channel.codename, this.#tapped?.stop ?? new Date());
    if (!isNewest()) return;
    const programs = answer.unwrapOr([]);
    const [first, ...later] = programs;
    const onAir = first && isOnAir(first) ? first : undefined;
    this.emit({
      isLoading: false,
      failure: answer.isErr() ? answer.error : undefined,
      currentAsset: this.#tapped ?? onAir ?? this.state.ownAsset ?? assetOfChannel(this.channel),
      nextPrograms: (onAir ? later : programs).flatMap(programOf),
    });
    this.#scheduleRefresh();
  }

  /** Asks again for what hasn't come. */
  retry = (): Promise<void> => (this.state.failure ? this.loadPrograms() : this.#loadOwnAsset());

  /** The programmes don't wait for it: only whoever may not watch them by themselves needs it. */
  async #loadOwnAsset(): Promise<void> {
    if (this.state.own === 'known') return;
    const isNewest = this.beginRequest('own');
    this.emit({ own: 'asking' });
    const references = referencesOf([this.channel.id]);
    const answer = references.length ? await getAssets(references) : ok([]);
    if (!isNewest()) return;
    if (answer.isErr()) return this.emit({ own: 'failed' });
    const [ownAsset] = answer.value;
    this.emit({ own: 'known', ownAsset });
    if (ownAsset && this.state.currentAsset?.type === 'LIVE') this.emit({ currentAsset: ownAsset });
  }

  /** The stream is the channel's, whichever programme was tapped: the page goes over to what is on air. */
  showOnAir(): void {
    if (!this.#tapped?.start || this.#tapped.start <= new Date()) return;
    this.emit({ currentAsset: this.state.ownAsset ?? assetOfChannel(this.channel) });
    this.#moveOn();
  }

  /** While the phone slept, no timer ran. */
  wakeUp(): void {
    if (Date.now() >= this.#changesAt) quietly(() => this.#moveOn());
  }

  #moveOn(): void {
    this.#tapped = undefined;
    void this.loadPrograms();
  }

  #scheduleRefresh(): void {
    clearTimeout(this.#timer);
    const { currentAsset, nextPrograms } = this.state;
    // The channel's own tile has no times.
    const changes = currentAsset?.start ? [currentAsset.start, currentAsset.stop] : [nextPrograms[0]?.start];
    const change = changes.find((time) => time && time.getTime() > Date.now());
    this.#changesAt = change ? change.getTime() + AFTER_CHANGE : Number.POSITIVE_INFINITY;
    if (change) this.#timer = setTimeout(() => quietly(() => this.#moveOn()), this.#changesAt - Date.now());
  }

  override close(): void {
    clearTimeout(this.#timer);
    super.close();
  }
}
