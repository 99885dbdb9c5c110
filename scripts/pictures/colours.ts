import { readFileSync } from 'node:fs';

export type Theme = 'light' | 'dark';

const tokens = readFileSync(new URL('../../src/design/foundation/tokens.css', import.meta.url), 'utf8');

/** A colour of the app's own schemes: `role('on-surface', 'dark')`. */
export function role(name: string, theme: Theme): string {
  const value = new RegExp(`--${name}: (?:light-dark\\((.+?), (.+?)\\)|(.+?));`).exec(tokens);
  if (!value) throw new Error(`tokens.css has no --${name}`);
  return value[3] ?? (theme === 'light' ? value[1] : value[2]) ?? '';
}

/** For pictures that look the same on light and on dark ground. */
export const colour = {
  orange: '#ff7900',
  amber: '#ffb71b',
  blue: '#4bb4e6',
  green: '#50be87',
  pink: '#ffb4e6',
  purple: '#a885d8',
  coral: '#ec6a50',
  cream: '#fff3e6',
  bark: '#5b3a2a',
  white: '#fff',
  /** Draws on all the others. */
  soil: '#2b1a10',
};
