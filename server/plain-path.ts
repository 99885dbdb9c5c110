/** Whether a server that decodes a path, once or twice, or drops what follows a ";", could climb out of its base address. */
export function leavesItsFolder(path: string): boolean {
  try {
    return /(^|[\\/])\.\.([;\\/]|$)|%[\da-f]{2}/i.test(decodeURIComponent(path));
  } catch {
    return true;
  }
}

/**
 * Whether any server reads a path as a proxy in front that limits it. Some drop what follows a ";", take "\" or "//" for
 * "/", or decode letters.
 */
export const isPlainPath = (path: string) =>
  !/\/\/|\/\.\/|[\\;#]|%(3\d|5c|[46][1-9a-f]|[57][\da])/i.test(path) && !leavesItsFolder(path);
