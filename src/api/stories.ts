import { settings } from '@/core/settings';
import { sparing } from '@/entities/codecs';
import { ItemStoryDto, itemStoryOf } from '@/entities/stories';
import { post, segment } from './post';

export const getStoryById = async (id: string) =>
  (await post(sparing(ItemStoryDto), `/story/stories/${segment(id)}`, undefined, { guests: true })).map(
    (story) => itemStoryOf(story, settings.baseUrlAsset),
  );
