/** What a shared object is registered and found under: its class, or an abstract class that it implements. */
type Key<T> = abstract new (...args: never[]) => T;

/** Holds the objects that the whole app shares. A maker looks up what it needs when it runs. */
export class Locator {
  readonly #entries = new Map<Key<unknown>, () => unknown>();

  singleton<T>(key: Key<T>, value: T): void {
    this.#entries.set(key, () => value);
  }

  lazySingleton<T>(key: Key<T>, make: () => T): void {
    let made: { value: T } | undefined;
    this.#entries.set(key, () => {
      made ??= { value: make() };
      return made.value;
    });
  }

  factory<T>(key: Key<T>, make: () => T): void {
    this.#entries.set(key, make);
  }

  has(key: Key<unknown>): boolean {
    return this.#entries.has(key);
  }

  get<T>(key: Key<T>): T {
    const entry = this.#entries.get(key);
    if (!entry) throw new Error(`${key.name} is not registered`);
    return entry() as T;
  }
}

export const locator = new Locator();
