/** Reads the standard and the URL-safe alphabet, and throws for any other text. */
export const bytesOf = (base64: string) =>
  Uint8Array.from(atob(base64.replaceAll('-', '+').replaceAll('_', '/')), (character) =>
    character.charCodeAt(0),
  );

/** Throws too when the bytes aren't UTF-8. */
export const textOf = (base64: string) => new TextDecoder('utf-8', { fatal: true }).decode(bytesOf(base64));

/** For keys and the like: files are too long for it. */
export const base64Of = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
