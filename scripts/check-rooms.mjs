// Each room of "src" imports only from itself and the rooms before it in this list; no feature imports another.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';

const ROOMS = [
  ...['core', 'platform', 'entities', 'l10n', 'api', 'design', 'app-state', 'navigation'],
  ...['engine', 'payments', 'organisms', 'templates', 'features', 'shell'],
];
const IMPORT = /(?:\bfrom|\bimport)\s*\(?\s*['"]([^'"]+)['"]/g;

const faults = [];
const files = readdirSync('src', { recursive: true }).filter((file) => /(?<!\.test)\.tsx?$/.test(file));

for (const file of files) {
  const [room, feature] = file.split('/');
  if (!ROOMS.includes(room)) continue;
  for (const [, name] of readFileSync(`src/${file}`, 'utf8').matchAll(IMPORT)) {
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
