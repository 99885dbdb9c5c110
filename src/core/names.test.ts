import { expect, test } from 'vitest';
import { initialsOf } from './names';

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
  expect(initialsOf(name)).toBe(letters);
});
