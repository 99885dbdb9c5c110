// Draws every picture of "public/assets": npx tsx scripts/pictures.ts
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from '@playwright/test';
import { optimize } from 'svgo';
import { chromium as installedChromium } from '../e2e/chromium';
import { commonAssets } from '../src/design/common-assets';
import { animations } from './pictures/animations';
import { colour, role, type Theme } from './pictures/colours';
import { drawing, shaded } from './pictures/icon-set';
import { discIcons, orangeIcons, plainIcons, shadedIcons, standIns, whiteIcons } from './pictures/icons';
import { illustrations } from './pictures/illustrations';
import { lottie } from './pictures/lottie';
import { at, svg } from './pictures/parts';
import { patterns } from './pictures/patterns';
import { defaultAvatar, photographs, scenes, television } from './pictures/scenes';

const ASSETS = new URL('../public/assets/', import.meta.url).pathname;

function save(path: string, content: string | Buffer) {
  mkdirSync(dirname(ASSETS + path), { recursive: true });
  writeFileSync(ASSETS + path, content);
}

function saveSvg(path: string, picture: string) {
  save(path, optimize(picture, { path, multipass: true, floatPrecision: 2 }).data);
}

/** Once for both themes or once for each, as the app asks for it. */
function saveVector(name: string, draw: (theme: Theme) => string) {
  if (commonAssets.has(name)) saveSvg(`vectors/common/${name}`, draw('light'));
  else for (const theme of ['light', 'dark'] as const) saveSvg(`vectors/${theme}/${name}`, draw(theme));
}

/** Cards with a dark ground put this name in place of the one that the server gave. */
const whiteName = (name: string) => name.replace('.svg', '_white.svg');

const icon = (content: string, size = 24) => svg(size, size, content, '0 0 256 256');
const illustration = (content: string) => svg(240, 200, content, '-120 -100 240 200');

for (const folder of ['image', 'lottie', 'svg', 'vectors'])
  rmSync(ASSETS + folder, { recursive: true, force: true });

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
  saveVector(whiteName(name), () => icon(shaded(source, colour.white, colour.white, 0.3)));
}
for (const [name, [source, ground]] of Object.entries(discIcons)) {
  const disc = `<circle cx="200" cy="200" r="200" fill="${colour[ground]}"/>`;
  saveVector(name, () => svg(32, 32, disc + at(72, 72, drawing(source, colour.soil)), '0 0 400 400'));
  saveVector(whiteName(name), () => icon(drawing(source, colour.white)));
}
for (const [name, size] of Object.entries(standIns)) {
  saveVector(name, (theme) => {
    const grey = role('outline', theme);
    return icon(shaded('image', grey, grey, 0.2), size);
  });
}
for (const [name, source] of Object.entries(television)) {
  saveSvg(`svg/${name}`, icon(drawing(source, colour.white), 32));
}
saveVector('container_transparent.svg', () => icon(''));

for (const [name, content] of Object.entries(illustrations)) saveVector(name, () => illustration(content));
for (const [name, draw] of Object.entries(scenes))
  saveVector(name, (theme) => draw(role('on-surface', theme)));
for (const [name, picture] of Object.entries(patterns)) saveVector(name, () => picture);
saveVector('atom_avatar_default.svg', (theme) =>
  defaultAvatar(role('surface-variant', theme), role('outline', theme)),
);

for (const [name, animation] of Object.entries(animations)) save(`lottie/${name}`, lottie(animation));

const browser = await chromium.launch({ executablePath: installedChromium() });
const page = await browser.newPage({ deviceScaleFactor: 3 });
for (const [path, picture] of Object.entries(photographs)) {
  await page.setContent(`<body style="margin:0">${picture}`);
  save(path, await page.locator('svg').first().screenshot({ omitBackground: true }));
}
await browser.close();
