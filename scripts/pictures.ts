// Draws every picture of "public/assets": npx tsx scripts/pictures.ts
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { optimize } from 'svgo';
import { commonAssets } from '../src/design/common-assets';
import { colour, role, type Theme } from './pictures/colours';
import { drawing, shaded } from './pictures/icon-set';
import { discIcons, orangeIcons, plainIcons, shadedIcons, standIns, whiteIcons } from './pictures/icons';

const ASSETS = new URL('../public/assets/', import.meta.url).pathname;

function save(path: string, content: string | Buffer) {
  mkdirSync(dirname(ASSETS + path), { recursive: true });
  writeFileSync(ASSETS + path, content);
}

function saveSvg(path: string, svg: string) {
  save(path, optimize(svg, { path, multipass: true, floatPrecision: 2 }).data);
}

/** Once for both themes or once for each, as the app asks for it. */
function saveVector(name: string, draw: (theme: Theme) => string) {
  if (commonAssets.has(name)) saveSvg(`vectors/common/${name}`, draw('light'));
  else for (const theme of ['light', 'dark'] as const) saveSvg(`vectors/${theme}/${name}`, draw(theme));
}

const svg = (size: number, grid: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${grid} ${grid}">${content}</svg>`;
const icon = (content: string) => svg(24, 256, content);

rmSync(`${ASSETS}vectors`, { recursive: true, force: true });

for (const [name, source] of Object.entries(plainIcons)) {
  saveVector(name, (theme) => icon(drawing(source, role('on-surface', theme))));
}
for (const [name, source] of Object.entries(orangeIcons)) {
  saveVector(name, () => icon(drawing(source, colour.orange)));
}
for (const [name, source] of Object.entries(whiteIcons)) {
  saveVector(name, () => icon(drawing(source, colour.white)));
}
for (const [name, source] of Object.entries(shadedIcons)) {
  saveVector(name, (theme) => {
    const line = commonAssets.has(name) ? colour.orange : role('on-surface', theme);
    return icon(shaded(source, line, colour.orange, theme === 'light' ? 0.6 : 0.8));
  });
  saveVector(name.replace('.svg', '_white.svg'), () => icon(shaded(source, colour.white, colour.white, 0.3)));
}
for (const [name, [source, ground]] of Object.entries(discIcons)) {
  saveVector(name, () =>
    svg(
      32,
      400,
      `<circle cx="200" cy="200" r="200" fill="${colour[ground]}"/><g transform="translate(72 72)">${drawing(source, colour.soil)}</g>`,
    ),
  );
}
for (const [name, size] of Object.entries(standIns)) {
  saveVector(name, (theme) => {
    const grey = role('outline', theme);
    return svg(size, 256, shaded('image', grey, grey, 0.2));
  });
}
saveVector('container_transparent.svg', () => icon(''));
