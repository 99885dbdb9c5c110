/** Reads the standard and the URL-safe alphabet, and throws for any other text. */
export function bytesOf(base64: string): Uint8Array<ArrayBuffer> {
  const characters = atob(base64.replaceAll('-', '+').replaceAll('_', '/'));
  // Every page's template comes through here, and `Uint8Array.from` takes many times as long.
  const bytes = new Uint8Array(characters.length);
  for (let at = 0; at < bytes.length; at++) bytes[at] = characters.charCodeAt(at);
  return bytes;
}

/** Throws too when the bytes aren't UTF-8. */
export const textOf = (base64: string) => new TextDecoder('utf-8', { fatal: true }).decode(bytesOf(base64));

/** For keys and the like: files are too long for it. */
export const base64Of = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
