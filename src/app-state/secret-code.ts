import type { AppException } from '@/core/failures';
import type { JsonMap } from '@/entities/codecs';

const LIFETIME = 300_000;

/**
 * The wallet's secret code as the server last accepted it, already encoded, in memory only. It serves later
 * money operations for 300 seconds after the last accepted check.
 */
class SecretCode {
  #held?: { code: JsonMap; until: number };
  #timer?: ReturnType<typeof setTimeout>;
  readonly #listeners = new Set<() => void>();

  constructor() {
    // A phone in a pocket stops its timers: the deadline is looked at again when the app comes back.
    globalThis.document?.addEventListener('visibilitychange', () => this.current());
  }

  hold(code: { em?: string; secret?: string }): void {
    clearTimeout(this.#timer);
    this.#held = { code, until: Date.now() + LIFETIME };
    this.#timer = setTimeout(() => this.current(), LIFETIME);
  }

  /** The held code's fields for a request body; nothing once its time is over. */
  current(): JsonMap | undefined {
    if (this.#held && Date.now() >= this.#held.until) {
      this.drop();
      for (const listener of this.#listeners) listener();
    }
    return this.#held?.code;
  }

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

const REFUSED_CODE = /^BR_200_200-(19[0-3]|PIN_|KEYPAD_)/;

/** A held code that the server has turned down is asked for anew the next time. */
export function dropRefusedCode(failure: AppException): void {
  const code = failure.type === 'remote' ? failure.serverError?.businessCode : undefined;
  if (code && REFUSED_CODE.test(code)) secretCode.drop();
}
