import { expect, test } from 'vitest';
import { formatDateTime } from './formats';
import { setLanguage } from './texts';

test.each([
  ['2 minutes ago', new Date(2024, 2, 1, 0, 27, 1), 'Now'],
  ['3 minutes ago', new Date(2024, 2, 1, 0, 27), '3 min'],
  ['in 5 hours', new Date(2024, 2, 1, 5, 30), 'Now'],
  ['the day before, 24 hours ago', new Date(2024, 1, 29, 0, 20), 'Yesterday'],
  ['the day before that, 25 hours ago', new Date(2024, 1, 28, 23, 30), '28-02-2024'],
])('%s', async (_, time, text) => {
  await setLanguage('en');
  expect(formatDateTime(time, new Date(2024, 2, 1, 0, 30))).toBe(text);
});
