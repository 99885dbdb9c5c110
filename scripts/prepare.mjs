import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const SOURCES = [
  'src',
  'public',
  'scripts',
  'index.html',
  'vite.config.ts',
  'tsconfig.json',
  'package-lock.json',
];

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

/** Runs a command with its output shown; a failure ends this process with its exit code. */
export function run(command, ...args) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit' });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

export function install() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`Tavik needs Node 20.19 or newer; this is ${process.versions.node}.`);
    process.exit(1);
  }
  if (isInstalled()) return;
  // "ci" begins by emptying what is there.
  const command = existsSync('node_modules') ? 'install' : 'ci';
  run('npm', command, '--include=dev', '--no-audit', '--no-fund', '--loglevel=error');
}

function isInstalled() {
  const installed = 'node_modules/.package-lock.json';
  if (!existsSync(installed)) return false;
  const packagesOf = (file) => Object.entries(JSON.parse(readFileSync(file, 'utf8')).packages);
  const versions = new Map(packagesOf(installed).map(([path, { version }]) => [path, version]));
  return packagesOf('package-lock.json').every(
    ([path, { version, optional }]) => path === '' || optional || versions.get(path) === version,
  );
}

export function buildWhenOutdated() {
  const built = join(process.env.DIST ?? 'dist', 'current/index.html');
  if (!existsSync(built) || newest(SOURCES) > statSync(built).mtimeMs) run('npm', 'run', '--silent', 'build');
}

/** The time of the last change at or below the paths. */
function newest(paths) {
  return paths.reduce((latest, path) => {
    const entry = statSync(path);
    const inside = entry.isDirectory() ? newest(readdirSync(path).map((name) => join(path, name))) : 0;
    return Math.max(latest, entry.mtimeMs, inside);
  }, 0);
}
