import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import type { RunnerTexts } from '../texts';
import { boundsOf, readDay } from './form-dates';

const flag = opt(z.boolean());

export const CommonsFormValidation = z.object({ name: text, is_required: flag, error_message: opt(text) });
type Commons = z.output<typeof CommonsFormValidation>;

export const InputFormValidation = z.extend(CommonsFormValidation, {
  type: opt(text),
  min_length: opt(z.int()),
  max_length: opt(z.int()),
  min_number: opt(z.int()),
  max_number: opt(z.int()),
  regex: opt(text),
  must_contain_uppercase_english_letter: flag,
  must_contain_lowercase_english_letter: flag,
  must_contain_digit: flag,
  must_contain_special_character: flag,
  authorized_characters: opt(text),
  forbidden_characters: opt(text),
});
type Rules = z.output<typeof InputFormValidation>;

type Check<Data> = (data: Data, value: unknown, T: RunnerTexts) => string | undefined;

/** The service's own message takes the place of each of ours. */
const worded =
  <Data extends { error_message?: string }>(check: Check<Data>): Check<Data> =>
  (data, value, T) => {
    const error = check(data, value, T);
    return error && (data.error_message ?? error);
  };

/** Blanks and signs that only make a number readable don't count. */
export const isNumeric = (type?: string) => /^(currency|number|phoneNumber)$/.test(type ?? '');
export const lengthOf = (value: string, type?: string) =>
  isNumeric(type) ? value.replace(/\D/g, '').length : [...new Intl.Segmenter().segment(value)].length;

const NUMBER = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i;

function sizeError(rules: Rules, value: string, T: RunnerTexts): string | undefined {
  const { min_length, max_length, min_number, max_number, type } = rules;
  const length = lengthOf(value, type);
  if (min_length !== undefined && length < min_length) return T.minLength(min_length);
  if (max_length !== undefined && length > max_length) return T.maxLength(max_length);
  if (!NUMBER.test(value)) return undefined;
  if (min_number !== undefined && Number(value) < min_number) return T.minNumber(min_number);
  if (max_number !== undefined && Number(value) > max_number) return T.maxNumber(max_number);
}

/** A pattern that can't be compiled refuses nothing. */
function matches(pattern: string, value: string): boolean {
  try {
    return new RegExp(pattern).test(value);
  } catch {
    return true;
  }
}

function contentError(rules: Rules, value: string, T: RunnerTexts): string | undefined {
  const { regex, authorized_characters: authorized, forbidden_characters: forbidden } = rules;
  if (regex !== undefined && !matches(regex, value)) return T.pattern(regex);
  if (rules.must_contain_uppercase_english_letter && !/[A-Z]/.test(value)) return T.upperCase;
  if (rules.must_contain_lowercase_english_letter && !/[a-z]/.test(value)) return T.lowerCase;
  if (rules.must_contain_digit && !/\d/.test(value)) return T.digit;
  if (rules.must_contain_special_character && !/[!@#$%^&*]/.test(value)) return T.specialCharacter;
  const characters = value.split('');
  if (authorized !== undefined && characters.some((character) => !authorized.includes(character))) {
    return T.authorizedCharacters(authorized);
  }
  if (forbidden && characters.some((character) => forbidden.includes(character))) {
    return T.forbiddenCharacters(forbidden);
  }
}

const typedText = (...checks: (typeof sizeError)[]) =>
  worded<Rules>((rules, value, T) => {
    const typed = String(value ?? '');
    if (!typed) return rules.is_required ? T.required : undefined;
    return checks.map((check) => check(rules, typed, T)).find(Boolean);
  });

export const validateInput = typedText(sizeError, contentError);
export const validateCode = typedText(sizeError);

export const validateChoice = worded<Commons>(({ is_required }, value, T) =>
  is_required && value === null ? T.required : undefined,
);

export const validateDate = worded<Commons & Parameters<typeof boundsOf>[0]>((data, value, T) => {
  const date = readDay(value);
  if (!date) return validateChoice(data, value, T);
  const { min, max } = boundsOf(data);
  const written = (bound: Date) => bound.toLocaleDateString(T.locale, { timeZone: 'UTC' });
  if (min && date < min) return T.earliestDate(written(min));
  if (max && date > max) return T.latestDate(written(max));
});

export const validateCheckbox = worded<{ must_be?: boolean; error_message?: string }>(
  ({ must_be }, value, T) => {
    if (must_be === undefined || value === must_be) return undefined;
    return must_be ? T.checked : T.unchecked;
  },
);
