// Lists the pictures that the app or the sandbox asks for by name and "public/assets" lacks.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { commonAssets } from '../src/design/foundation/common-assets';

const PICTURE =
  /['"`]\/?(?:(assets\/(?:image|lottie|svg|vectors)\/[\w/-]+\.\w+)|([a-zA-Z][\w-]*\.(?:svg|json)))['"`]/g;

const isThere = (path: string) => existsSync(`public/${path}`);

function isDrawn(name: string): boolean {
  if (name.endsWith('.json')) return isThere(`assets/lottie/${name}`);
  const folders = commonAssets.has(name) ? ['common'] : ['light', 'dark'];
  return folders.every((folder) => isThere(`assets/vectors/${folder}/${name}`));
}

const missing = new Map<string, string>();
for (const room of ['src', 'sandbox']) {
  for (const file of readdirSync(room, { recursive: true, encoding: 'utf8' })) {
    if (!/(?<!\.test)\.tsx?$/.test(file) || file === 'design/foundation/common-assets.ts') continue;
    for (const [, path, name] of readFileSync(`${room}/${file}`, 'utf8').matchAll(PICTURE)) {
      if (path ? !isThere(path) : name && !isDrawn(name)) missing.set(path ?? name ?? '', `${room}/${file}`);
    }
  }
}

if (missing.size) {
  console.error('Asked for, but not drawn by scripts/pictures.ts:');
  for (const [picture, file] of missing) console.error(`  ${picture}  (${file})`);
  process.exit(1);
}
