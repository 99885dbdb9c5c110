import { dequal } from 'dequal/lite';

type Listener<State> = (state: State, previous: State) => void;

/**
 * Base of every state holder: one immutable state, replaced field by field with `emit`.
 * Listeners hear of each change in order, after the call that made it has returned.
 */
export class Cubit<State extends object> {
  #state: State;
  #closed = false;
  readonly #listeners = new Set<Listener<State>>();
  readonly #pending: [state: State, previous: State][] = [];
  readonly #newest = new Map<string, symbol>();

  constructor(initial: State) {
    this.#state = initial;
  }

  get state(): State {
    return this.#state;
  }

  /** Work still under way when its page closes asks this before it goes on. */
  get closed(): boolean {
    return this.#closed;
  }

  protected emit(changes: Partial<State>): void {
    if (this.#closed) return;
    const previous = this.#state;
    const next = { ...previous, ...changes };
    if (dequal(next, previous)) return;
    this.#state = next;
    if (this.#pending.push([next, previous]) === 1) queueMicrotask(() => this.#deliver());
  }

  /**
   * The newest answer wins: the check that this returns holds until the next request begins or the holder closes.
   * Requests that don't outdate each other name different subjects.
   */
  protected beginRequest(subject = ''): () => boolean {
    const request = Symbol();
    this.#newest.set(subject, request);
    return () => !this.#closed && this.#newest.get(subject) === request;
  }

  /** The answer that is on its way no longer counts. */
  protected dropRequest(subject = ''): void {
    this.#newest.delete(subject);
  }

  #deliver(): void {
    for (const [state, previous] of this.#pending.splice(0)) {
      for (const listener of [...this.#listeners]) {
        try {
          listener(state, previous);
        } catch (error) {
          reportError(error);
        }
      }
    }
  }

  subscribe = (listener: Listener<State>): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  close(): void {
    this.#closed = true;
    this.#listeners.clear();
  }
}
