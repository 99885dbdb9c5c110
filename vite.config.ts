import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { VitePWA } from 'vite-plugin-pwa';
import { defineConfig } from 'vitest/config';

/** Larger files belong to single features (documents, maps, video): they are fetched when they are needed. */
const LARGEST_KEPT_FILE = 600_000;

/** Nearly every phone here speaks French: its texts come beside the first script, not after it. */
const preloadFrenchTexts: Plugin = {
  name: 'preload-french-texts',
  transformIndexHtml: {
    order: 'post',
    handler: (_, { bundle = {} }) =>
      Object.values(bundle)
        .filter(({ type, name }) => type === 'chunk' && name === 'fr')
        .map(({ fileName }) => ({
          tag: 'link',
          attrs: { rel: 'modulepreload', href: `/${fileName}` },
        })),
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
        if (file.type !== 'chunk' || !['start', 'home', 'blocks'].includes(file.name)) continue;
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
      }
    },
  },
};

export default defineConfig({
  plugins: [
    react(),
    preloadFrenchTexts,
    compileAtOnce,
    VitePWA({
      strategies: 'injectManifest',
      srcDir: 'src/platform',
      filename: 'service-worker.ts',
      injectRegister: false,
      injectManifest: {
        globPatterns: ['index.html', 'build/**/*.{js,css}'],
        maximumFileSizeToCacheInBytes: LARGEST_KEPT_FILE,
      },
      includeManifestIcons: false,
      showMaximumFileSizeToCacheInBytesWarning: true,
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
    target: 'chrome109',
    outDir: process.env.DIST ?? 'dist',
    emptyOutDir: true,
    // Its files carry their hash in the name; what "public/assets" holds keeps its own names.
    assetsDir: 'build',
    rolldownOptions: {
      output: {
        // On a slow network each further file costs more than what is in it.
        codeSplitting: {
          groups: [
            { name: 'start', test: /src\/(main|features\/sign-in\/welcome-page)\.tsx$/, priority: 2 },
            {
              name: 'home',
              test: /src\/(shell\/dashboard-page|features\/home\/home-page)\.tsx$/,
              priority: 1,
            },
            { name: 'blocks', test: /src\/organisms\// },
          ],
        },
      },
    },
  },
  test: {
    include: ['{src,server,sandbox,scripts}/**/*.test.{ts,tsx}'],
    setupFiles: 'src/l10n/test-setup.ts',
    // Only what hangs for good may fail: the machine can be busy.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
