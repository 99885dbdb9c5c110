/** Absent, empty, or the server's way of saying so: "null" and "NULL". A text of blanks is not blank. */
export function isBlank(value: string | null | undefined): value is null | undefined {
  return !value || value === 'null' || value === 'NULL';
}

const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', '#x27': "'", '#x2F': '/' };

/** What a person would read of an HTML text: tags dropped, character references decoded. Never markup. */
export function plainText(text: string | null | undefined): string {
  if (!text || !/[<&]/.test(text)) return text ?? '';
  // HTML would read the "&currency=" of an address as "¤cy=".
  const html = text.replace(/&(?=[^\s&;=]+=)/g, '&amp;');
  // Nearly all that is left are the few references that page templates write: no need for a document of their own.
  if (!/<|&(?!(?:amp|lt|gt|quot|#x27|#x2F);)/.test(html)) {
    return html.replace(/&([#\w]+);/g, (_, name) => ENTITIES[name] ?? '');
  }
  return new DOMParser().parseFromString(html, 'text/html').body.textContent ?? '';
}

/** A person's name as a label: some servers write blanks as "/". */
export const personLabel = (name: string) => plainText(name.replaceAll('/', ' '));

/** A path that the server names, with or without its first "/", and perhaps with character references in it. */
export function formattedPath(path: string): string {
  const plain = plainText(path);
  return plain.startsWith('/') ? plain : `/${plain}`;
}
