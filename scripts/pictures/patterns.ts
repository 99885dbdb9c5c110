import { colour } from './colours';
import { svg } from './parts';

const CELL = 24;

/** Woven motifs, each in one cell. */
const motifs = [
  'M0 0h24a24 24 0 0 1-24 24z',
  'M0 24L12 0l12 24z',
  'M12 0l12 12-12 12L0 12z',
  'M0 0h24v8H0zM0 16h24v8H0z',
  'M24 24H0A24 24 0 0 1 24 0z',
  'M0 0l12 12L24 0v24L12 12 0 24z',
  'M12 3a9 9 0 1 0 .1 0z',
];

const threads = [colour.orange, colour.amber, colour.purple, colour.orange, colour.amber, colour.purple];

/** A cloth of motifs that is dense in one corner and thins out from there. */
export function weave(
  columns: number,
  rows: number,
  from: 'top-right' | 'bottom-right',
  strength: number,
): string {
  const cells: string[] = [];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const across = columns - 1 - column;
      const down = from === 'bottom-right' ? rows - 1 - row : row;
      const near = 1 - Math.hypot(across / columns, down / rows);
      const pick = (column * 5 + row * 3 + ((column * row) % 4)) % 42;
      if (near < 0.12 || pick % 9 === 0) continue;
      cells.push(
        `<path transform="translate(${column * CELL} ${row * CELL})" fill="${threads[pick % threads.length]}" opacity="${(near * strength).toFixed(2)}" d="${motifs[pick % motifs.length]}"/>`,
      );
    }
  }
  return cells.join('');
}

const corner = (columns: number, rows: number, from: 'top-right' | 'bottom-right', strength = 0.45) =>
  svg(columns * CELL, rows * CELL, weave(columns, rows, from, strength));

export const patterns = {
  'Pattern.svg': corner(7, 5, 'top-right'),
  'atom_brivonmoney_l_pattern.svg': corner(7, 4, 'bottom-right'),
  'atom_brivonmoney_s_pattern.svg': corner(5, 3, 'bottom-right'),
  'atom_brivonmoney_xs_pattern.svg': corner(3, 3, 'bottom-right', 1),
};
