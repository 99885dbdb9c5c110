import * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { jsonMap, opt, text } from './codecs';
import {
  ActionScreen,
  type DestinationModel,
  RecapRequest,
  TypeDestination,
  TypeScreen,
} from './destination';
import { Thumbnail } from './thumbnail';

/** What a page is opened with. */
export const ArgumentsDataScreen = z.object({
  screenName: opt(text),
  entityType: opt(text),
  itemId: opt(text),
  destinationType: opt(text),
  routeName: opt(text),
  title: opt(text),
  recapRequest: opt(RecapRequest),
  url: opt(text),
  /** The number, or merchant code, that the operation goes to. */
  transfertMsisdn: opt(text),
  amountDefault: opt(text),
  paymentStatus: opt(text),
  body: opt(jsonMap),
  pathPaymentStatus: opt(text),
  requestPaymentStatus: opt(jsonMap),
  index: opt(z.int()),
  thumbnail: opt(Thumbnail),
  subIndex: opt(z.int()),
  specificToken: opt(text),
  action: opt(ActionScreen),
  subTitle: opt(text),
  typeDestination: opt(TypeDestination),
  typeScreen: opt(TypeScreen),
});
export type ArgumentsDataScreen = z.output<typeof ArgumentsDataScreen> & {
  /** For the page alone: never sent. */
  hideAppBar?: boolean;
};

const linkOf = ({ deepLink, url }: DestinationModel) =>
  isBlank(deepLink?.deepLinkAndroid) ? url : deepLink?.deepLinkAndroid;

/** The arguments of the page that a destination leads to. */
export const argumentsOf = (destination: DestinationModel): ArgumentsDataScreen => ({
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
