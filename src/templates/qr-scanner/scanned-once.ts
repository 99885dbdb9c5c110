/** How long after a code no other one is taken. */
const PAUSE = 3000;

/** Cameras lose a code for a moment when they start, or focus anew. */
const GONE_AFTER = 2000;

/** Keeps codes that stay before the camera from acting again and again. */
export class ScannedOnce {
  /** Those that have acted, and since when each is missed. */
  readonly #held = new Map<string, number | undefined>();
  #acceptedAt = Number.NEGATIVE_INFINITY;

  /** Whether a code that has acted may still be there. */
  get isHeld(): boolean {
    return this.#held.size > 0;
  }

  /** To be told of all codes in each picture: one that has left counts again. */
  see(texts: string[], now = performance.now()): void {
    for (const [text, missedSince = now] of this.#held) {
      if (now - missedSince >= GONE_AFTER && !texts.includes(text)) this.#held.delete(text);
      else this.#held.set(text, texts.includes(text) ? undefined : missedSince);
    }
  }

  accepts(text: string, now = performance.now()): boolean {
    if (this.#held.has(text) || now - this.#acceptedAt <= PAUSE) return false;
    this.#held.set(text, undefined);
    this.#acceptedAt = now;
    return true;
  }

  /** The customer wants the same code once more. */
  forget(): void {
    this.#held.clear();
  }

  /** The camera starts anew: until it shows something, nothing has left. */
  resume(): void {
    for (const text of this.#held.keys()) this.#held.set(text, undefined);
  }
}
