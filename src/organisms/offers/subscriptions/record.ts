import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { ItemSubscription } from '@/entities/list-items';

export const OrgSubscriptionsEntity = z.object({
  sectionTitle: opt(text),
  items: opt(z.array(ItemSubscription)),
});
