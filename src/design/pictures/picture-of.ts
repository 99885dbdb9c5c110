import type { Thumbnail } from '@/entities/thumbnail';
import { isDark } from '../foundation/theme';

/**
 * What a server's thumbnail shows, as rows and cards take it: the address of a picture, or the name of one of the
 * app's own. A picture without a variant for the dark theme is the same in both.
 */
export function pictureOf(thumbnail: Thumbnail | undefined): { imageUrl?: string; icon?: string } {
  if (!thumbnail) return {};
  const picture = (isDark() && thumbnail.darkValue) || thumbnail.value;
  return thumbnail.type === 'LOCAL' ? { icon: picture } : { imageUrl: picture };
}
