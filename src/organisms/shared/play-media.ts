import { plainText } from '@/core/text';
import type { Thumbnail } from '@/entities/thumbnail';
import { navigate } from '@/navigation/navigate';

/** Plays a film or a recording full screen; a recording before a picture. */
export const playMedia = (media: Thumbnail | undefined, backgroundThumbnail?: Thumbnail): void =>
  navigate('/FullScreenMediaPage', {
    itemId: plainText(media?.value),
    body: { autoPlay: true, ...(backgroundThumbnail && { backgroundThumbnail }) },
  });
