import type { Page } from '@playwright/test';

/**
 * Everything that the app keeps on the device, decrypted with its own key, by name. With `more`, that is kept first,
 * as if the app had done it: load the page again to let it see.
 */
export const deviceStore = (
  page: Page,
  more: Record<string, unknown> = {},
): Promise<Record<string, unknown>> =>
  page.evaluate(async (more) => {
    const done = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const cipher = (name: string, iv: BufferSource) => ({
      name: 'AES-GCM',
      iv,
      additionalData: new TextEncoder().encode(name),
    });
    if (!(await indexedDB.databases()).length) {
      const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
        'encrypt',
        'decrypt',
      ]);
      const opening = indexedDB.open('LOCAL_DB', 1);
      opening.onupgradeneeded = () => {
        opening.result.createObjectStore('keys').put(key, 'key');
        opening.result.createObjectStore('values').createIndex('expires', 'expires');
      };
      (await done(opening)).close();
    }
    const kept: Record<string, unknown> = {};
    for (const { name: store = '' } of await indexedDB.databases()) {
      const database = await done(indexedDB.open(store));
      const values = () => database.transaction('values', 'readwrite').objectStore('values');
      const key: CryptoKey = await done(database.transaction('keys').objectStore('keys').get('key'));
      for (const [name, value] of Object.entries(store === 'LOCAL_DB' ? more : {})) {
        const iv = crypto.getRandomValues(new Uint8Array(12));
        const json = new TextEncoder().encode(JSON.stringify(value));
        const content = await crypto.subtle.encrypt(cipher(name, iv), key, json);
        await done(values().put({ iv, content }, name));
      }
      const now = values();
      const [names, sealed] = await Promise.all([done(now.getAllKeys()), done(now.getAll())]);
      for (const [index, { iv, content }] of sealed.entries()) {
        const name = String(names[index]);
        const json = await crypto.subtle.decrypt(cipher(name, iv), key, content);
        kept[name] = JSON.parse(new TextDecoder().decode(json));
      }
      database.close();
    }
    return kept;
  }, more);
