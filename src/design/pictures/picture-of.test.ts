// @vitest-environment jsdom
import { expect, test } from 'vitest';
import type { Thumbnail } from '@/entities/thumbnail';
import { pictureOf } from './picture-of';

const ICON = 'atom_specialicon_tv.svg';
const PHOTO = 'https://pictures.example/tv.svg';

document.documentElement.dataset.theme = 'light';

test.each<[Thumbnail, object]>([
  [{ type: 'LOCAL', value: ICON }, { icon: ICON }],
  [{ mediaType: 'LOCAL', value: ICON }, { icon: ICON }],
  [{ value: ICON }, { icon: ICON }],
  [{ value: PHOTO }, { imageUrl: PHOTO }],
])('%j shows %j', (thumbnail, expected) => {
  expect(pictureOf(thumbnail)).toEqual(expected);
});
