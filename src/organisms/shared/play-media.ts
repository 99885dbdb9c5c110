import { plainText } from '@/core/text';
import type { Thumbnail } from '@/entities/thumbnail';
import { navigateByName } from '@/navigation/navigate';

/** Plays a film or a recording full screen; a recording before a picture. */
export const playMedia = (media: Thumbnail | undefined, backgroundThumbnail?: Thumbnail) =>
  navigateByName('/FullScreenMediaPage', {
    itemId: plainText(media?.value),
    body: { autoPlay: true, ...(backgroundThumbnail && { backgroundThumbnail }) },
  });
