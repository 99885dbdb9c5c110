import type { ReactNode } from 'react';
import { settings } from '@/core/settings';
import { TwoColumns } from '@/organisms/shared/two-columns';

export const titleMaxLines = () => settings.consumptionCardTitleLinesNumber;

/** Two allowances to a row, as high as their titles need. */
export const ConsumptionGrid = ({ children }: { children: ReactNode }) => (
  <TwoColumns
    itemHeight={titleMaxLines() === 1 ? 'var(--org-my-consumption-height)' : 'calc(150 * var(--h))'}
  >
    {children}
  </TwoColumns>
);
