import { openableLink } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { isIphone } from '@/platform/device';
import type { JsonMap } from './codecs';
import type { DestinationModel } from './destination';

/** What a page is opened with: most of what its destination says. */
export type ArgumentsDataScreen = Partial<ReturnType<typeof argumentsOf>> & {
  /** The number, or merchant code, that the operation goes to. */
  transfertMsisdn?: string;
  amountDefault?: string;
  hideAppBar?: boolean;
  /** Goes with every request of the payment that the page carries out. */
  always?: JsonMap;
  /** When the customer confirmed the payment that goes on at this page. */
  confirmedAt?: number;
  /** The page was named by a link from outside. */
  isFromLink?: boolean;
};

/** A browser can open few of the links that lead into other apps. */
function linkOf({ deepLink, url }: DestinationModel): string | undefined {
  const webLink = isBlank(url) ? undefined : url;
  if (!deepLink) return webLink;
  const { deepLinkAndroid, deepLinkIos } = deepLink;
  const appLink = isIphone() ? deepLinkIos : deepLinkAndroid;
  return [appLink, webLink, deepLinkAndroid].find((link) => openableLink(link ?? '')) ?? webLink ?? appLink;
}

/** The arguments of the page that a destination leads to. */
export const argumentsOf = (destination: DestinationModel) => ({
  screenName: destination.screenName,
  entityType: destination.entityType,
  itemId: destination.itemId,
  destinationType: destination.destinationType,
  routeName: destination.routeName,
  title: destination.title,
  recapRequest: destination.recapRequest,
  url: linkOf(destination),
  paymentStatus: destination.paymentStatus,
  body: destination.body,
  pathPaymentStatus: destination.pathPaymentStatus,
  requestPaymentStatus: destination.requestPaymentStatus,
  index: destination.index,
  thumbnail: destination.thumbnail,
  subIndex: destination.subIndex,
  specificToken: destination.specificToken,
  action: destination.action,
  subTitle: destination.subTitle,
  typeDestination: destination.typeDestination,
  typeScreen: destination.typeScreen,
});
