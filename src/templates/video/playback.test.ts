import { expect, test } from 'vitest';
import { getDurationAsString } from './playback';

test.each([
  [65.9, '01:05'],
  [3599, '59:59'],
  [3600, '01:00:00'],
  [360_123, '100:02:03'],
  [-4, '00:00'],
  [Number.POSITIVE_INFINITY, '00:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(getDurationAsString(seconds)).toBe(text);
});
