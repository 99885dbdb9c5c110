import * as z from 'zod/mini';
import { CardItemEntity } from '@/entities/cards';
import { opt, text } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { RichTextEntity, TextEntity } from '@/entities/text-entity';
import { Thumbnail } from '@/entities/thumbnail';

export const OrgUsageDetailsEntity = z.object({
  organismName: opt(text),
  thumbnail: opt(Thumbnail),
  title: opt(TextEntity),
  richText: opt(RichTextEntity),
  items: opt(z.array(CardItemEntity)),
  request: opt(RequestOrgEntity),
});
