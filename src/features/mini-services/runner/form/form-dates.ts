import { toDateTime } from '@/core/dates';

/** A date of a form. Its fields count as written, in UTC, unless it names a zone. */
export function readDate(written: unknown): Date | undefined {
  if (typeof written !== 'string') return undefined;
  // Only what has no zone yet reads with one added.
  return toDateTime(`${written}T00:00Z`) ?? toDateTime(`${written}Z`) ?? toDateTime(written);
}

/** The same without its time of day: bounds and what lies between them are days. */
export function readDay(written: unknown): Date | undefined {
  const date = readDate(written);
  date?.setUTCHours(0, 0, 0, 0);
  return date;
}

/** Bounds in the wrong order bound nothing. */
export function boundsOf(data: { minimum_date?: string; maximum_date?: string }): { min?: Date; max?: Date } {
  const min = readDay(data.minimum_date);
  const max = readDay(data.maximum_date);
  return min && max && min > max ? {} : { min, max };
}
