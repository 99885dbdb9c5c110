import { Grid } from '../layout/grid';
import type { Samples } from './samples';

const cell = (name: string) => (
  <button key={name} type="button" className="gallery-cell">
    {name}
  </button>
);

export const samples: Samples = {
  'Grid of equal items': () => (
    <Grid columns={4} itemHeight="calc(64 * var(--h))" rowGap="4px" columnGap="12px">
      {['Transfert', 'Recharge', 'Factures', 'Retrait', 'Marchand'].map(cell)}
    </Grid>
  ),
  'Grid around a banner': () => (
    <Grid
      columns={4}
      itemHeight="calc(64 * var(--h))"
      rowGap="4px"
      columnGap="12px"
      banner={<div className="gallery-cell">Offre du mois</div>}
    >
      {['Transfert', 'Recharge', 'Factures', 'Retrait', 'Marchand'].map(cell)}
    </Grid>
  ),
};
