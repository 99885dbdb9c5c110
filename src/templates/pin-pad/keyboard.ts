import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { type Outcome, ParseException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { type JsonMap, opt, text, vital } from '@/entities/codecs';

const Key = z.object({ id: vital(text), type: opt(text), algorithm: opt(text), publicKey: vital(text) });

/** A keypad that the server has scrambled. */
export const GenerateKeyboardEntity = z.pipe(
  z.object({
    /** Tells the server which order the positions of a code belong to. */
    em: vital(text),
    /** The ten digits and two empty places, "-". */
    seq: vital(text),
    specific: opt(Key),
    specificParams: opt(Key),
  }),
  // The key that some operations have the code encrypted with. Backends know it by either name.
  z.transform(({ specific, specificParams = specific, ...keyboard }) => ({ ...keyboard, specificParams })),
);
export type GenerateKeyboardEntity = z.output<typeof GenerateKeyboardEntity>;

/** A new keypad: plain for `{}`, with a key for `{ hasSpecificEncryption: true, usage }`. */
export async function generateKeyboard(body: JsonMap): Promise<Outcome<GenerateKeyboardEntity>> {
  const answer = await post(GenerateKeyboardEntity, '/encode-wallet', body);
  return answer.andThen((keyboard) =>
    isBlank(keyboard.seq) || keyboard.seq.length < 12 ? err(new ParseException('invalid')) : ok(keyboard),
  );
}

/** Each character of the code as its place on the keypad, "0" to "b"; one that isn't there is left out. */
export const getPinPadPosition = (code: string, characters: readonly string[]): string =>
  [...code]
    .map((character) => characters.indexOf(character))
    .filter((place) => place >= 0 && place < 12)
    .map((place) => place.toString(12))
    .join('');
