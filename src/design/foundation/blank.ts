/** What views leave out: an absent value, an empty one or the text "null". Unlike `isBlank`, "NULL" is shown. */
export function isNullOrBlank<Value extends string | unknown[]>(
  value: Value | null | undefined,
): value is null | undefined {
  return !value || value.length === 0 || value === 'null';
}
