import * as z from 'zod';
import { opt } from '@/entities/codecs';
import { organismHead } from '@/entities/section';
import { OrgPreviewCardCarouselEntity } from '../preview-horizantal/record';

/** Carousels of preview pictures, one under the other. */
export const OrgPreviewCardEntity = z.object({
  ...organismHead,
  items: opt(z.array(OrgPreviewCardCarouselEntity)),
});
export type OrgPreviewCardEntity = z.output<typeof OrgPreviewCardEntity>;
