// The checks, unit tests and journeys of one feature: `npm run feature <name> [further folders, tests or journeys]`.
import { existsSync, readdirSync, statSync } from 'node:fs';
import { posix } from 'node:path';
import { install, run } from './prepare.mjs';

const JOURNEYS = 'e2e/journeys';

function fail(message) {
  console.error(message);
  process.exit(1);
}

const filesAt = (path) =>
  statSync(path).isDirectory()
    ? readdirSync(path, { recursive: true }).map((name) => posix.join(path, name))
    : [path];

const [name, ...further] = process.argv.slice(2);
if (!name) fail('Name the feature: npm run feature <name> [further folders, tests or journeys]');

const own = [
  ...[`src/features/${name}`, `sandbox/features/${name}`].filter(existsSync),
  ...filesAt(JOURNEYS).filter((file) => file.startsWith(`${JOURNEYS}/${name}`)),
];
// The table of money journeys runs the feature's rows alone.
if (existsSync(`${JOURNEYS}/money/${name}.ts`)) {
  process.env.MONEY_FLOWS = name;
  own.push(`${JOURNEYS}/money.spec.ts`);
}
if (!own.length) fail(`No folder in src/features or sandbox/features and no journey is named ${name}.`);
for (const path of further) if (!existsSync(path)) fail(`There is no ${path}.`);

const files = [...own, ...further].flatMap(filesAt);
const tests = files.filter((file) => /\.test\.tsx?$/.test(file));
const journeys = files.filter((file) => file.endsWith('.spec.ts'));

install();
run('npm', 'run', '--silent', 'check');
// Without files, each of the two would run everything.
if (tests.length) run('npx', 'vitest', 'run', '--maxWorkers=1', ...tests);
else console.log(`${name} has no unit tests.`);
if (journeys.length) run('npx', 'playwright', 'test', '--workers=1', ...journeys);
else console.log(`${name} has no journeys.`);
