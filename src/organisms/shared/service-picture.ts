import { pictureOf } from '@/design/pictures/picture-of';
import type { Thumbnail } from '@/entities/thumbnail';

/** How a favourite service stands on its tile: a photograph fills it, an icon gets a disc unless it has its own. */
export function servicePicture(thumbnail: Thumbnail | undefined) {
  const isFullImage = thumbnail?.type === 'IMAGE';
  const bringsDisc = thumbnail?.value?.startsWith('atom_specialicon_');
  const shape: 'square' | 'circle' = isFullImage || bringsDisc ? 'square' : 'circle';
  return { ...pictureOf(thumbnail), shape, isFullImage };
}
