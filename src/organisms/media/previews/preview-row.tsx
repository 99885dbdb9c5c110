import { SnapCarousel } from '@/design/layout/snap-carousel';
import type { ItemDataCardCover } from '@/entities/cards';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { CardPreview } from '@/organisms/shared/cards/card-preview';
import { each } from '@/organisms/shared/each';

/** Pictures to open full screen. */
export const PreviewRow = ({ title, items }: { title?: string; items: ItemDataCardCover[] }) => (
  <SnapCarousel label={title}>
    {each(items, ({ cover }, index) => (
      <CardPreview
        width="var(--card-preview-horizontal-width)"
        label={`${S.label_open} ${index + 1}`}
        coverUrl={cover?.value}
        onTap={() => navigate('/FullScreenImagePage', cover?.value ?? '')}
      />
    ))}
  </SnapCarousel>
);
