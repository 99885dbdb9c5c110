/**
 * Whether any server reads a path as it stands. Some drop what follows a ";", take "\" or "//" for "/", or decode even
 * letters, or twice: such a path could climb out of a base address, or pass a proxy that limits another.
 */
export function isPlainPath(path: string): boolean {
  if (/\/\/|[;#]|%(3\d|[46][1-9a-f]|[57][\da])/i.test(path)) return false;
  try {
    const decoded = decodeURIComponent(path);
    return !/\\|(^|\/)\.\.?([;/]|$)|%[\da-f]{2}/i.test(decoded);
  } catch {
    return false;
  }
}
