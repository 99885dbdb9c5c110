import { type DBSchema, type IDBPDatabase, openDB } from 'idb';

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
  /** In milliseconds since 1970. It stands in the clear, so that old values are found without reading them. */
  expires?: number;
}

interface Schema extends DBSchema {
  keys: { key: 'key'; value: CryptoKey };
  values: { key: string; value: Sealed; indexes: { expires: number } };
}

interface Opened {
  database: IDBPDatabase<Schema>;
  key: CryptoKey;
}

interface Transaction<Store> {
  store: Store;
  done: Promise<void>;
  commit(): void;
  abort(): void;
}

/**
 * Safari keeps the page that was left for Back, and with it what its store had yet to finish: the next page would wait for
 * that for ever. So whatever is asked for at once ends without the page.
 */
async function atOnce<Store, Value>(
  transaction: Transaction<Store>,
  ask: (store: Store) => Promise<Value>,
): Promise<Value> {
  const asked = ask(transaction.store);
  transaction.commit();
  const [value] = await Promise.all([asked, transaction.done]);
  return value;
}

/** What waits for an answer on the way can't do that: leaving the page undoes it. */
function inSteps<Given extends Transaction<unknown>>(transaction: Given): Given {
  const undo = () => {
    try {
      transaction.abort();
    } catch {
      // It is ending already.
    }
  };
  const stop = () => globalThis.removeEventListener?.('pagehide', undo);
  globalThis.addEventListener?.('pagehide', undo);
  transaction.done.then(stop, stop);
  return transaction;
}

/**
 * No script gets the key's bytes, so what one has copied of the store can't be read elsewhere. Whoever has the browser's
 * files can read everything: the key lies beside the values, in the clear.
 */
async function keyOf(database: IDBPDatabase<Schema>): Promise<CryptoKey> {
  const known = await atOnce(database.transaction('keys'), (keys) => keys.get('key'));
  if (known) return known;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const { store, done } = inSteps(database.transaction('keys', 'readwrite'));
  // Another tab may have been quicker, and have sealed values with its own.
  const key = (await store.get('key')) ?? made;
  await store.put(key, 'key');
  await done;
  return key;
}

/** Binds a value to its name, so that no value can stand in for another. */
export const cipher = (iv: Uint8Array<ArrayBuffer>, name: string) => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(name),
});

async function unseal(key: CryptoKey, name: string, record: Sealed | undefined): Promise<unknown> {
  if (!record || (record.expires ?? Number.POSITIVE_INFINITY) < Date.now()) return undefined;
  try {
    const json = await crypto.subtle.decrypt(cipher(record.iv, name), key, record.content);
    return JSON.parse(new TextDecoder().decode(json));
  } catch {
    return undefined;
  }
}

/**
 * JSON values by name, each encrypted; one that can no longer be read counts as absent. What is asked of a store is
 * done in turn: the last write stays, and nothing comes back after `clear`.
 */
export class EncryptedStore {
  readonly #name: string;
  #opening?: Promise<Opened>;
  #last: Promise<unknown> = Promise.resolve();

  constructor(name: string) {
    this.#name = name;
  }

  async #open(): Promise<Opened> {
    const database = await openDB<Schema>(this.#name, 1, {
      upgrade(created) {
        created.createObjectStore('keys');
        created.createObjectStore('values').createIndex('expires', 'expires');
      },
      terminated: () => {
        this.#opening = undefined;
      },
    });
    return { database, key: await keyOf(database) };
  }

  #inTurn<Value>(work: (opened: Opened) => Promise<Value>): Promise<Value> {
    const done = this.#last.then(() => {
      this.#opening ??= this.#open().catch((error) => {
        this.#opening = undefined;
        throw error;
      });
      return this.#opening.then(work);
    });
    this.#last = done.catch(() => {});
    return done;
  }

  read(name: string): Promise<unknown> {
    return this.#inTurn(async ({ database, key }) =>
      unseal(key, name, await atOnce(database.transaction('values'), (values) => values.get(name))),
    );
  }

  readAll(): Promise<[name: string, value: unknown][]> {
    return this.#inTurn(async ({ database, key }) => {
      const [names, records] = await atOnce(database.transaction('values'), (values) =>
        Promise.all([values.getAllKeys(), values.getAll()]),
      );
      return Promise.all(names.map(async (name, index) => [name, await unseal(key, name, records[index])]));
    });
  }

  write(name: string, value: unknown, expires?: number): Promise<void> {
    return this.#inTurn(async ({ database, key }) => {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const json = new TextEncoder().encode(JSON.stringify(value));
      const content = await crypto.subtle.encrypt(cipher(iv, name), key, json);
      const sealed = { iv, content, ...(expires && { expires }) };
      await atOnce(database.transaction('values', 'readwrite'), (values) => values.put(sealed, name));
    });
  }

  remove(name: string): Promise<void> {
    return this.#inTurn(({ database }) =>
      atOnce(database.transaction('values', 'readwrite'), (values) => values.delete(name)),
    );
  }

  clear(): Promise<void> {
    return this.#inTurn(({ database }) =>
      atOnce(database.transaction('values', 'readwrite'), (values) => values.clear()),
    );
  }

  /** Lets a value live until `expires`, if it is still there. */
  extend(name: string, expires: number): Promise<void> {
    return this.#inTurn(async ({ database }) => {
      const { store, done } = inSteps(database.transaction('values', 'readwrite'));
      const record = await store.get(name);
      if (record) await store.put({ ...record, expires }, name);
      await done;
    });
  }

  removeExpired(): Promise<void> {
    return this.#inTurn(async ({ database }) => {
      const { store, done } = inSteps(database.transaction('values', 'readwrite'));
      const expired = await store.index('expires').getAllKeys(IDBKeyRange.upperBound(Date.now()));
      await Promise.all(expired.map((name) => store.delete(name)));
      await done;
    });
  }
}
