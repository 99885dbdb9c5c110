// Builds the app into a folder of its own in "dist". The link "current" leads there once the build is whole.
import { appendFile, readdir, readFile, rename, rm, symlink, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import { install } from './prepare.mjs';

/** Open pages, and gateways that still run, need earlier builds. A release that is mended at once pushes none of them out. */
const KEPT = 4;
const HOUR = 60 * 60 * 1000;
const COMPRESSIBLE = /\.(html|js|mjs|css|md|svg|json|wasm|webmanifest)$/;
const FORMS = { br: promisify(brotliCompress), gz: promisify(gzip) };

/** In the service worker and in compiled files. Vite lists the libraries of all other scripts. */
const FURTHER_LICENSES = {
  workbox: 'workbox-core/LICENSE',
  openjpeg: 'pdfjs-dist/wasm/LICENSE_OPENJPEG',
  jbig2: 'pdfjs-dist/wasm/LICENSE_JBIG2',
  'pdf.js.openjpeg': 'pdfjs-dist/wasm/LICENSE_PDFJS_OPENJPEG',
  'pdf.js.jbig2': 'pdfjs-dist/wasm/LICENSE_PDFJS_JBIG2',
  // The Apache License, as that of pdfjs-dist.
  'zxing-cpp': 'pdfjs-dist/LICENSE',
};

install();
const builds = process.env.DIST ?? 'dist';
const nameAt = (time) => new Date(time).toISOString().replaceAll(':', '.');
const name = nameAt(Date.now());
// By a name of its own: two gateways that start at once may both build.
const unfinished = join(builds, `unfinished-${name}`);

const { build } = await import('vite');
await build({ logLevel: 'warn', build: { outDir: unfinished, emptyOutDir: true } });
for (const [library, file] of Object.entries(FURTHER_LICENSES)) {
  const text = await readFile(join('node_modules', file), 'utf8');
  await appendFile(join(unfinished, 'licenses.md'), `\n## ${library}\n\n${text}`);
}
await compress(unfinished);

await rename(unfinished, join(builds, name));
await symlink(name, unfinished);
await rename(unfinished, join(builds, 'current'));

const entries = (await readdir(builds)).sort();
const earlier = entries.filter((entry) => /^\d/.test(entry) && entry !== name).slice(0, -KEPT);
const interrupted = entries.filter(
  (entry) => entry.startsWith('unfinished') && entry < `unfinished-${nameAt(Date.now() - HOUR)}`,
);
for (const old of [...earlier, ...interrupted]) await rm(join(builds, old), { recursive: true, force: true });

/** Leaves a brotli and a gzip form beside each file, so that serving one costs nothing. */
async function compress(folder) {
  const files = (await readdir(folder, { recursive: true })).filter((file) => COMPRESSIBLE.test(file));
  await Promise.all(
    files.map(async (file) => {
      const path = join(folder, file);
      const content = await readFile(path);
      for (const [ending, compress] of Object.entries(FORMS)) {
        const compressed = await compress(content);
        if (compressed.length < content.length) await writeFile(`${path}.${ending}`, compressed);
      }
    }),
  );
}
