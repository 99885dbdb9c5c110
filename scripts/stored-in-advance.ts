import type { Plugin } from 'vite';

/** Features that many customers never open. What only they load is left out with them. */
const FEATURES_ON_FIRST_USE =
  /\/src\/(features\/(tv|live-tv|sign-up|mini-services|mini-programs|shop-locator)|templates\/(pdf|player))\//;
/** The map, the PDF viewer and the video players, whoever loads them. */
const LIBRARIES_ON_FIRST_USE = /\/node_modules\/(maplibre-gl|pdfjs-dist|shaka-player)\//;

/**
 * Collects the scripts and styles that the service worker stores when the app is installed. It stores the build's
 * other files, workers and wasm among them, when they are first used.
 */
export function storedInAdvance(): { plugin: Plugin; files: Set<string> } {
  const files = new Set<string>();
  const plugin: Plugin = {
    name: 'stored-in-advance',
    writeBundle(_, bundle) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
      const reached = new Set([...this.getModuleIds()].filter((id) => this.getModuleInfo(id)?.isEntry));
      for (const id of reached) {
        const { importedIds = [], dynamicallyImportedIds = [] } = this.getModuleInfo(id) ?? {};
        const lazy = dynamicallyImportedIds.filter((next) => !FEATURES_ON_FIRST_USE.test(next));
        for (const next of [...importedIds, ...lazy]) {
          if (!LIBRARIES_ON_FIRST_USE.test(next)) reached.add(next);
        }
      }

      const store = (fileName: string) => {
        const chunk = bundle[fileName];
        if (chunk?.type !== 'chunk' || files.has(fileName)) return;
        if (chunk.moduleIds.some((id) => LIBRARIES_ON_FIRST_USE.test(id))) return;
        for (const file of [fileName, ...(chunk.viteMetadata?.importedCss ?? [])]) files.add(file);
        chunk.imports.forEach(store);
      };
      for (const { fileName, facadeModuleId, moduleIds } of chunks) {
        if ([facadeModuleId ?? '', ...moduleIds].some((id) => reached.has(id))) store(fileName);
      }
    },
  };
  return { plugin, files };
}
