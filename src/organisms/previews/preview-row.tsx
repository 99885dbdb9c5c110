import { ScrollSnapCarousel } from '@/design/snap-carousel';
import type { ItemDataCardCover } from '@/entities/cards';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { CardPreview } from '../cards/card-preview';

/** Pictures to open full screen. */
export const PreviewRow = ({ title, items }: { title?: string; items: ItemDataCardCover[] }) => (
  <ScrollSnapCarousel label={title}>
    {items.map(({ cover }, index) => (
      <CardPreview
        // biome-ignore lint/suspicious/noArrayIndexKey: a picture is its place
        key={index}
        width="var(--card-preview-horizontal-width)"
        label={`${S.label_open} ${index + 1}`}
        coverUrl={cover?.value}
        mediaType={cover?.type}
        onTap={() => navigate('/FullScreenImagePage', cover?.value ?? '')}
      />
    ))}
  </ScrollSnapCarousel>
);
