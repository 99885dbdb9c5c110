import { readdirSync, readFileSync } from 'node:fs';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { VitePWA } from 'vite-plugin-pwa';
import { defineConfig } from 'vitest/config';
import { stillWelcome } from './scripts/still-welcome.ts';
import { storedInAdvance } from './scripts/stored-in-advance.ts';

/** The blocks that the home page shows come in one file, so that it waits for no whole family. */
const HOME_BLOCKS = [
  'balances/welcome-balances',
  'balances/balance-and-code',
  'balances/line-summary',
  'controls/quick-actions',
  'controls/service-carousel',
  'lists/text-row',
  'media/banner-actions',
  'media/banners',
  'media/card-carousels',
  'media/stories',
  'transactions/latest',
];
const HOME_CHUNKS = ['home', 'home-blocks'];
/** What the first page needs of them is most of its script. */
const FIRST_LIBRARIES = /\/node_modules\/(react|react-dom|scheduler|@react-navigation|zod|neverthrow|idb)\//;

const inAdvance = storedInAdvance();

/**
 * Nearly every phone here speaks French: its texts come beside the first script, not after it. The home page's files
 * stand in a template, for `shell/home-files.ts`.
 */
const preloads: Plugin = {
  name: 'preloads',
  transformIndexHtml: {
    order: 'post',
    handler(_, { bundle = {} }) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
      const french = chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith('/src/l10n/fr.ts'));
      if (!french) return;
      const link = (file: string) => ({
        tag: 'link',
        attrs: {
          ...(file.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }),
          href: `/${file}`,
          crossorigin: true,
        },
      });
      const homeFiles = chunks
        .filter(({ name }) => HOME_CHUNKS.includes(name))
        .flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])]);
      return [
        { ...link(french.fileName), injectTo: 'head' },
        { tag: 'template', attrs: { id: 'home-files' }, children: homeFiles.map(link), injectTo: 'head' },
      ];
    },
  },
};

/** What Vite wraps around each `import()` of the build is a function of our own. */
const lateFiles: Plugin = {
  name: 'late-files',
  enforce: 'pre',
  load: {
    filter: { id: /^\0vite\/preload-helper\.js$/ },
    handler: () => `
      import { importLate } from '/src/core/late-files.ts';
      export { importLate as __vitePreload };
      export const __vitePreloadThunk = (...late) => importLate(...late).then((use) => use?.());
    `,
  },
};

/**
 * Chrome compiles a file that begins so beside the page's own work, while it loads. Otherwise each function holds up
 * the page when it is first called, and nearly all of these are, on the way to the home page.
 */
const compileAtOnce: Plugin = {
  name: 'compile-at-once',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !['libraries', 'start', ...HOME_CHUNKS].includes(file.name)) continue;
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
      }
    },
  },
};

/**
 * The service worker stores the page under a name with its hash, as all that it stores: while a release goes round, a
 * gateway that doesn't have it yet would give it the older page, whose scripts it lacks.
 */
const pageToStore: Plugin = {
  name: 'page-to-store',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const page = bundle['index.html'];
      if (page?.type === 'asset') this.emitFile({ type: 'asset', name: 'page.html', source: page.source });
    },
  },
};

/** All of the app's pictures in one small file: the service worker stores it for pages that open without a network. */
const picturesToStore: Plugin = {
  name: 'pictures-to-store',
  generateBundle() {
    const folder = 'public/assets/vectors';
    const names = readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort();
    const pictures = names
      .filter((name) => name.endsWith('.svg'))
      .map((name) => [name, readFileSync(`${folder}/${name}`, 'utf8')]);
    const source = JSON.stringify(Object.fromEntries(pictures));
    this.emitFile({ type: 'asset', name: 'pictures.json', source });
  },
};

export default defineConfig({
  plugins: [
    react(),
    stillWelcome,
    preloads,
    lateFiles,
    compileAtOnce,
    inAdvance.plugin,
    pageToStore,
    picturesToStore,
    VitePWA({
      strategies: 'injectManifest',
      srcDir: 'src/platform',
      filename: 'service-worker.ts',
      injectRegister: false,
      injectManifest: {
        rollupFormat: 'iife',
        globPatterns: ['build/**/*.{js,css,html,json}'],
        // What a file is for decides, not its size.
        maximumFileSizeToCacheInBytes: Number.MAX_SAFE_INTEGER,
        manifestTransforms: [
          (entries) => ({
            manifest: entries.filter(({ url }) => /\.(html|json)$/.test(url) || inAdvance.files.has(url)),
          }),
        ],
      },
      includeManifestIcons: false,
      manifest: {
        name: 'Tavik',
        short_name: 'Tavik',
        description: 'Votre argent, votre ligne et vos services.',
        lang: 'fr',
        start_url: '/',
        display: 'standalone',
        orientation: 'portrait',
        launch_handler: { client_mode: 'focus-existing' },
        background_color: '#ffffff',
        theme_color: '#ffffff',
        icons: [
          { src: '/icon.svg', type: 'image/svg+xml', sizes: 'any' },
          { src: '/icon-192.png', type: 'image/png', sizes: '192x192' },
          { src: '/icon-512.png', type: 'image/png', sizes: '512x512' },
          { src: '/icon-maskable.png', type: 'image/png', sizes: '512x512', purpose: 'maskable' },
        ],
      },
    }),
  ],
  resolve: { tsconfigPaths: true },
  build: {
    target: ['chrome119', 'safari16.4'],
    license: { fileName: 'licenses.md' },
    // Its files carry their hash in the name; what "public/assets" holds keeps its own names.
    assetsDir: 'build',
    // The map and the video player come from their libraries in one piece each, and load on first use.
    chunkSizeWarningLimit: 1200,
    // A file asks for others by names that stay: a release brings only the files that have changed themselves.
    chunkImportMap: true,
    modulePreload: {
      polyfill: false,
      // Vite names no file for an import that needs only one.
      resolveDependencies: (file, needed, { hostType }) =>
        hostType === 'js' && !needed.length ? [file] : needed,
    },
    rolldownOptions: {
      output: {
        // On a slow network each further file costs more than what is in it. A group takes along all that its
        // files import, unless a group of higher priority has it.
        codeSplitting: {
          groups: [
            // They seldom change: most releases leave them on the phone.
            { name: 'libraries', test: FIRST_LIBRARIES, priority: 6 },
            { name: 'start', test: /src\/(main|features\/sign-in\/welcome-page)\.tsx$/, priority: 5 },
            {
              name: 'home',
              test: /src\/(shell\/dashboard-page|features\/home\/home-page)\.tsx$/,
              priority: 4,
            },
            {
              name: 'home-blocks',
              test: new RegExp(`src/organisms/(${HOME_BLOCKS.join('|')})/`),
              priority: 3,
            },
            { name: 'payments', test: /src\/payments\//, priority: 2 },
            { name: 'blocks-shared', test: /src\/organisms\/shared\//, priority: 1 },
            {
              debugName: 'blocks',
              name: (id) => id.match(/src\/organisms\/([\w-]+)\//)?.[1]?.replace(/^/, 'blocks-'),
            },
          ],
        },
      },
    },
  },
  test: {
    include: ['{src,server,sandbox,scripts}/**/*.test.{ts,tsx}'],
    setupFiles: 'src/l10n/test-setup.ts',
    silent: 'passed-only',
    // Only what hangs for good may fail: the machine can be busy.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // A busy machine may come to the last of a view's work only when its test's window has gone.
    onUnhandledError: ({ message }) => !/^(window|document) is not defined$/.test(message),
  },
});
