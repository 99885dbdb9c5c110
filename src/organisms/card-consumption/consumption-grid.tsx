import type { ReactNode } from 'react';
import { settings } from '@/core/settings';
import { Grid } from '@/design/grid';

export const titleMaxLines = () => settings.consumptionCardTitleLinesNumber;

/** Two allowances to a row, as high as their titles need. */
export const ConsumptionGrid = ({ children }: { children: ReactNode }) => (
  <Grid
    columns={2}
    itemHeight={titleMaxLines() === 1 ? 'var(--org-my-consumption-height)' : 'calc(150 * var(--h))'}
    rowGap="calc(16 * var(--h))"
    columnGap="calc(16 * var(--w))"
  >
    {children}
  </Grid>
);
