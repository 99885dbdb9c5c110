export type Size = { width: number; height: number };

/** The shape of the guide, which is as wide as the screen but for its margin. */
export type CropMask = Size & {
  /** Its lower edge lies on the middle of the screen, instead of its centre. */
  aboveCenter: boolean;
};

/** Both sides together, in pixels of the screen. */
export const MARGIN = 40;

/** The pixels of a picture that lay inside the guide while the picture covered the screen. */
export function cropOf(picture: Size, screen: Size, mask: CropMask): Size & { left: number; top: number } {
  const scale = Math.max(1, picture.width / picture.height / (screen.width / screen.height));
  const shown = picture.width / scale;
  const width = shown - (MARGIN / screen.width) * shown;
  const height = (width / mask.width) * mask.height;
  return {
    left: Math.trunc((picture.width - width) / 2),
    top: Math.trunc(picture.height / 2 - (mask.aboveCenter ? height : height / 2)),
    width: Math.trunc(width),
    height: Math.trunc(height),
  };
}
