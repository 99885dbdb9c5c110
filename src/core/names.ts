import { plainApostrophes } from './typed-text';

/** The operator takes no longer one. */
export const LONGEST_NAME = 20;
export const isTooLongName = (name: string) => name.trim().length > LONGEST_NAME;

const OPERATORS_LETTERS = "a-zA-Z\u00C0-\u024F' -";
const whole = new RegExp(`^[${OPERATORS_LETTERS}]*$`);
const others = new RegExp(`[^${OPERATORS_LETTERS}]`, 'gu');

/** Letters of West African languages that have no accent to leave out. */
const BASE_LETTERS: Record<string, string> = {
  ɓ: 'b',
  ɖ: 'd',
  ɗ: 'd',
  ɛ: 'e',
  ɣ: 'g',
  ɩ: 'i',
  ɲ: 'n',
  ɔ: 'o',
  ʊ: 'u',
  ʋ: 'v',
};

const baseOf = (sign: string) =>
  BASE_LETTERS[sign] ?? (/\p{Script=Latin}/u.test(sign) ? sign.normalize('NFKD') : sign);

/** A name in the letters that the operator takes: "Adéṣọlá" is "Adésolá". Those of another script stay to be mended. */
export const inOperatorsLetters = (name: string) =>
  plainApostrophes(name)
    .normalize('NFC')
    .replace(others, (sign) => baseOf(sign).replace(/\P{L}/gu, ''));

export const isInOperatorsLetters = (name: string) => whole.test(name);

const initialOf = (word: string) => [...word][0]?.toUpperCase();

/** The initials that stand for a person without a picture. */
export function initialsOf(name: string | undefined): string {
  if (name === '') return '#';
  const [first = '', second] = name?.split(' ') ?? [];
  if (!second) return initialOf(name ?? '') ?? '';
  return first && `${initialOf(first)}${initialOf(second)}`;
}
