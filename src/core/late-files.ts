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
    arrival = file.endsWith('.css') ? bringStyles(file) : link(file).catch(() => ask(file));
    files.set(file, arrival);
    arrival.catch(() => files.delete(file));
  }
  return arrival;
}

async function bringStyles(file: string): Promise<void> {
  if ([...document.styleSheets].some(({ href }) => href === file)) return;
  await link(file, 'stylesheet').catch(() => ask(file).then(() => link(file, 'stylesheet')));
}

function link(file: string, rel?: string): Promise<void> {
  const element = document.createElement('link');
  element.rel = rel ?? (element.relList.supports('modulepreload') ? 'modulepreload' : 'preload');
  if (!rel) element.as = 'script';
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

/** A link that has failed isn't asked for again either. This fills the browser's own store, where the import finds it. */
async function ask(file: string): Promise<void> {
  const response = await fetch(file, { cache: 'reload' }).catch(() => {
    throw new RemoteException('network');
  });
  // A hot spot answers with a page of its own, and with status 200.
  if (!response.ok || response.headers.get('content-type')?.includes('html'))
    throw new RemoteException('unknown', { httpStatus: response.status });
  await response.blob();
}
