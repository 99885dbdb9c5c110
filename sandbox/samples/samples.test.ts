/*
 * Checks in each language that a sample's data, sent as JSON, comes through its record's decoding
 * and encoding with every field intact.
 */
import { expect, test } from 'vitest';
import * as z from 'zod/mini';
import type { Language, Said } from '../kit/kit';
import type { Sample } from './sample';

/**
 * `eager` loads the modules at once, because `test.each` needs the whole list while tests are
 * being collected. A new sample exported from this folder joins by itself.
 */
const modules = import.meta.glob<Record<string, unknown>>(['./*.ts', '!./*.test.ts'], { eager: true });
const samples = Object.values(modules)
  .flatMap((module) => Object.values(module))
  .filter((value): value is Sample => typeof value === 'object' && value !== null && 'record' in value);

const languages: Language[] = ['fr', 'en', 'ar'];

test.each(samples)('$organismName reads every field of its sample', ({ record, sectionTitle, data }) => {
  for (const language of languages) {
    const say = (texts: Said) => texts[language];
    // The trip through JSON drops undefined fields, such as a missing `screenName`, which would
    // otherwise count as expected.
    const wire = JSON.parse(
      JSON.stringify({ sectionTitle: sectionTitle && say(sectionTitle), ...data({ say }) }),
    );
    // A field the record strips or changes fails here, while extra fields in the result, such as
    // defaults, are accepted.
    expect(z.encode(record, z.decode(record, wire))).toMatchObject(wire);
  }
});
