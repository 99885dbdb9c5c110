import * as z from 'zod/mini';
import { ActionOrganism } from '@/entities/actions';
import { opt } from '@/entities/codecs';
import { ItemMyConsumption } from '@/entities/list-items';
import { organismHead, SeeAll } from '@/entities/section';

export const OrgMyConsumption = z.object({
  ...organismHead,
  seeAll: opt(SeeAll),
  items: opt(z.array(ItemMyConsumption)),
  /** Reads the consumption afresh. */
  action: opt(ActionOrganism),
});
