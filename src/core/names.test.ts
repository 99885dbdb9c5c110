import { expect, test } from 'vitest';
import { getThumbnailLetters } from './names';

test.each([
  ['jean dupont', 'JD'],
  ['jean paul dupont', 'JP'],
  ['jean', 'J'],
  ['jean  dupont', 'J'],
  ['ياسمين حداد', 'يح'],
  ['', '#'],
  [' jean', ''],
  [undefined, ''],
])('the initials of %j are %j', (name, letters) => {
  expect(getThumbnailLetters(name)).toBe(letters);
});
