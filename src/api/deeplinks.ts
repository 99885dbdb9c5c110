import * as z from 'zod';
import { lenientEnum, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { post } from './post';

/** Where a short link leads. */
export const DeeplinkEntity = z.object({
  jsonData: opt(z.object({ destinationModel: opt(DestinationModel) })),
  title: opt(text),
  /** The access that the place asks for first. */
  tag: opt(lenientEnum(['BRIVON_MONEY', 'MYLINE', 'MARKETPLACE', 'guest', ''], '')),
});
export type DeeplinkEntity = z.output<typeof DeeplinkEntity>;

export const getDestinationFromDeepLink = (id: string) =>
  post(DeeplinkEntity, `/deeplinks/${encodeURIComponent(id)}`);
