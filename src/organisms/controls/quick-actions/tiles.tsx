import type { ReactNode } from 'react';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { useDark } from '@/design/foundation/theme';
import { Grid } from '@/design/layout/grid';
import { pictureOf } from '@/design/pictures/picture-of';
import type { ItemDataCardCover } from '@/entities/cards';
import { each } from '@/organisms/shared/each';

type Props = {
  items: ItemDataCardCover[];
  shape?: 'circle' | 'square';
  onTap: (item: ItemDataCardCover) => void;
  banner?: ReactNode;
};

/** Four to a row. */
export function Tiles({ items, shape, onTap, banner }: Props) {
  useDark();
  return (
    <Grid
      columns={4}
      itemHeight="0px"
      rowGap="calc(16 * var(--h))"
      columnGap="calc(16 * var(--w))"
      banner={banner}
    >
      {each(items, (item) => (
        <QuickActionCard
          title={item.label}
          {...pictureOf(item.thumbnail)}
          shape={shape}
          onTap={() => onTap(item)}
        />
      ))}
    </Grid>
  );
}
