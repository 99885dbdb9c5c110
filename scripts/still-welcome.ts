import react from '@vitejs/plugin-react';
import { createServer, type Plugin } from 'vite';

const LANGUAGES = ['fr', 'en', 'ar'];

/**
 * Draws the welcome page into the document, in each language. Newcomers look at it while the app loads: the script in
 * "index.html" shows it.
 */
export const stillWelcome: Plugin = {
  name: 'still-welcome',
  apply: 'build',
  async transformIndexHtml() {
    const server = await createServer({
      configFile: false,
      appType: 'custom',
      logLevel: 'error',
      plugins: [react()],
      resolve: { tsconfigPaths: true },
      server: { middlewareMode: true, ws: false, watch: null },
      optimizeDeps: { noDiscovery: true },
    });
    const { BroadcastChannel } = globalThis;
    try {
      // The page's modules take this for a browser. A real channel would keep the build from ending.
      globalThis.navigator ??= { language: 'fr' } as Navigator;
      Object.assign(globalThis, { BroadcastChannel: class {} });
      const { drawWelcome } = await server.ssrLoadModule('/src/shell/still-welcome.tsx');
      const pages: string[] = [];
      for (const language of LANGUAGES) {
        const dir = language === 'ar' ? 'rtl' : 'ltr';
        Object.assign(globalThis, { document: { dir, documentElement: {} } });
        pages.push(`<div lang="${language}" dir="${dir}">${await drawWelcome(language, LANGUAGES)}</div>`);
      }
      return [{ tag: 'template', attrs: { id: 'welcome' }, children: pages.join(''), injectTo: 'head' }];
    } finally {
      Object.assign(globalThis, { document: undefined, BroadcastChannel });
      await server.close();
    }
  },
};
