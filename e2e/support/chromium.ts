import { installPackages, onPath } from './programs';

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
  // The Arabic journeys need letters to draw.
  if (installPackages('chromium', 'fonts-noto-core')) return chromium();
  throw new Error(
    'No Chromium found. Install Chromium or Chrome, or name one: CHROMIUM=/path/to/chrome npm test',
  );
}
