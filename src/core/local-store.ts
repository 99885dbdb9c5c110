import { EncryptedStore } from './encrypted-store';
import { log } from './log';

/**
 * What the app remembers on this device: JSON values by key, encrypted on disk, with a copy in memory for whoever
 * can't wait. A store that can't be opened is an empty one that lasts until the page is left.
 *
 * What it returns belongs to everybody: never change it, write a new value.
 */
export class LocalStore {
  readonly #disk: EncryptedStore;
  readonly #memory = new Map<string, unknown>();
  readonly #otherTabs: BroadcastChannel;
  readonly #listeners = new Set<(key: string) => void>();
  #loaded?: Promise<void>;
  /** Disk work is done in turn: two writes of one key land in the order they were asked for. */
  #last: Promise<unknown> = Promise.resolve();

  constructor(name: string) {
    this.#disk = new EncryptedStore(name);
    this.#otherTabs = new BroadcastChannel(name);
    this.#otherTabs.onmessage = ({ data: key }: MessageEvent<string>) => this.#readAgain(key);
  }

  /** Awaited once, before the first page. */
  load(): Promise<void> {
    this.#loaded ??= this.#inTurn('load', async () => {
      for (const [key, value] of await this.#disk.readAll()) {
        if (!this.#memory.has(key)) this.#memory.set(key, value);
      }
    }).then(() => {});
    return this.#loaded;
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
  write(key: string, value: unknown): Promise<boolean> {
    this.#memory.set(key, value);
    return this.#inTurn(key, async () => {
      await (value === undefined ? this.#disk.remove(key) : this.#disk.write(key, value));
      this.#otherTabs.postMessage(key);
    });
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
    await this.#inTurn(key, async () => {
      const value = await this.#disk.read(key);
      // A value written here meanwhile is the newer one.
      if (this.#memory.get(key) === before) this.#memory.set(key, value);
    });
    for (const listener of this.#listeners) listener(key);
  }

  #inTurn(key: string, work: () => Promise<void>): Promise<boolean> {
    const done = this.#last.then(work).then(
      () => true,
      (error) => {
        log.error(`local store, ${key}`, error);
        return false;
      },
    );
    this.#last = done;
    return done;
  }
}

export const localStore = new LocalStore('LOCAL_DB');
