const ISO_8601 =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ](\d\d):?(\d\d)(?::?(\d\d)(?:[.,](\d{1,3})\d*)?)?(Z|[+-]\d\d(?::?\d\d)?)?)?$/i;

/** An ISO 8601 text as a moment. Without a zone it is local time, a date alone too (`new Date` takes that as UTC). */
export function toDateTime(text: string | undefined): Date | undefined {
  const [, year, month, day, hour = '00', minute = '00', second = '00', fraction = '0', zone = ''] =
    ISO_8601.exec(text ?? '') ?? [];
  if (!year) return undefined;
  const offset = zone.length > 1 ? `${zone.slice(0, 3)}:${zone.slice(3).replace(':', '') || '00'}` : zone;
  const date = new Date(
    `${year}-${month}-${day}T${hour}:${minute}:${second}.${fraction}${offset.toUpperCase()}`,
  );
  return Number.isNaN(date.getTime()) ? undefined : date;
}

export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "yyyy-MM-dd" in local time, as the server reads dates; empty without a date. */
export function isoDay(date: Date | undefined): string {
  if (!date) return '';
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** The moment of a line in the request log: "2024-03-05 5:08". */
export function dateFormatLog(now = new Date()): string {
  return `${isoDay(now)} ${now.getHours() % 12 || 12}:${twoDigits(now.getMinutes())}`;
}
