import { openLink, openStore } from '@/core/open-link';
import { parseUrl } from '@/core/parse-url';
import { messenger } from '@/design/feedback/messenger';
import { openPage } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { Signal } from '@/navigation/signals';
import type { Asset } from './catalogue/asset';
import { getPropertiesForContentItemViewed, trackTv } from './platform/events';
import { userBloc } from './platform/user';
import { tvTexts } from './texts';

/** Where a tap on an asset leads, in a row, a grid or a banner. */
export function openAsset(asset: Asset, sourceListCodename?: string): void {
  if (asset.type === 'LIVE' || asset.type === 'EPG')
    navigate('/TvChannelPagePath', { channel: asset.channel, asset });
  else if (asset.type === 'SERIES') navigate('/TvSeriesPagePath', { asset });
  else navigate('/TvVodPagePath', { asset, sourceListCodename });
}

const isWebPage = (url: string) => /^https?:$/.test(parseUrl(url)?.protocol ?? '');

/** The platform's links are web pages, and nothing else. */
export function openUrlInBrowser(url: string): void {
  if (isWebPage(url)) openLink(url);
}

/** Where the platform sends whoever must update. Without a page that a browser can open, the app renews itself. */
export function openShop(url: string): void {
  const appId = /^market:.*[?&]id=([\w.]+)/.exec(url)?.[1];
  if (appId) openStore(appId);
  else if (isWebPage(url)) openLink(url);
  else location.reload();
}

export type Purchase = {
  productIds: string[];
  asset?: Asset;
  sourceListCodename?: string;
  /** Opens the page that asks once more: the payment closes it. */
  reopen: () => void;
};

let lastPurchase: Purchase | undefined;

/** Opens the marketplace's page of the first product that unlocks the content. */
export function requestPurchase(purchase: Purchase): void {
  const { asset, sourceListCodename, productIds } = purchase;
  if (asset)
    trackTv('Subscribe Button Clicked', getPropertiesForContentItemViewed(asset, sourceListCodename));
  const itemId = productIds[0]?.trim();
  if (!itemId) {
    messenger.showErrorSnackbar(tvTexts().notAvailable);
    return;
  }
  lastPurchase = purchase;
  openPage({
    entityType: 'SERVICE',
    itemId,
    destinationType: 'SCREEN',
    routeName: '/DetailServicePage',
    body: { itemId, entityType: 'SERVICE', previousScreen: Signal.tv, reference: itemId },
  });
  void userBloc.fetchUserProfile();
}

export const returnFromPurchase = () => lastPurchase?.reopen();

export function forgetPurchase(): void {
  lastPurchase = undefined;
}
