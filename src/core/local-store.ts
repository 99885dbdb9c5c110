import { err, ok } from 'neverthrow';
import { EncryptedStore } from './encrypted-store';
import { CacheException, type Outcome } from './failures';
import { log } from './log';

/**
 * What the app remembers on this device: JSON values by key, encrypted on disk, with a copy in memory for whoever
 * can't wait. Where a write fails, the copy serves until the page is left.
 *
 * What it returns belongs to everybody: never change it, write a new value.
 */
export class LocalStore {
  readonly #disk: EncryptedStore;
  readonly #memory = new Map<string, unknown>();
  readonly #otherTabs: BroadcastChannel;
  readonly #listeners = new Set<(key: string) => void>();
  #loading?: Promise<Outcome<void>>;

  constructor(name: string) {
    this.#disk = new EncryptedStore(name);
    this.#otherTabs = new BroadcastChannel(name);
    this.#otherTabs.onmessage = ({ data: key }: MessageEvent<string>) => {
      // By a timer, as those of a frozen window wait: it hears the others, but a reading that it begins ends only once it
      // wakes, and holds up all that they write.
      setTimeout(() => this.#readAgain(key).catch((error) => log.error('local store', error)));
    };
  }

  /**
   * Awaited before the first page, and tried anew after a failure: going on without would take the customer for a
   * stranger and write over their lists.
   */
  load(): Promise<Outcome<void>> {
    this.#loading ??= this.#load().then(
      () => ok(),
      (error) => {
        this.#loading = undefined;
        return err(new CacheException('fail', error));
      },
    );
    return this.#loading;
  }

  async #load(): Promise<void> {
    for (const [key, value] of await this.#disk.readAll()) {
      if (!this.#memory.has(key)) this.#memory.set(key, value);
    }
  }

  async read(key: string): Promise<unknown> {
    await this.load();
    return this.peek(key);
  }

  /** `read` without waiting, for after the start. */
  peek(key: string): unknown {
    return this.#memory.get(key);
  }

  /** False when the value will be lost with this page. */
  async write(key: string, value: unknown): Promise<boolean> {
    this.#memory.set(key, value);
    try {
      await (value === undefined ? this.#disk.remove(key) : this.#disk.write(key, value));
      this.#otherTabs.postMessage(key);
      return true;
    } catch (error) {
      log.error(`local store, ${key}`, error);
      return false;
    }
  }

  remove(key: string): Promise<boolean> {
    return this.write(key, undefined);
  }

  /** Tells of each value that another tab of the app has changed. */
  onChangedElsewhere(listener: (key: string) => void): () => void {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }

  async #readAgain(key: string): Promise<void> {
    const before = this.#memory.get(key);
    const value = await this.#disk.read(key);
    // What was written here meanwhile is newer.
    if (this.#memory.get(key) !== before) return;
    this.#memory.set(key, value);
    for (const listener of this.#listeners) listener(key);
  }
}

export const localStore = new LocalStore('LOCAL_DB');
