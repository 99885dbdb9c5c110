import { expect, test } from 'vitest';
import { ScannedOnce } from './scanned-once';

test('a code acts once, however long the camera sees it', () => {
  const codes = new ScannedOnce();
  expect(codes.accepts('a', 0)).toBe(true);
  expect(codes.accepts('a', 3000)).toBe(false);
  expect(codes.accepts('b', 3000)).toBe(false);
  expect(codes.accepts('a', 3001)).toBe(true);
});

test('who comes back to the camera can turn it away from the code, and to another', () => {
  const codes = new ScannedOnce();
  codes.accepts('a', 0);
  codes.resume(60_000);
  expect(codes.accepts('a', 62_000)).toBe(false);
  expect(codes.accepts('b', 62_000)).toBe(true);
  codes.resume(70_000);
  expect(codes.accepts('a', 70_000)).toBe(true);
});
