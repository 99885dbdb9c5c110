/** Whether the build number `version` is newer than `current`; false when either isn't an integer. */
export function isAppVersionGreaterThan(current: string, version: string): boolean {
  const isInteger = (text: string) => /^\s*[+-]?\d+\s*$/.test(text);
  return isInteger(current) && isInteger(version) && Number(version) > Number(current);
}
