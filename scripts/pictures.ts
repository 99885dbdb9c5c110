// Draws every picture of "public/assets" and the app's own icon: npx tsx scripts/pictures.ts
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from '@playwright/test';
import { optimize } from 'svgo';
import { chromium as installedChromium } from '../e2e/support/chromium';
import { commonAssets } from '../src/design/foundation/common-assets';
import { animations } from './pictures/animations';
import { avatars, defaultAvatar } from './pictures/avatars';
import { colour, role, type Theme } from './pictures/colours';
import { drawing, shaded } from './pictures/icon-set';
import * as icons from './pictures/icons';
import { illustrations } from './pictures/illustrations';
import { appIcon, logos, moneyMarkAlone } from './pictures/logos';
import { lottie, stillOf } from './pictures/lottie';
import { at, svg } from './pictures/parts';
import { patterns } from './pictures/patterns';
import { onboarding, scenes } from './pictures/scenes';

const PUBLIC = new URL('../public/', import.meta.url).pathname;

function save(path: string, content: string | Buffer) {
  mkdirSync(dirname(PUBLIC + path), { recursive: true });
  writeFileSync(PUBLIC + path, content);
}

function saveSvg(path: string, picture: string) {
  save(path, optimize(picture, { path, multipass: true, floatPrecision: 2 }).data);
}

/** Once for both themes or once for each, as the app asks for it. */
function saveVector(name: string, draw: (theme: Theme) => string) {
  if (commonAssets.has(name)) saveSvg(`assets/vectors/common/${name}`, draw('light'));
  else
    for (const theme of ['light', 'dark'] as const) saveSvg(`assets/vectors/${theme}/${name}`, draw(theme));
}

/** Cards with a dark ground put this name in place of the one that the server gave. */
const whiteName = (name: string) => name.replace('.svg', '_white.svg');

const icon = (content: string, size = 24) => svg(size, size, content, '0 0 256 256');
const illustration = (content: string) => svg(240, 200, content, '-120 -100 240 200');

for (const folder of ['image', 'lottie', 'svg', 'vectors']) {
  rmSync(`${PUBLIC}assets/${folder}`, { recursive: true, force: true });
}

for (const [name, source] of Object.entries(icons.plainIcons)) {
  saveVector(name, (theme) => icon(drawing(source, role('on-surface', theme))));
}
for (const [name, source] of Object.entries(icons.orangeIcons)) {
  saveVector(name, () => icon(drawing(source, colour.orange)));
}
for (const [name, source] of Object.entries(icons.whiteIcons)) {
  saveVector(name, () => icon(drawing(source, colour.white)));
}
for (const [name, source] of Object.entries(icons.shadedIcons)) {
  saveVector(name, (theme) => {
    const line = commonAssets.has(name) ? colour.orange : role('on-surface', theme);
    return icon(shaded(source, line, colour.orange, theme === 'light' ? 0.6 : 0.8));
  });
  saveVector(whiteName(name), () => icon(shaded(source, colour.white, colour.white, 0.3)));
}
for (const [name, [source, ground]] of Object.entries(icons.discIcons)) {
  const disc = `<circle cx="200" cy="200" r="200" fill="${colour[ground]}"/>`;
  saveVector(name, () => svg(32, 32, disc + at(72, 72, drawing(source, colour.soil)), '0 0 400 400'));
  saveVector(whiteName(name), () => icon(drawing(source, colour.white)));
}
for (const [name, size] of Object.entries(icons.standIns)) {
  saveVector(name, (theme) => {
    const grey = role('outline', theme);
    return icon(shaded('image', grey, grey, 0.2), size);
  });
}
for (const [name, source] of Object.entries(icons.televisionIcons)) {
  saveSvg(`assets/svg/${name}`, icon(drawing(source, colour.white), 32));
}
saveVector('container_transparent.svg', () => icon(''));

for (const [name, content] of Object.entries(illustrations)) saveVector(name, () => illustration(content));
for (const [name, picture] of Object.entries({ ...avatars, ...patterns, ...scenes })) {
  saveVector(name, () => picture);
}
for (const [name, draw] of Object.entries(logos)) saveVector(name, draw);
saveVector('atom_avatar_default.svg', defaultAvatar);
saveSvg('icon.svg', appIcon(112));

for (const [name, animation] of Object.entries(animations)) {
  save(`assets/lottie/${name}`, lottie(animation));
  // Shown until the player has loaded.
  saveSvg(`assets/lottie/${name.replace('.json', '.svg')}`, stillOf(animation));
}

const browser = await chromium.launch({ executablePath: installedChromium() });
const page = await browser.newPage();

async function savePng(path: string, picture: string, width: number, height = width) {
  await page.setViewportSize({ width, height });
  await page.setContent(
    `<style>body { margin: 0 } svg { display: block; width: 100vw; height: 100vh }</style>${picture}`,
  );
  save(path, await page.screenshot({ omitBackground: true }));
}

await savePng('icon-192.png', appIcon(112), 192);
await savePng('icon-512.png', appIcon(112), 512);
await savePng('icon-maskable.png', appIcon(0), 512);
await savePng('assets/vectors/common/bm_logo.png', moneyMarkAlone, 156);
for (const [name, content] of Object.entries(onboarding)) {
  await savePng(`assets/image/${name}.png`, illustration(content), 720, 600);
}
await browser.close();
