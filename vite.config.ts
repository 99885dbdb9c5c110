import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  build: { target: 'chrome109', outDir: process.env.DIST ?? 'dist', emptyOutDir: true },
  test: { include: ['{src,server,sandbox,scripts}/**/*.test.{ts,tsx}'] },
});
