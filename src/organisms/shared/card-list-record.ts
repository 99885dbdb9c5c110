import * as z from 'zod/mini';
import { Action } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { integerText, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { RequestOrgEntity } from '@/entities/request-org';
import { emptyState, organismHead, SeeAll } from '@/entities/section';

/** A titled list of cards: what most carousels, grids and lists of the app are made of. */
export const OrgCardCover = z.object({
  ...organismHead,
  ...emptyState,
  seeAll: opt(SeeAll),
  /** The most entries there may be. */
  max: integerText,
  subTitle: opt(text),
  action: opt(Action),
  items: opt(z.array(ItemDataCardCover)),
  destinationModel: opt(DestinationModel),
  contentTitle: opt(text),
  /** Where the voice announcements come from. */
  request: opt(RequestOrgEntity),
});
export type OrgCardCover = z.output<typeof OrgCardCover>;
