import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import type { Outcome } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { opt, optOr, text, wholeNumber } from '@/entities/codecs';
import type { Asset } from '../catalogue/asset';
import { platform } from './client';
import { reportAs } from './events';

export const ProgressItem = z.object({
  /** The id of the title's tile. */
  DenormalizedId: opt(text),
  ProgressSeconds: opt(wholeNumber),
  ProgressPercent: opt(z.number()),
  IsWatched: opt(z.boolean()),
});
export type ProgressItem = z.output<typeof ProgressItem>;

const Products = z.array(z.object({ ProductCodename: optOr(text, '') }));

export const UserProfile = z.object({
  Products: optOr(Products, []),
  ContinueList: optOr(z.array(ProgressItem), []),
});
export type UserProfile = z.output<typeof UserProfile>;

/** An answer that doesn't name them would lock what the customer has bought. */
const RenewedProfile = z.extend(UserProfile, { Products });

/** Leaves the platform time to note where a player has stopped. */
const STOP_DELAY = 2_500;
/** How long it may still name an older place all the same. */
const STOP_LAG = 30_000;
/** So far (seconds) it stays behind for good where a player's last word got lost. */
const UNTOLD = 120;
const LONGEST_PAUSE = 60_000;

const after = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Where the platform says that a film or an episode goes on; nothing for one that it doesn't name, or that is over. */
function placeIn(list: ProgressItem[], { id, durationSeconds = 0 }: Asset): number | undefined {
  const item = list.find(({ DenormalizedId }) => DenormalizedId === id);
  if (!item || item.IsWatched) return undefined;
  return item.ProgressSeconds ?? ((item.ProgressPercent ?? 0) / 100) * durationSeconds;
}

type Stop = { asset: Asset; position: number; isOver: boolean };

/** The platform's place is the phone's own, or an earlier one of the same viewing. */
function isOfSameViewing({ asset, position }: Stop, list: ProgressItem[]): boolean {
  const told = placeIn(list, asset);
  return told !== undefined && told <= position && position <= told + UNTOLD;
}

const ContinueContents = z.object({ ContinueList: opt(z.array(ProgressItem)) });

type UserState = {
  userProfile?: UserProfile;
  /** What the customer has begun and not finished. */
  continueWatchingList?: ProgressItem[];
  /** The same with what they have finished. */
  fullContinueWatchingList?: ProgressItem[];
};

/** What the customer holds and has watched. A failed read leaves it as it was. */
class UserBloc extends Cubit<UserState> {
  #delayed?: ReturnType<typeof setTimeout>;
  /** What the customer held when they went to buy something. */
  #heldBefore?: Set<string>;
  /** Where players have stopped, each until the platform names another viewing's place later than that. */
  readonly #stopped = new Map<string | undefined, Stop & { until: number }>();

  begin(userProfile: UserProfile): void {
    this.emit({ userProfile, continueWatchingList: userProfile.ContinueList });
    void this.#readContinueWatching();
  }

  /** Reads it again where that fails, and where it doesn't hold yet what the customer may have bought. */
  async fetchUserProfile(): Promise<void> {
    if (!this.state.userProfile) return;
    const isNewest = this.beginRequest('profile');
    const heldBefore = this.#heldBefore;
    for (const pause of [0, 2, 4, 8, 16, 30, 60, 60, 60, 60]) {
      if (pause) await after(1000 * pause);
      if (!isNewest()) return;
      const profile = await quietly(() =>
        platform.get(RenewedProfile, {
          path: '/v1/RevadGoAccount/GetProfile',
          failing: 'Error fetching profile',
        }),
      );
      profile.orTee(reportAs('Error fetching profile'));
      if (!isNewest()) return;
      if (profile.isErr()) continue;
      this.emit({ userProfile: profile.value });
      if (!heldBefore) return;
      if (profile.value.Products.some(({ ProductCodename }) => !heldBefore.has(ProductCodename))) {
        this.#heldBefore = undefined;
        return;
      }
    }
  }

  /** From now on, the profile is read until it holds something new. */
  expectPurchase(): void {
    this.#heldBefore = new Set(this.state.userProfile?.Products.map((product) => product.ProductCodename));
  }

  async #readContinueWatching(): Promise<Outcome<ProgressItem[]>> {
    const isNewest = this.beginRequest('progress');
    const answer = await quietly(() =>
      platform.get(ContinueContents, {
        path: '/v1/RazuvPlaylist/GetContinueContents',
        query: { includeWatched: true },
        failing: 'Error fetching continue watching',
      }),
    );
    answer.orTee(reportAs('Error fetching continue watching'));
    return answer.map(({ ContinueList: list }) => {
      if (!list) return this.#knownProgress();
      for (const [id, stop] of this.#stopped) {
        if (stop.until <= Date.now() && !isOfSameViewing(stop, list)) this.#stopped.delete(id);
      }
      if (isNewest()) {
        this.emit({
          fullContinueWatchingList: list,
          continueWatchingList: list.filter((item) => !item.IsWatched),
        });
      }
      return list;
    });
  }

  #knownProgress = () => this.state.fullContinueWatchingList ?? this.state.continueWatchingList ?? [];

  /** A player has stopped there. The platform's own list learns of it only later, and corrects what isn't certain. */
  noteStop(stop: Stop, isCertain: boolean): void {
    this.#stopped.set(stop.asset.id, { ...stop, until: Date.now() + (isCertain ? STOP_LAG : 0) });
    clearTimeout(this.#delayed);
    this.#delayed = setTimeout(() => this.#readContinueWatching(), STOP_DELAY);
  }

  /** Where the customer has left a film or an episode, as far as the app knows by now. */
  knownPlace(asset: Asset, list = this.#knownProgress()): number | undefined {
    if (asset.type !== 'VOD') return undefined;
    const stop = this.#stopped.get(asset.id);
    if (stop) return stop.isOver ? 0 : stop.position;
    return placeIn(list, asset) ?? 0;
  }

  /** The same for certain, on whatever device it was: the platform is asked until it tells, or nobody waits any more. */
  async confirmPlace(asset: Asset, isAwaited: () => boolean): Promise<number | undefined> {
    const { until = 0 } = this.#stopped.get(asset.id) ?? {};
    if (asset.type !== 'VOD' || Date.now() < until) return this.knownPlace(asset);
    for (let pause = 500; isAwaited(); pause = Math.min(2 * pause, LONGEST_PAUSE)) {
      const answer = await this.#readContinueWatching();
      if (answer.isOk()) return this.knownPlace(asset, answer.value);
      await after(pause);
    }
    return undefined;
  }

  /** Nothing stays for the next customer, not even an answer that is still on its way. */
  forget(): void {
    clearTimeout(this.#delayed);
    this.dropRequest('profile');
    this.dropRequest('progress');
    this.#heldBefore = undefined;
    this.#stopped.clear();
    this.emit({
      userProfile: undefined,
      continueWatchingList: undefined,
      fullContinueWatchingList: undefined,
    });
  }
}

export const userBloc = new UserBloc({});
