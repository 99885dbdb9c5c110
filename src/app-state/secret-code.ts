import { mayRefuseCode } from '@/api/error-messages';
import { http } from '@/core/http-client';
import type { JsonMap } from '@/entities/codecs';

const LIFETIME = 300_000;

/**
 * The wallet's secret code as the server last accepted it, already encoded, in memory only. It serves later
 * money operations for 300 seconds after the last accepted check.
 */
class SecretCode {
  #held?: { code?: JsonMap; since: number };
  #timer?: ReturnType<typeof setTimeout>;
  readonly #listeners = new Set<() => void>();

  constructor() {
    // A phone in a pocket stops its timers: the deadline is looked at again when the app comes back.
    globalThis.document?.addEventListener('visibilitychange', () => this.current());
  }

  hold(code: { em?: string; secret?: string }): void {
    clearTimeout(this.#timer);
    this.#held = { code, since: Date.now() };
    this.#timer = setTimeout(this.#expire, LIFETIME);
  }

  #expire = (): void => {
    this.drop();
    for (const listener of this.#listeners) listener();
  };

  /** The held code's fields for a request body; nothing once its time is over. */
  current(): JsonMap | undefined {
    const age = Date.now() - (this.#held?.since ?? 0);
    // Younger than nothing is a code whose phone has had its clock set back.
    if (this.#held && (age < 0 || age >= LIFETIME)) this.#expire();
    return this.#held?.code;
  }

  /** The server takes it no longer. What it has opened still closes when its time is over. */
  forget(): void {
    if (this.#held) this.#held.code = undefined;
  }

  /** For another customer: nothing is open that would have to close. */
  drop(): void {
    clearTimeout(this.#timer);
    this.#held = undefined;
  }

  onExpired(listener: () => void): () => void {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }
}

export const secretCode = new SecretCode();

/** A held code that the server has turned down is asked for anew the next time. */
http.onRefused(({ body }, refusal) => {
  const keypad = mayRefuseCode(refusal) && secretCode.current()?.em;
  if (keypad && JSON.stringify(body ?? {}).includes(JSON.stringify(keypad))) secretCode.forget();
});
