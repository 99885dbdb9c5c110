import { expect, test } from 'vitest';
import { ScannedOnce } from './scanned-once';

test('a code acts once, however long the camera sees it, and no other one follows at once', () => {
  const codes = new ScannedOnce();
  expect(codes.accepts('a', 0)).toBe(true);
  expect(codes.accepts('a', 60_000)).toBe(false);
  expect(codes.accepts('b', 3000)).toBe(false);
  expect(codes.accepts('b', 3001)).toBe(true);
});

test('two codes in one picture don’t act in turn', () => {
  const codes = new ScannedOnce();
  expect(codes.accepts('a', 0)).toBe(true);
  expect(codes.accepts('b', 4000)).toBe(true);
  codes.see(['a', 'b'], 8000);
  expect(codes.accepts('a', 8000)).toBe(false);
});

test.each<[string, boolean, (codes: ScannedOnce) => void]>([
  ['it has only been lost while the camera focused', false, (codes) => codes.see([], 11_900)],
  [
    'the camera has been off',
    false,
    (codes) => {
      codes.resume();
      codes.see([], 80_000);
    },
  ],
  ['it lies beside the frame', false, (codes) => codes.see(['b', 'a'], 13_000)],
  ['it has left the picture', true, (codes) => codes.see(['b'], 12_000)],
  ['the customer has tapped', true, (codes) => codes.forget()],
])('a code counts again once it has left the picture, or after a tap: %s', (_, counts, happens) => {
  const codes = new ScannedOnce();
  codes.accepts('a', 0);
  codes.see([], 10_000);
  happens(codes);
  expect(codes.accepts('a', 90_000)).toBe(counts);
});
