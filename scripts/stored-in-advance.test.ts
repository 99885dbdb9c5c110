import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { build } from 'vite';
import { expect, onTestFinished, test } from 'vitest';
import { storedInAdvance } from './stored-in-advance';

/** Each file's own code; all but the styles also say their name, to be found by it in the build. */
const APP = {
  'src/main.js': `import './features/tv/routes.js'; import('./features/wallet/page.js'); import('./map.js'); import('./pdf.js');`,
  'src/features/wallet/page.js': `import '../../card.js'; import './page.css';`,
  'src/features/wallet/page.css': 'a { content: "<src/features/wallet/page.css>" }',
  'src/features/tv/routes.js': `import('./page.js');`,
  'src/features/tv/page.js': `import '../../card.js'; import './page.css'; import('../../cast.js');`,
  'src/features/tv/page.css': 'a { content: "<src/features/tv/page.css>" }',
  'src/card.js': '',
  'src/cast.js': '',
  'src/map.js': `import 'maplibre-gl';`,
  'src/pdf.js': `import('pdfjs-dist');`,
  'node_modules/maplibre-gl/index.js': '',
  'node_modules/pdfjs-dist/index.js': '',
};

test('leaves out the rare features, what only they load, and the heavy libraries', async () => {
  const root = await mkdtemp(join(tmpdir(), 'tavik-'));
  onTestFinished(() => rm(root, { recursive: true }));
  for (const [name, code] of Object.entries(APP)) {
    await mkdir(dirname(join(root, name)), { recursive: true });
    await writeFile(join(root, name), name.endsWith('.css') ? code : `${code} alert('<${name}>');`);
  }
  await writeFile(join(root, 'index.html'), '<script type="module" src="/src/main.js"></script>');

  const { plugin, files } = storedInAdvance();
  await build({ root, configFile: false, logLevel: 'silent', plugins: [plugin] });

  const stored = await Promise.all([...files].map((file) => readFile(join(root, 'dist', file), 'utf8')));
  expect(Object.keys(APP).filter((name) => stored.join().includes(`<${name}>`))).toEqual([
    'src/main.js',
    'src/features/wallet/page.js',
    'src/features/wallet/page.css',
    'src/features/tv/routes.js',
    'src/card.js',
    'src/pdf.js',
  ]);
});
