import type { ReactNode } from 'react';
import { Grid } from '@/design/layout/grid';

type Props = {
  /** The least that a card takes, as a CSS length. */
  itemHeight: string;
  children: ReactNode;
};

/** Cards of one height, two to a row. */
export const TwoColumns = (props: Props) => (
  <Grid columns={2} rowGap="calc(16 * var(--h))" columnGap="calc(16 * var(--w))" {...props} />
);
