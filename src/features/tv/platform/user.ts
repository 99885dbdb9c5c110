import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import { opt, optOr, text, wholeNumber } from '@/entities/codecs';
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

  begin(userProfile: UserProfile): void {
    this.emit({ userProfile, continueWatchingList: userProfile.ContinueList });
    void this.#readContinueWatching();
  }

  async fetchUserProfile(): Promise<void> {
    if (!this.state.userProfile) return;
    const isNewest = this.beginRequest('profile');
    const profile = await platform.get(RenewedProfile, {
      path: '/v1/RevadGoAccount/GetProfile',
      failing: 'Error fetching profile',
    });
    profile.orTee(reportAs('Error fetching profile'));
    if (profile.isOk() && isNewest()) this.emit({ userProfile: profile.value });
  }

  /** The delay leaves the platform time to note where a player has stopped. */
  updateContinueWatching(delayInMilliseconds = 0): void {
    clearTimeout(this.#delayed);
    this.#delayed = setTimeout(() => this.#readContinueWatching(), delayInMilliseconds);
  }

  async #readContinueWatching(): Promise<void> {
    if (!this.state.userProfile) return;
    const isNewest = this.beginRequest('progress');
    const answer = await platform.get(ContinueContents, {
      path: '/v1/RazuvPlaylist/GetContinueContents',
      query: { includeWatched: true },
      failing: 'Error fetching continue watching',
    });
    const list = answer.orTee(reportAs('Error fetching continue watching')).unwrapOr(undefined)?.ContinueList;
    if (!list || !isNewest()) return;
    this.emit({
      fullContinueWatchingList: list,
      continueWatchingList: list.filter((item) => !item.IsWatched),
    });
  }

  /** Nothing stays for the next customer, not even an answer that is still on its way. */
  forget(): void {
    clearTimeout(this.#delayed);
    this.dropRequest('profile');
    this.dropRequest('progress');
    this.emit({
      userProfile: undefined,
      continueWatchingList: undefined,
      fullContinueWatchingList: undefined,
    });
  }
}

export const userBloc = new UserBloc({});
