import * as z from 'zod/mini';
import { type JsonMap, lenientEnum, opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { post, segment } from './post';

/** Where a short link leads. */
export const DeeplinkEntity = z.object({
  jsonData: vital(z.object({ destinationModel: vital(DestinationModel) })),
  title: opt(text),
  /** The access that the place asks for first. */
  tag: opt(lenientEnum(['BRIVON_MONEY', 'MYLINE', 'MARKETPLACE', 'guest', ''], '')),
});

export const getDestinationFromDeepLink = (id: string) => post(DeeplinkEntity, `/deeplinks/${segment(id)}`);

/** Where the server sends the customer for a partner's mini-service: to the service, or to a page of the app. */
export const InternalRedirectionEntity = z.object({
  redirectionType: opt(lenientEnum(['DEVOZE', 'NATIVE'], 'NATIVE')),
  destinationModel: vital(DestinationModel),
});

export const getInternalRedirection = (params: JsonMap) =>
  post(InternalRedirectionEntity, '/wallet-qrcode-internal-redirection', params);
