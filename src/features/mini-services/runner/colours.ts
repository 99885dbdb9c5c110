/** A colour of the engine as "#rrggbbaa". It writes the alpha first, and three digits for the same three twice. */
export function hexColor(written: string): string {
  const digits = written.replace('#', '');
  if (!/^[\da-f]+$/i.test(digits)) throw new Error(`"${written}" is no colour`);
  const { length } = written;
  const isShort = length === 3 || length === 4;
  const whole = isShort ? `ff${digits}${digits}` : length === 6 || length === 7 ? `ff${digits}` : digits;
  const argb = whole.padStart(8, '0').slice(-8).toLowerCase();
  return `#${argb.slice(2)}${argb.slice(0, 2)}`;
}

/** An empty text leaves the colour to the theme. */
export const strToColor = (written: string | undefined) => (written ? hexColor(written) : undefined);

function greyOf(colour: string): number {
  const channel = (place: number) => Number.parseInt(colour.slice(place, place + 2), 16);
  return 0.299 * channel(1) + 0.587 * channel(3) + 0.114 * channel(5);
}

/** Services are written for white pages: on a dark one, their dark texts are lightened. */
export function textColor(written: string | undefined): string | undefined {
  const colour = strToColor(written);
  if (!colour || greyOf(colour) > 120) return colour;
  return `color-mix(in oklab, white var(--lightening), ${colour})`;
}

/** A ground that the service has chosen: what stands on it takes the theme that can be read there. */
export function groundOf(written: string | undefined) {
  const background = strToColor(written);
  if (!background || background.endsWith('00')) return undefined;
  return {
    'data-theme': greyOf(background) > 128 ? 'light' : 'dark',
    style: { background, color: 'var(--on-surface)' },
  };
}
