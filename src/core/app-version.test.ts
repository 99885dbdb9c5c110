import { expect, test } from 'vitest';
import { isAppVersionGreaterThan } from './app-version';

test.each([
  ['120', '121', true],
  ['121', '121', false],
  ['99', '100', true],
  ['1.2', '1.3', false],
  ['120', '', false],
])('installed %s, offered %s', (current, version, newer) => {
  expect(isAppVersionGreaterThan(current, version)).toBe(newer);
});
