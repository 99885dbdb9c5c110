import { RemoteException } from './failures';

const files = new Map<string, Promise<void>>();

/**
 * Every `import()` of the build goes through here, with the names of all files that it needs. Safari never asks again
 * for a module that it has once missed. So it hears of one only when all its files have arrived, and to import it again
 * really asks again for those that haven't.
 */
export async function importLate<Module>(load: () => Promise<Module>, names: string[] = []): Promise<Module> {
  await Promise.all(names.map((name) => bring(import.meta.resolve(`/${name}`))));
  return load();
}

/**
 * The file may still come: whoever needs it offers another try in its own place. Other failures are a page's own, or
 * the server no longer has this version's files.
 */
export const hasNotArrived = (failure: unknown) =>
  failure instanceof RemoteException && failure.httpStatus !== 404;

function bring(file: string): Promise<void> {
  let arrival = files.get(file);
  if (!arrival) {
    const ask = () => fetchFile(file).catch(() => fetchFile(file, 'reload'));
    arrival = file.endsWith('.css') ? addStyles(file).catch(() => ask().then(() => addStyles(file))) : ask();
    files.set(file, arrival);
    arrival.catch(() => files.delete(file));
  }
  return arrival;
}

function addStyles(file: string): Promise<void> {
  if ([...document.styleSheets].some(({ href }) => href === file)) return Promise.resolve();
  const element = document.createElement('link');
  element.rel = 'stylesheet';
  element.crossOrigin = '';
  element.href = file;
  return new Promise((resolve, reject) => {
    element.onload = () => resolve();
    element.onerror = () => {
      element.remove();
      reject(new RemoteException('network'));
    };
    document.head.append(element);
  });
}

/**
 * Fills the browser's own store, where the import finds the file. A preload would do the same, but once it has failed,
 * older Chromes have the import fail too, for good.
 */
async function fetchFile(file: string, cache?: RequestCache): Promise<void> {
  // An installed app has most of them.
  if (await globalThis.caches?.match(file).catch(() => undefined)) return;
  const response = await fetch(file, { cache }).catch(() => {
    throw new RemoteException('network');
  });
  // A hot spot answers with a page of its own, and with status 200.
  if (!response.ok || response.headers.get('content-type')?.includes('html'))
    throw new RemoteException('unknown', { httpStatus: response.status });
  await response.blob();
}
