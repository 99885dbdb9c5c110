import type { CropMask } from './crop';

export interface PictureDefinition {
  kind: 'selfie' | 'idCard';
  facingMode: 'user' | 'environment';
  cropMask: CropMask;
  /** The guide as the line of a drawing that has the mask's size. */
  outline: string;
}

const SELFIE: PictureDefinition = {
  kind: 'selfie',
  facingMode: 'user',
  cropMask: { width: 289, height: 380, aboveCenter: false },
  outline:
    'M144.5 2.5C72 2.5 21 57 14.5 156C-1 148 1 186 4 202S18 240 25 239C48 317 97 377.5 144.5 377.5S241 317 264 239C271 240 282 218 285 202S290 148 274.5 156C268 57 217 2.5 144.5 2.5Z',
};

const ID_CARD: PictureDefinition = {
  kind: 'idCard',
  facingMode: 'environment',
  cropMask: { width: 328, height: 230, aboveCenter: true },
  outline: 'M2 46V2H40M288 2H326V46M326 184V228H288M40 228H2V184',
};

/** By a scene's "mode". */
export const pictureDefinitions = new Map<unknown, PictureDefinition>([
  [1, SELFIE],
  [2, ID_CARD],
]);
