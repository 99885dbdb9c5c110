import { toDateTime } from '@/core/dates';

/** A date of a form. Its fields count as written, in UTC, unless it names a zone. */
export function readDate(written: unknown): Date | undefined {
  if (typeof written !== 'string') return undefined;
  // Only what has no zone yet reads with one added.
  return toDateTime(`${written}T00:00Z`) ?? toDateTime(`${written}Z`) ?? toDateTime(written);
}

/** Bounds in the wrong order bound nothing. */
export function boundsOf(data: { minimum_date?: string; maximum_date?: string }): { min?: Date; max?: Date } {
  const min = readDate(data.minimum_date);
  const max = readDate(data.maximum_date);
  return min && max && min > max ? {} : { min, max };
}
