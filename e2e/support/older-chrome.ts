import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { brotliDecompressSync } from 'node:zlib';
import { leaveOut } from './programs';

const FOLDER = 'node_modules/.cache/older-chrome';
const PROGRAM = `${FOLDER}/chromium`;

/** The last version for Android 7, in a build for Linux on x64. Installed now, unless it was before. */
export const olderChrome = findOlderChrome();

function findOlderChrome(): string | undefined {
  try {
    if (!existsSync(PROGRAM)) install();
    return PROGRAM;
  } catch (error) {
    leaveOut(`No journey was tried in Chrome 119, the last for Android 7: ${(error as Error).message}`);
  }
}

function install(): void {
  if (`${process.platform} ${process.arch}` !== 'linux x64') throw new Error('it runs on Linux on x64 only.');
  const options = ['--prefix', FOLDER, '--no-audit', '--no-fund', '--loglevel=error'];
  execFileSync('npm', ['install', ...options, '@sparticuz/chromium@119.0.2'], { stdio: 'inherit' });
  const packed = readFileSync(`${FOLDER}/node_modules/@sparticuz/chromium/bin/chromium.br`);
  // Under its name only once it is whole.
  writeFileSync(`${PROGRAM}.part`, brotliDecompressSync(packed), { mode: 0o755 });
  renameSync(`${PROGRAM}.part`, PROGRAM);
}
