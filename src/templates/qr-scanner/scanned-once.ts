/** How long after a code no other one is taken. */
const PAUSE = 3000;

/** Cameras lose a code for a moment when they start, or focus anew. */
const GONE_AFTER = 2000;

/** Keeps a code that stays before the camera from acting again and again. */
export class ScannedOnce {
  #last?: string;
  #acceptedAt = Number.NEGATIVE_INFINITY;
  #missedSince?: number;

  /** Whether the last code may still be there. */
  get isHeld(): boolean {
    return this.#last !== undefined;
  }

  /** To be told of all codes in each picture: one that has left counts again. */
  see(texts: string[], now = performance.now()): void {
    if (this.#last === undefined || texts.includes(this.#last)) this.#missedSince = undefined;
    else {
      this.#missedSince ??= now;
      if (now - this.#missedSince >= GONE_AFTER) this.forget();
    }
  }

  accepts(text: string, now = performance.now()): boolean {
    if (text === this.#last || now - this.#acceptedAt <= PAUSE) return false;
    this.#last = text;
    this.#acceptedAt = now;
    return true;
  }

  /** The customer wants the same code once more. */
  forget(): void {
    this.#last = undefined;
  }

  /** The camera starts anew: until it shows something, nothing has left. */
  resume(): void {
    this.#missedSince = undefined;
  }
}
