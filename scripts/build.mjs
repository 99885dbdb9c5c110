// Builds the app into a folder of its own in "dist". The link "current" leads there once the build is whole.
import { appendFile, readdir, readFile, rename, rm, symlink, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import { install } from './prepare.mjs';

/** Open pages, and gateways that still run, need earlier builds. A release that is mended at once pushes none of them out. */
const KEPT = 4;
const COMPRESSIBLE = /\.(html|js|mjs|css|md|svg|json|wasm|webmanifest)$/;
const FORMS = { br: promisify(brotliCompress), gz: promisify(gzip) };

/** In the service worker and in compiled files. Vite lists the libraries of all other scripts. */
const FURTHER_LICENSES = {
  workbox: 'workbox-core/LICENSE',
  openjpeg: 'pdfjs-dist/wasm/LICENSE_OPENJPEG',
  jbig2: 'pdfjs-dist/wasm/LICENSE_JBIG2',
  // The Apache License, as that of pdfjs-dist.
  'zxing-cpp': 'pdfjs-dist/LICENSE',
};

const builds = process.env.DIST ?? 'dist';
const unfinished = join(builds, 'unfinished');

install();
const { build } = await import('vite');
await build({ logLevel: 'warn', build: { outDir: unfinished, emptyOutDir: true } });
for (const [name, file] of Object.entries(FURTHER_LICENSES)) {
  const text = await readFile(join('node_modules', file), 'utf8');
  await appendFile(join(unfinished, 'licenses.md'), `\n## ${name}\n\n${text}`);
}
await compress(unfinished);

const name = new Date().toISOString().replaceAll(':', '.');
await rename(unfinished, join(builds, name));
const link = join(builds, 'next');
await rm(link, { force: true });
await symlink(name, link);
await rename(link, join(builds, 'current'));

const earlier = (await readdir(builds)).filter((entry) => /^\d/.test(entry) && entry !== name).sort();
for (const old of earlier.slice(0, -KEPT)) await rm(join(builds, old), { recursive: true });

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
