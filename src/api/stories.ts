import { settings } from '@/core/settings';
import { ItemStoryDto, itemStoryOf } from '@/entities/stories';
import { language } from '@/l10n/texts';
import { post, segment } from './post';

export const getStoryById = async (id: string) =>
  (await post(ItemStoryDto, `/story/stories/${segment(id)}`, undefined, { guests: true })).map((story) =>
    itemStoryOf(story, settings.baseUrlAsset, language()),
  );
