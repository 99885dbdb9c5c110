import * as z from 'zod/mini';
import { opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { organismHead } from '@/entities/section';
import { ItemStory } from '@/entities/stories';

export const OrgListStoryEntity = z.object({
  ...organismHead,
  /** The page that shows the stories full screen. */
  destinationModel: opt(DestinationModel),
  items: opt(z.array(ItemStory)),
});
