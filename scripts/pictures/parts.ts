import { colour } from './colours';
import { drawing } from './icon-set';
import { type Name, person } from './people';

export const svg = (width: number, height: number, content: string, viewBox = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${content}</svg>`;

/** What the illustrations are made of. Each part stands around its own middle; `at` puts it in its place. */

export const at = (x: number, y: number, content: string, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;

export const glyph = (name: string, color: string, size: number) =>
  at(-size / 2, -size / 2, drawing(name, color), size / 256);

export const line = (d: string, color: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A soft ground that suits light and dark pages. */
export const glow = (color: string, radius = 88) => `<circle r="${radius}" fill="${color}" opacity=".16"/>`;

/** The shadow a thing throws on the floor. */
export const shadow = (width: number) =>
  `<ellipse rx="${width / 2}" ry="5" fill="${colour.orange}" opacity=".2"/>`;

export const disc = (color: string, sign: string, radius = 24) =>
  `<circle r="${radius}" fill="${color}"/>${glyph(sign, colour.white, radius * 1.25)}`;

export const coin = (radius = 14) =>
  `<circle r="${radius}" fill="${colour.amber}"/><circle r="${radius * 0.62}" fill="none" stroke="#d98a00" stroke-width="${radius / 6}"/>`;

const moods = {
  happy: `<path d="M-9 6h18a9 8 0 0 1-18 0z" fill="${colour.soil}"/>`,
  oops: line('M-8 11q4-5 8 0t8 0', colour.soil, 3.5),
  shy: line('M-6 9q6 4 12 0', colour.soil, 3.5),
  asleep: `<ellipse cy="10" rx="4" ry="3.500" fill="${colour.soil}"/>`,
};

export function face(mood: keyof typeof moods) {
  const eyes =
    mood === 'asleep'
      ? line('M-20-3q5 5 10 0M10-3q5 5 10 0', colour.soil, 3.5)
      : `<g fill="${colour.soil}"><circle cx="-15" cy="-4" r="4"/><circle cx="15" cy="-4" r="4"/></g>`;
  return `${eyes}<g fill="#ff9a85" opacity=".8"><circle cx="-22" cy="6" r="4.500"/><circle cx="22" cy="6" r="4.500"/></g>${moods[mood]}`;
}

export const phone = (screen: string) =>
  `<rect x="-43" y="-76" width="86" height="152" rx="15" fill="${colour.bark}"/><rect x="-36" y="-69" width="72" height="138" rx="9" fill="${colour.cream}"/><rect x="-10" y="-64" width="20" height="5" rx="2.500" fill="${colour.bark}"/>${screen}`;

/** Small things that float around. */
export const confetti = `
  <circle cx="-92" cy="-38" r="5" fill="${colour.blue}"/><circle cx="88" cy="-56" r="6" fill="${colour.pink}"/>
  <circle cx="-70" cy="62" r="4" fill="${colour.amber}"/>
  ${line('M-78-72l8 8M100 8l-9 4M-100 18l9-3', colour.green, 5)}${line('M70-84l-3 10M-52-88l2 8M62 88l6 6', colour.purple, 5)}`;

export const sparkle = (color: string, size = 10) =>
  `<path fill="${color}" d="M0-${size}q${size * 0.18} ${size * 0.82} ${size} ${size}q-${size * 0.82} ${size * 0.18}-${size} ${size}q-${size * 0.18}-${size * 0.82}-${size}-${size}q${size * 0.82}-${size * 0.18} ${size}-${size}z"/>`;

/** Somebody in a round frame. */
export const portrait = (who: Name, ground: string, radius = 44) =>
  `<clipPath id="${who}"><circle r="${radius}"/></clipPath><circle r="${radius}" fill="${ground}"/><g clip-path="url(#${who})">${at(-radius, -radius, person(who), radius / 80)}</g>`;

/** The corners of a scanner around something. */
export const scanner = (size: number, color: string) => {
  const edge = size / 2;
  const arm = size / 5;
  return line(
    [-1, 1]
      .flatMap((x) =>
        [-1, 1].map(
          (y) =>
            `M${x * edge} ${y * (edge - arm)}V${y * (edge - 10)}Q${x * edge} ${y * edge} ${x * (edge - 10)} ${y * edge}H${x * (edge - arm)}`,
        ),
      )
      .join(''),
    color,
    7,
  );
};

export const shop = `
  <rect x="-62" y="-28" width="124" height="80" rx="4" fill="${colour.cream}"/>
  <rect x="-48" y="-4" width="46" height="34" rx="4" fill="${colour.blue}"/><path fill="#fff" opacity=".4" d="M-36-4h12l-20 34h-4v-14z"/>
  <path fill="${colour.bark}" d="M12 52V2a6 6 0 0 1 6-6h24a6 6 0 0 1 6 6v50z"/><circle cx="41" cy="26" r="3" fill="${colour.amber}"/>
  <path fill="${colour.orange}" d="M-60-64H60L74-28H-74z"/><path fill="#ffe2c9" d="M-35-64h23l-3 36h-30zM12-64h23l10 36H15z"/>
  ${[-59, -29.5, 0, 29.5, 59].map((x, index) => `<path fill="${index % 2 ? '#ffe2c9' : '#e06400'}" d="M${x - 15}-28h30v4a15 13 0 0 1-30 0z"/>`).join('')}`;
