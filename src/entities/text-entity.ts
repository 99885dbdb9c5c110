import * as z from 'zod/mini';
import { colour, integerText, opt, optOr, strictEnum, text } from './codecs';

/** A text with its own colours. */
export const TextEntity = z.object({
  text: opt(text),
  color: colour,
  /** `color` for the dark theme. */
  darkColor: colour,
  maxLine: integerText,
});
export type TextEntity = z.output<typeof TextEntity>;

/** Two texts, one after the other. */
export const RichTextEntity = z.object({
  first: opt(TextEntity),
  second: opt(TextEntity),
  alignment: optOr(strictEnum('TOP', 'MIDDLE', 'BOTTOM'), 'MIDDLE'),
});
export type RichTextEntity = z.output<typeof RichTextEntity>;
