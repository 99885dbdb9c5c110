import { settings } from '@/core/settings';
import { encryptSecretCode } from './encrypt-code';
import type { GenerateKeyboardEntity } from './keyboard';

/**
 * The one place where a code stands while it is typed: the places of its keys, never its digits. Whoever is given
 * it must not keep it; it is wiped as soon as the code has been taken or refused.
 */
export class TypedCode {
  readonly #places = new Uint8Array(settings.secretCodeLength);
  #length = 0;

  constructor(readonly keyboard: GenerateKeyboardEntity) {}

  get length(): number {
    return this.#length;
  }

  add(place: number): void {
    if (this.#length < this.#places.length) this.#places[this.#length++] = place;
  }

  removeLast(): void {
    if (this.#length) this.#places[--this.#length] = 0;
  }

  /** What `getPinPadPosition` gives for the code. */
  positions(): string {
    return Array.from(this.#places.subarray(0, this.#length), (place) => place.toString(12)).join('');
  }

  /** Whether it is one digit alone, or digits that follow each other. */
  isGuessable(): boolean {
    const digits = [...this.#places.subarray(0, this.#length)].map((place) =>
      Number(this.keyboard.seq?.[place]),
    );
    const steps = new Set(digits.slice(1).map((digit, index) => digit - (digits[index] ?? 0)));
    const [step = 2, another] = steps;
    return another === undefined && Math.abs(step) <= 1;
  }

  encrypted(key: { publicKey?: string; usage?: string }): Promise<string> {
    const { seq = '' } = this.keyboard;
    const digits = Array.from(this.#places.subarray(0, this.#length), (place) => seq[place]).join('');
    return encryptSecretCode(digits, key);
  }

  wipe(): void {
    this.#places.fill(0);
    this.#length = 0;
  }
}
