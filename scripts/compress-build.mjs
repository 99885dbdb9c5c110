// Leaves a brotli and a gzip form beside each file of the build, so that serving one costs nothing.
import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const COMPRESSIBLE = /\.(html|js|mjs|css|svg|json|wasm|webmanifest)$/;
const FORMS = { br: promisify(brotliCompress), gz: promisify(gzip) };

const folder = process.env.DIST ?? 'dist';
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
