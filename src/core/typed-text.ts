/** What an Arabic keyboard types, with the digits and the point that servers read. */
export const latinDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replaceAll('٫', '.');

/**
 * A line of text as whoever typed or pasted it sees it: without marks of direction and other unseen signs, and with
 * plain digits, blanks and hyphens. Joiners stay where they shape a letter or a picture.
 */
export const plainSigns = (text: string) =>
  latinDigits(text)
    .replace(/[\u00ad\u061c\u200b\u200e\u200f\u202a-\u202e\u2060-\u206f\ufeff]/g, '')
    .replace(/(^|[\s\p{P}\d\p{sc=Latin}])[\u200c\u200d]+/gu, '$1')
    .replace(/\s/g, ' ')
    .replace(/[‐-―−]/g, '-');

/** Each text without its blanks, the first of equal ones only. */
export const distinctNumbers = (texts: string[]) => [
  ...new Set(texts.map((text) => text.replaceAll(' ', ''))),
];

const APOSTROPHES = /['’‘ʼʻ´`′]/g;

/** "N’Guessan" as servers write it: keyboards and address books have many apostrophes. */
export const plainApostrophes = (text: string) => text.replace(APOSTROPHES, "'");

/**
 * What a search compares, on both sides: lower case, without accents; apostrophes and hyphens are blanks, and none stands
 * at the ends. In Arabic, letters that many write for one another are one, and none is stretched.
 */
export const searchable = (text: string) =>
  plainSigns(text)
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\p{M}ـ]/gu, '')
    .replaceAll('ى', 'ي')
    .replaceAll('ة', 'ه')
    .replace(APOSTROPHES, ' ')
    .replace(/[ -]+/g, ' ')
    .trim();
