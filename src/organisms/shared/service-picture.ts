import { pictureOf } from '@/design/pictures/picture-of';
import type { Thumbnail } from '@/entities/thumbnail';

/** How a favourite service stands on its tile: a photograph fills it, an icon gets a disc. */
export function servicePicture(thumbnail: Thumbnail | undefined) {
  const type = thumbnail?.type || thumbnail?.mediaType;
  const isFullImage = type === 'IMAGE';
  const shape: 'square' | 'circle' = isFullImage ? 'square' : 'circle';
  return { ...pictureOf(thumbnail && { ...thumbnail, type }), shape, isFullImage };
}
