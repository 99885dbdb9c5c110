import { twoDigits } from '@/core/dates';
import type { Season } from './catalogue/tile';
import { tvTexts } from './texts';

/** "45m", "1h 30m" */
export function formatDuration(seconds: number): string {
  const hours = Math.trunc(seconds / 3600);
  const minutes = `${Math.trunc(seconds / 60) % 60}m`;
  return hours < 1 ? minutes : `${hours}h ${minutes}`;
}

const formatTime = (date: Date) => [date.getHours(), date.getMinutes()].map(twoDigits).join(':');

function dayWord(date: Date): string | undefined {
  const isIn = (days: number) =>
    date.toDateString() === new Date(Date.now() + days * 86_400_000).toDateString();
  if (isIn(0)) return tvTexts().today;
  if (isIn(1)) return tvTexts().tomorrow;
}

const dayAndMonth = (date: Date) => `${date.getDate()}/${date.getMonth() + 1}`;

/** "Demain • 20:45 - 22:30" */
export const formatDate = (start: Date, end: Date) =>
  `${dayWord(start) ?? `${dayAndMonth(start)}/${start.getFullYear()}`} • ${formatTime(start)} - ${formatTime(end)}`;

/** "14/2, 20:45" */
export const formatDateForEpgTile = (date: Date) =>
  `${dayWord(date) ?? dayAndMonth(date)}, ${formatTime(date)}`;

export const seasonName = ({ Title, SeasonNumber }: Season) =>
  Title ?? `${tvTexts().season} ${SeasonNumber ?? ''}`.trim();

/** Asks the platform's picture service for the size that is shown. It wants "726.0" for 726. */
export function sizedImageUrl(
  url: string,
  width: number,
  height: number,
  mode: 'resize' | 'crop' = 'resize',
) {
  const pixels = (length: number) => {
    const scaled = length * Math.ceil(devicePixelRatio);
    return Number.isInteger(scaled) ? scaled.toFixed(1) : String(scaled);
  };
  return `${url}${url.includes('?') ? '&' : '?'}m=${mode}&w=${pixels(width)}&h=${pixels(height)}`;
}
