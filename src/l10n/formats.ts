import { isoDay } from '@/core/dates';
import { language, S } from './texts';

/** Each language's own forms, always with the digits 0 to 9. */
const locale = () => `${language()}-u-nu-latn`;

/** 1234.5 as "1,234.5", in French as "1 234,5": at most three decimals. */
export const formatNumber = (value: number) => new Intl.NumberFormat(locale()).format(value);

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * How long ago something happened: "Now", "12 min", "3 h", "Yesterday", then the date as "05-03-2024". What seems still
 * to come is new: the phone's clock is behind.
 */
export function formatDateTime(time: Date | undefined, now = new Date()): string {
  if (!time) return '';
  const distance = now.getTime() - time.getTime();
  if (distance >= DAY) {
    const yesterday = new Date(now.getTime() - DAY);
    if (time.toDateString() === yesterday.toDateString()) return S.label_yesterday;
    return isoDay(time).split('-').reverse().join('-');
  }
  if (distance >= HOUR) return S.label_hours_ago(Math.floor(distance / HOUR));
  if (distance >= 3 * MINUTE) return S.label_minutes_ago(Math.floor(distance / MINUTE));
  return S.label_now;
}
