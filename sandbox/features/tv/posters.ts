/*
 * Draws the TV's artwork as SVG from nothing but the picture's path. The functions poster and logo
 * write such paths into tiles, and drawPicture takes them apart again and hands them to scene or
 * monogram. No picture is stored: the same path gives the same drawing, because the random numbers
 * in a scene follow from its seed.
 */
import { escaped } from '../../kit/formats';
import { BRANDS, CHANNELS, type Genre } from './titles';

/**
 * Degrees on the colour wheel. The Record type makes a new genre fail to compile until it has a
 * hue here.
 */
const HUES: Record<Genre, number> = {
  drama: 330,
  comedy: 40,
  action: 8,
  adventure: 170,
  crime: 235,
  documentary: 120,
  kids: 195,
  news: 215,
  sport: 140,
};

const SIZES = { cover: [640, 400], tall: [400, 600], wide: [800, 296] } as const;

/** The seed makes one picture of a genre differ from the next. A `title` is written into it. */
export const poster = (shape: keyof typeof SIZES, genre: Genre, seed: number, title = '') =>
  `/tv/pictures/${shape}/${genre}/${seed}/${encodeURIComponent(title)}`;

export const logo = (name: string) => `/tv/pictures/logo/${encodeURIComponent(name)}`;

const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** A sky with its sun, hills, and before them a town, water or trees. */
function scene(width: number, height: number, genre: Genre, seed: number, title: string): string {
  // A small generator of repeatable numbers from 0 up to 1. Seed 0 starts at 13, and the first
  // step gives 170210 / 233280, about 0.73, which turns the hue by 11 degrees. Since the calls
  // share this state, adding or moving one changes whatever is drawn after it.
  let state = (seed * 7919 + 13) % 233_280;
  const random = () => {
    state = (state * 9301 + 49_297) % 233_280;
    return state / 233_280;
  };
  const hue = HUES[genre] + Math.round(random() * 50 - 25);
  // The hue may pass 360, as with drama at 330 and a turn of 40; CSS wraps it round.
  const tone = (light: number, turn = 0) => `hsl(${hue + turn} 65% ${light}%)`;
  const x = (share: number) => Math.round(width * share);
  const y = (share: number) => Math.round(height * share);
  const sun = x(0.2 + 0.6 * random());
  // A higher level lies lower in the picture, as y grows downwards. The path closes along the
  // bottom edge, so later layers cover earlier ones.
  const hills = (level: number, light: number) =>
    `<path fill="${tone(light)}" d="M0 ${y(level)}Q${x(0.25)} ${y(level - 0.22 * random())} ${x(0.5)} ${y(level)}T${width} ${y(level - 0.1 * random())}V${height}H0z"/>`;
  const town = () =>
    times(14, (index) => {
      // Roofs lie between 50% and 80% of the height. The buildings are as tall as the whole
      // picture, and the view box cuts off what hangs below.
      const top = y(0.5 + 0.3 * random());
      const lights = times(4, (floor) =>
        random() < 0.6
          ? `<rect x="${x(index / 14) + 8}" y="${top + 10 + floor * 18}" width="9" height="7" fill="#ffd98a"/>`
          : '',
      );
      return `<rect x="${x(index / 14)}" y="${top}" width="${x(1 / 14) - 2}" height="${height}" fill="${tone(9)}"/>${lights}`;
    });
  // Each reflection is 18 narrower than the one above and starts 9 further right, which keeps them
  // centred under the sun. The boat sits at the mirrored place, width - sun.
  const water = () =>
    `<rect y="${y(0.74)}" width="${width}" height="${height}" fill="${tone(20, -20)}"/>${times(5, (index) => `<rect x="${sun - 60 + index * 9}" y="${y(0.77 + index * 0.04)}" width="${120 - index * 18}" height="4" rx="2" fill="#ffe9b8" opacity=".6"/>`)}<path transform="translate(${width - sun} ${y(0.84)})" fill="${tone(6)}" d="M-80-12Q0 4 80-12Q50 16 0 16T-80-12M-4-8V-110L52-18H2V-8z"/>`;
  const trees = () =>
    hills(0.88, 9) +
    times(
      3,
      (index) =>
        `<g transform="translate(${x(0.1 + index * 0.33 + 0.14 * random())} ${y(0.92)}) scale(${(0.7 + random()).toFixed(2)})" fill="${tone(9)}"><path d="M-7 0-4-50-26-84h8L0-62l18-22h8L4-50 7 0z"/><ellipse cy="-90" rx="56" ry="14"/><ellipse cy="-102" rx="32" ry="11"/></g>`,
    );
  const front = ['crime', 'action', 'news', 'comedy'].includes(genre) ? town : seed % 2 ? water : trees;
  // Long titles shrink to fit: 25 characters on a width of 640 get 928 / 25, so size 37, while
  // short ones stop at 52.
  const size = Math.min(52, Math.round((1.45 * width) / Math.max(title.length, 1)));
  return `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${tone(24)}"/><stop offset=".75" stop-color="${tone(66, 40)}"/></linearGradient><rect width="${width}" height="${height}" fill="url(#sky)"/><circle cx="${sun}" cy="${y(0.46)}" r="${Math.round(40 + 35 * random())}" fill="#ffe9b8"/>${hills(0.64, 36)}${hills(0.76, 24)}${front()}<text x="50%" y="${y(0.22)}" font-size="${size}" font-family="Georgia,serif" font-weight="700" text-anchor="middle" fill="#fff">${escaped(title)}</text>`;
}

function monogram(name: string): string {
  // Brands take places 0 to 3 and channels follow, so each has its own hue: 'Kora Docs' at place 2
  // gets 200 + 134 = 334. Other names use the sum of their character codes.
  const known = [...BRANDS, ...CHANNELS.map(({ title }) => title)].indexOf(name);
  const place = known < 0 ? [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) : known;
  const letters = name
    .split(' ')
    .map((word) => word[0])
    .join('');
  // The circle is about 264 round, so a dash of 210 and a gap of 54 leave a ring with one opening.
  return `<rect width="120" height="120" fill="hsl(${200 + place * 67} 65% 36%)"/><circle cx="60" cy="60" r="42" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="210 54"/><text x="60" y="73" font-size="36" font-family="sans-serif" font-weight="700" text-anchor="middle" fill="#fff">${escaped(letters)}</text>`;
}

export function drawPicture(path: string): Response {
  // The path is split before it is decoded, so an encoded slash inside a title doesn't break it in
  // two.
  const [shape = '', name = '', seed, title = ''] = path.split('/').slice(2).map(decodeURIComponent);
  // Looking at own keys keeps inherited names such as 'constructor' from passing as a shape or
  // genre.
  const isPoster = Object.hasOwn(SIZES, shape) && Object.hasOwn(HUES, name);
  if (!isPoster && shape !== 'logo') return new Response(null, { status: 404 });
  const [width, height] = isPoster ? SIZES[shape as keyof typeof SIZES] : [120, 120];
  const drawing = isPoster ? scene(width, height, name as Genre, Number(seed) || 0, title) : monogram(name);
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${drawing}</svg>`,
    {
      headers: { 'content-type': 'image/svg+xml' },
    },
  );
}
