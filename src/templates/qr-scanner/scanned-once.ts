/** How long after a code no other one is taken. */
const PAUSE = 3000;

/** Keeps a code that stays before the camera from acting again and again. */
export class ScannedOnce {
  #text?: string;
  #acceptedAt = Number.NEGATIVE_INFINITY;
  #resumedAt = Number.NEGATIVE_INFINITY;

  accepts(text: string, now = performance.now()): boolean {
    const isTooSoon = now - this.#acceptedAt <= PAUSE;
    const isStillThere = text === this.#text && now - this.#resumedAt <= PAUSE;
    if (isTooSoon || isStillThere) return false;
    this.#text = text;
    this.#acceptedAt = now;
    return true;
  }

  /** The customer is back and has had no time yet to turn the camera away. */
  resume(now = performance.now()): void {
    this.#resumedAt = now;
  }
}
