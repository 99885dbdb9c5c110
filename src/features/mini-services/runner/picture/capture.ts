import type { CropMask } from './crop';
import type { DecodeParam } from './crop-worker';

/**
 * What the preview shows inside the guide, as JPEG; nothing when that fails. A still picture of the camera may have
 * other proportions than its preview, and then wouldn't be what the customer has framed.
 */
export async function capture(preview: HTMLVideoElement, mask: CropMask): Promise<Blob | undefined> {
  const screen = { width: preview.clientWidth, height: preview.clientHeight };
  const picture = await createImageBitmap(preview).catch(() => undefined);
  if (!picture) return undefined;
  const worker = new Worker(new URL('./crop-worker.ts', import.meta.url), { type: 'module' });
  return new Promise<Blob | undefined>((resolve) => {
    worker.onmessage = ({ data }) => resolve(data);
    worker.onerror = () => resolve(undefined);
    worker.postMessage({ picture, screen, mask } satisfies DecodeParam, [picture]);
  }).finally(() => worker.terminate());
}
