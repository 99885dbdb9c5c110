import { type CropMask, cropOf, type Size } from './crop';

export type DecodeParam = { picture: ImageBitmap; screen: Size; mask: CropMask };

async function cut({ picture, screen, mask }: DecodeParam): Promise<Blob> {
  const { left, top, width, height } = cropOf(picture, screen, mask);
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')?.drawImage(picture, -left, -top);
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 1 });
}

/** Answers with the cut picture, or with nothing. */
self.onmessage = async ({ data }: MessageEvent<DecodeParam>) =>
  self.postMessage(await cut(data).catch(() => undefined));
