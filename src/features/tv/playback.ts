import { Cubit } from '@/core/cubit';
import { navigateByName } from '@/navigation/navigate';
import { type Asset, getContinueProgressInSeconds } from './catalogue/asset';
import { userBloc } from './platform/user';

/** What the platform is asked to play: of a programme, its channel. */
function playingAssetOf(asset: Asset) {
  const { id, type, start, stop, channel } = asset;
  const { codename, title } = type === 'EPG' ? { codename: channel.codename, title: channel.name } : asset;
  return { id, type, start, stop, codename, title };
}

type PlaybackState = {
  /** What plays; nothing while the page shows its cover. */
  asset?: Asset;
  playingAsset?: ReturnType<typeof playingAssetOf>;
  /** Where the customer had stopped. */
  startSeconds?: number;
};

/** What one film, series or channel page plays. Every play goes through it, and the player is handed it. */
export class Playback extends Cubit<PlaybackState> {
  constructor() {
    super({});
  }

  play(asset: Asset): void {
    const startSeconds = getContinueProgressInSeconds(asset, userBloc.state.continueWatchingList);
    this.emit({ asset, playingAsset: playingAssetOf(asset), startSeconds });
    navigateByName('/TvPlayerPagePath', this);
  }

  /** The channel has moved on to another programme: the stream stays the same. */
  changeProgram(asset: Asset): void {
    if (this.state.asset) this.emit({ asset, playingAsset: playingAssetOf(asset) });
  }

  /** The player has closed, or must. */
  stop = (): void => {
    if (this.state.asset?.type === 'VOD') userBloc.updateContinueWatching(2500);
    this.emit({ asset: undefined, playingAsset: undefined, startSeconds: undefined });
  };
}
