import { renewApp } from '@/app-state/renew-app';
import { openLink, openStore } from '@/core/open-link';
import { parseUrl } from '@/core/parse-url';
import { messenger } from '@/design/feedback/messenger';
import { openPage } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { Signal } from '@/navigation/signals';
import { isIphone } from '@/platform/device';
import { type Asset, channelOf } from './catalogue/asset';
import { getPropertiesForContentItemViewed, trackTv } from './platform/events';
import { userBloc } from './platform/user';
import { tvTexts } from './texts';

/** Where a tap on an asset leads, in a row, a grid or a banner. */
export function openAsset(asset: Asset, sourceListCodename?: string): void {
  if (asset.type === 'LIVE') navigate('/TvChannelPagePath', { channel: channelOf(asset), asset });
  else if (asset.type === 'EPG') navigate('/TvChannelPagePath', { channel: asset.channel, asset });
  else if (asset.type === 'SERIES') navigate('/TvSeriesPagePath', { asset });
  else navigate('/TvVodPagePath', { asset, sourceListCodename });
}

const isWebPage = (url: string) => /^https?:$/.test(parseUrl(url)?.protocol ?? '');

/** The platform's links are web pages, and nothing else. */
export function openUrlInBrowser(url: string): void {
  if (isWebPage(url)) openLink(url);
}

/** Where the platform sends whoever must update. Without a page that helps on this phone, the app renews itself. */
export function openShop(url: string): void {
  const appId = /^market:.*[?&]id=([\w.]+)/.exec(url)?.[1];
  const isGooglePlay = appId || parseUrl(url)?.host === 'play.google.com';
  if (isGooglePlay && isIphone()) void renewApp();
  else if (appId) openStore(appId);
  else if (isWebPage(url)) openLink(url);
  else void renewApp();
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
  const [itemId] = productIds;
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
  userBloc.expectPurchase();
}

export const returnFromPurchase = () => lastPurchase?.reopen();

export function forgetPurchase(): void {
  lastPurchase = undefined;
}
