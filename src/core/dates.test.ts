import { expect, test } from 'vitest';
import { dateFormatLog, isoDay, toDateTime } from './dates';

const evening = new Date(2024, 2, 5, 17, 8);

test.each([
  ['2024-03-05', new Date(2024, 2, 5)],
  ['20240305', new Date(2024, 2, 5)],
  ['2024-03-05 17:08', evening],
  ['2024-03-05T17:08:00.000+0000', new Date(Date.UTC(2024, 2, 5, 17, 8))],
  ['2024-03-05T17:08:00.123456+01', new Date(Date.UTC(2024, 2, 5, 16, 8, 0, 123))],
  ['2024-03-05t17:08:00z', new Date(Date.UTC(2024, 2, 5, 17, 8))],
  ['2024-13-01', undefined],
  ['5 March 2024', undefined],
  ['5', undefined],
  [undefined, undefined],
])('%j as a moment', (text, expected) => {
  expect(toDateTime(text)).toEqual(expected);
});

test('dates as the server and the log read them', () => {
  expect(isoDay(evening)).toBe('2024-03-05');
  expect(isoDay(undefined)).toBe('');
  expect(dateFormatLog(evening)).toBe('2024-03-05 5:08');
  expect(dateFormatLog(new Date(2024, 2, 5, 0, 5))).toBe('2024-03-05 12:05');
});
