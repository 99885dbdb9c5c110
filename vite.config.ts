import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  build: {
    target: 'chrome109',
    outDir: process.env.DIST ?? 'dist',
    emptyOutDir: true,
    // Its files carry their hash in the name; what "public/assets" holds keeps its own names.
    assetsDir: 'build',
  },
  test: {
    include: ['{src,server,sandbox,scripts}/**/*.test.{ts,tsx}'],
    setupFiles: 'src/l10n/test-setup.ts',
  },
});
