// Each room of "src" imports only from itself and the rooms before it in this list; no feature imports another.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';

const ROOMS = [
  ...['core', 'platform', 'entities', 'l10n', 'api', 'design', 'app-state', 'navigation'],
  ...['engine', 'payments', 'organisms', 'templates', 'features', 'shell'],
];
const IMPORT = /(?:\bfrom|\bimport)\s*\(?\s*['"]([^'"]+)['"]/g;
const VALUE_IMPORT = /^import (?!type )[^;]*?'([^']+)';/gm;
/** Every feature's `routes.ts` loads before the home page. */
const LIGHT = /^@\/(core|app-state|navigation)\//;

const faults = [];
const files = readdirSync('src', { recursive: true }).filter((file) => /(?<!\.test)\.tsx?$/.test(file));

for (const file of files) {
  const [room, feature] = file.split('/');
  if (!ROOMS.includes(room)) continue;
  const code = readFileSync(`src/${file}`, 'utf8');
  if (file === `features/${feature}/routes.ts`) {
    for (const [, name] of code.matchAll(VALUE_IMPORT)) {
      if (!LIGHT.test(name)) faults.push(`src/${file} loads at start: take ${name} as a type or by import()`);
    }
  }
  for (const [, name] of code.matchAll(IMPORT)) {
    const target = name.startsWith('@/')
      ? name.slice(2)
      : name.startsWith('.') && posix.join(posix.dirname(file), name);
    if (!target || target === '../package.json') continue;
    const [targetRoom, targetFeature] = target.split('/');
    const above = ROOMS.indexOf(targetRoom);
    if (above < 0 || above > ROOMS.indexOf(room)) faults.push(`src/${file} must not import ${name}`);
    else if (room === 'features' && targetRoom === room && targetFeature !== feature) {
      faults.push(`src/${file} must not import another feature, ${name}`);
    }
  }
}

if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
