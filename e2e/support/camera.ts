import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { encode } from 'uqr';
import { test as base } from './app';
import { launchOptions } from './chromium';

export { expect } from './app';

/** What the phone's camera sees: `camera.show('123456')` holds a code before it. */
interface Camera {
  show(text: string): void;
}

/** Journeys with a camera, which the customer has allowed. */
export const test = base.extend<{ camera: Camera }, { film: string }>({
  film: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what a fixture needs.
    async ({}, use, { project, workerIndex }) => use(join(project.outputDir, `camera-${workerIndex}.y4m`)),
    { scope: 'worker' },
  ],
  launchOptions: [
    ({ film }, use) =>
      use(launchOptions('--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`)),
    { scope: 'worker' },
  ],
  permissions: ['camera'],
  camera: async ({ film }, use) => {
    await use({ show: (text) => writeFileSync(film, filmOf(text)) });
    // The next journey in this browser would scan it.
    rmSync(film, { force: true });
  },
});

const WIDTH = 640;
const HEIGHT = 480;

/** A short film without compression in which nothing moves. */
function filmOf(text: string): Buffer {
  const { size, data } = encode(text, { border: 4 });
  const module = Math.floor(HEIGHT / size);
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (const [row, cells] of data.entries()) {
    for (const [column, isDark] of cells.entries()) {
      if (!isDark) continue;
      for (let line = row * module; line < (row + 1) * module; line++) {
        const start = line * WIDTH + column * module;
        light.fill(16, start, start + module);
      }
    }
  }
  const frame = Buffer.concat([Buffer.from('FRAME\n'), light, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)]);
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`);
  return Buffer.concat([head, frame, frame]);
}
