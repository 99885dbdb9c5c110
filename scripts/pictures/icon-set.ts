import phosphor from '@iconify-json/ph/icons.json' with { type: 'json' };

const lines = (paths: string) =>
  `<g fill="none" stroke="currentColor" stroke-width="16" stroke-linecap="round" stroke-linejoin="round">${paths}</g>`;

/** Drawings that the set lacks, on its grid of 256 and with its line. */
const own: Record<string, string> = {
  'money-mark': lines(
    '<path d="M216 97V80a24 24 0 0 0-24-24H56a24 24 0 0 0-24 24v104a24 24 0 0 0 24 24h136a24 24 0 0 0 24-24v-9"/><circle cx="204" cy="136" r="28"/>',
  ),
  'money-mark-fill':
    '<path fill="currentColor" d="M56 48h136a32 32 0 0 1 32 32v12.900a46 46 0 1 0 0 86.200v4.900a32 32 0 0 1-32 32H56a32 32 0 0 1-32-32V80a32 32 0 0 1 32-32z"/><circle cx="204" cy="136" r="30" fill="currentColor"/>',
};

const set: Record<string, { body: string }> = phosphor.icons;

/** The drawing in one colour, on a grid of 256. */
export function drawing(name: string, color: string): string {
  const body = own[name] ?? set[name]?.body;
  if (!body) throw new Error(`The icon set has no ${name}`);
  return body.replaceAll('currentColor', color);
}

/** The drawing with lines of one colour around a shade of another. */
export function shaded(name: string, line: string, shade: string, strength: number): string {
  return drawing(`${name}-duotone`, line).replace('opacity=".2"', `fill="${shade}" opacity="${strength}"`);
}
