import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { encode } from 'uqr';
import { test as base } from './app';
import { launchOptions } from './chromium';

export { expect } from './app';

/** A code as it lies before the camera: its middle and its height, in parts of the picture's height. */
export interface Sticker {
  text: string;
  /** To the right and down from the picture's middle. What lies outside the picture is cut off. */
  at?: [right: number, down: number];
  height?: number;
  /** The bars of a product, whose number has 13 digits. */
  isProduct?: boolean;
}

/** What the camera sees for a second. */
type Scene = Sticker[];

/** What the phone's camera sees: `camera.show('123456')` holds a code before it, also while it is open. */
interface Camera {
  show(...seen: (string | Sticker)[]): void;
  /** One scene after the other, again and again. */
  play(scenes: Scene[]): void;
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
    await use({
      show(...seen) {
        const scene = seen.map((code) => (typeof code === 'string' ? { text: code } : code));
        writeFileSync(film, filmOf([scene, scene]));
      },
      play: (scenes) => writeFileSync(film, filmOf(scenes)),
    });
    // The next journey in this browser would scan it.
    rmSync(film, { force: true });
  },
});

const WIDTH = 640;
const HEIGHT = 480;

/** A film without compression, with a picture for each second. */
function filmOf(scenes: Scene[]): Buffer {
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F1:1 Ip A1:1 C420jpeg\n`);
  const colours = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  return Buffer.concat([
    head,
    ...scenes.flatMap((scene) => [Buffer.from('FRAME\n'), pictureOf(scene), colours]),
  ]);
}

function pictureOf(scene: Scene): Buffer {
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (const { text, at: [right, down] = [0, 0], height = 1, isProduct } of scene) {
    const rows = isProduct ? barsOf(text) : encode(text, { border: 4 }).data;
    const module = Math.floor((height * HEIGHT) / Math.max(rows.length, rows[0]?.length ?? 0));
    const left = Math.round(WIDTH / 2 + right * HEIGHT - ((rows[0]?.length ?? 0) * module) / 2);
    const top = Math.round(HEIGHT / 2 + down * HEIGHT - (rows.length * module) / 2);
    for (const [row, cells] of rows.entries()) {
      for (const [column, isDark] of cells.entries()) {
        const from = Math.max(0, left + column * module);
        const to = Math.min(WIDTH, left + (column + 1) * module);
        for (let line = top + row * module; isDark && line < top + (row + 1) * module; line++) {
          if (line >= 0 && line < HEIGHT && from < to) light.fill(16, line * WIDTH + from, line * WIDTH + to);
        }
      }
    }
  }
  return light;
}

const DIGITS = '0001101 0011001 0010011 0111101 0100011 0110001 0101111 0111011 0110111 0001011'.split(' ');
/** Which of the left digits are written the other way round: that is how the first digit of all is told. */
const TURNED = '000000 001011 001101 001110 010011 011001 011100 010101 010110 011010'.split(' ');

const inverted = (bars: string) => bars.replace(/./g, (bar) => String(1 - Number(bar)));

/** An EAN-13 code, half as high as it is wide. */
function barsOf(number: string): boolean[][] {
  const [first = 0, ...digits] = [...number].map(Number);
  const bars = digits.map((digit, place) => {
    const left = DIGITS[digit] ?? '';
    if (place >= 6) return inverted(left);
    return TURNED[first]?.[place] === '1' ? [...inverted(left)].reverse().join('') : left;
  });
  const line = `000000000101${bars.slice(0, 6).join('')}01010${bars.slice(6).join('')}101000000000`;
  const row = [...line].map((bar) => bar === '1');
  return Array.from({ length: Math.round(row.length / 2) }, () => row);
}
