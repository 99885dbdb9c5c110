/*
 * Makes the round portraits a user can pick from, each on its own ground, and a plain grey-or-dark
 * figure whose colours follow the theme.
 */
import { role, type Theme } from './colours';
import { at, portrait, svg } from './parts';
import type { Name } from './people';

/**
 * Moves the origin to the middle of the 160 × 160 picture, where the portrait is drawn; 80 is half
 * its side.
 */
const avatar = (who: Name, ground: string) => svg(160, 160, at(80, 80, portrait(who, ground, 80)));

/**
 * Finished strings, since their grounds are the same in both themes; only the default one has to
 * be called with a theme.
 */
export const avatars = {
  'atom_avatar_female.svg': avatar('mariam', '#ffe2c9'),
  'atom_avatar_female_1.svg': avatar('awa', '#ffe2c9'),
  'atom_avatar_female_2.svg': avatar('salma', '#cdeaf9'),
  'atom_avatar_female_3.svg': avatar('fatou', '#d3efdf'),
  'atom_avatar_male.svg': avatar('yao', '#cdeaf9'),
  'atom_avatar_male_1.svg': avatar('moussa', '#ffe3f5'),
  'atom_avatar_male_2.svg': avatar('karim', '#e5daf5'),
  'atom_avatar_male_3.svg': avatar('idriss', '#ffecc2'),
};

/** Of those who have chosen none. */
export const defaultAvatar = (theme: Theme) =>
  svg(
    160,
    160,
    `<clipPath id="a"><circle cx="80" cy="80" r="80"/></clipPath><circle cx="80" cy="80" r="80" fill="${role('surface-variant', theme)}"/><g clip-path="url(#a)" fill="${role('outline', theme)}"><circle cx="80" cy="66" r="30"/><path d="M20 164c0-34 26-52 60-52s60 18 60 52z"/></g>`,
  );
