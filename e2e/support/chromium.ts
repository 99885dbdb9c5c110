import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** `args` are further switches for the browser. */
export const launchOptions = (...args: string[]) => ({
  executablePath: chromium(),
  args: [
    // Some pictures of the tests come from a TLS server of their own making.
    '--ignore-certificate-errors',
    ...args,
  ],
});

/** The browser of the journeys: the one in the environment's CHROMIUM, one on PATH, or else Debian's, installed now. */
export function chromium(): string {
  const found = process.env.CHROMIUM ?? onPath(...NAMES);
  if (found) return found;
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    execFileSync('apt-get', ['update', '-q'], { stdio: 'inherit' });
    // The Arabic journeys need letters to draw.
    const packages = ['chromium', 'fonts-noto-core'];
    execFileSync('apt-get', ['install', '-qy', '--no-install-recommends', ...packages], { stdio: 'inherit' });
    return chromium();
  }
  throw new Error(
    'No Chromium found. Install Chromium or Chrome, or name one: CHROMIUM=/path/to/chrome npm test',
  );
}

function onPath(...names: string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
