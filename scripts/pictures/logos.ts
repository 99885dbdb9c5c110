import { colour, role, type Theme } from './colours';
import { at, line, svg } from './parts';

/** One rounded line each, on a base line at 0 with small letters 20 high: the line and the room it takes. */
const letters: Record<string, [string, number]> = {
  a: ['M20-10a10 10 0 1 0-20 0 10 10 0 1 0 20 0M20-20V0', 20],
  b: ['M0-33V0M0-10a10 10 0 1 0 20 0 10 10 0 1 0-20 0', 20],
  e: ['M0-10h20a10 10 0 1 0-4 8', 20],
  i: ['M0-20V0M0-30v.1', 0],
  k: ['M0-33V0M14-20L0-8M5-12L15 0', 15],
  m: ['M0-20V0M0-12a8 8 0 0 1 16 0V0M16-12a8 8 0 0 1 16 0V0', 32],
  n: ['M0-20V0M0-11a9 9 0 0 1 18 0V0', 18],
  o: ['M0-10a10 10 0 1 0 20 0 10 10 0 1 0-20 0', 20],
  p: ['M0-20V10M0-10a10 10 0 1 0 20 0 10 10 0 1 0-20 0', 20],
  r: ['M0-20V0M0-10a10 10 0 0 1 10-10', 10],
  t: ['M5-29V-9a9 9 0 0 0 9 9M0-20h13', 14],
  v: ['M0-20L8.500 0 17-20', 17],
  y: ['M0-20L9-1M18-20L8 4a6 6 0 0 1-6 4', 18],
};

/** The name in the app's own letters, from the left end of its base line. */
export function wordmark(name: string, color: string): string {
  let x = 0;
  const drawn = [...name].map((letter) => {
    const [path, width] = letters[letter] ?? ['', 4];
    const start = x;
    x += width + 9;
    return path && at(start, 0, line(path, color, 5.5));
  });
  return drawn.join('');
}

/** The app's mark, on a grid of 48. */
const tavikMark = `${line('M8 11h32M24 11v12c0 9 5 14 13 14', colour.orange, 8)}<circle cx="12" cy="32" r="5" fill="${colour.amber}"/>`;

/** The mark of the money service, on a grid of 256. */
export const moneyMark = `<path fill="${colour.orange}" d="M60 44h118a36 36 0 0 1 36 36v17.300a40 40 0 1 0 0 77.400v1.300a36 36 0 0 1-36 36H60a36 36 0 0 1-36-36V80a36 36 0 0 1 36-36z"/><circle cx="204" cy="136" r="27" fill="${colour.amber}"/>`;

/** The money service's mark beside its name, 364 × 47. */
const moneyLogo = (color: string) =>
  `${at(-4, -4, moneyMark, 0.2)}${at(60, 33, wordmark('brivon money', color))}`;

export const logos = {
  'atom_tavik.svg': () => svg(40, 40, tavikMark, '0 0 48 48'),
  'atom_brivonlogo_small.svg': () => svg(140, 40, at(5, 35, wordmark('brivon', colour.orange))),
  'Brivon_Money-Logo1.svg': (theme: Theme) =>
    svg(186, 24, moneyLogo(role('on-surface', theme)), '0 0 364 47'),
  /** For dark cards. */
  'atom_bmlogo_large.svg': () => svg(232, 30, moneyLogo(colour.white), '0 0 364 47'),
};

export const moneyMarkAlone = svg(52, 52, moneyMark, '16 0 224 256');

/** On the phone's home screen: with round corners, or filling the square that the phone cuts to its own shape. */
export const appIcon = (radius: number) =>
  svg(512, 512, `<rect width="512" height="512" rx="${radius}" fill="#242424"/>${at(88, 88, tavikMark, 7)}`);
