import { expect, test } from 'vitest';
import { cropOf } from './crop';

const CARD = { width: 328, height: 230, aboveCenter: true };
const FACE = { width: 289, height: 380, aboveCenter: false };

test.each([
  [640, CARD, [60, 286, 960, 673]],
  [640, FACE, [60, 328, 960, 1262]],
  // On a taller screen the picture's sides are out of sight.
  [800, CARD, [156, 421, 768, 538]],
])('on a screen of 360 × %i the cut is what lay in the guide', (height, mask, cut) => {
  expect(Object.values(cropOf({ width: 1080, height: 1920 }, { width: 360, height }, mask))).toEqual(cut);
});
