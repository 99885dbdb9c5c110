import type { BarcodeDetector, DetectedBarcode } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';

type Picture = Parameters<BarcodeDetector['detect']>[0];

/** Gives all codes in the picture, of any format, each with its place there. */
export type ReadCodes = (picture: Picture) => Promise<DetectedBarcode[]>;

let reader: Promise<ReadCodes> | undefined;

/** The phone's own reader, or ours where it has none that works. Fails when ours can't be loaded, and then tries anew. */
export function loadCodeReader(): Promise<ReadCodes> {
  reader ??= makeReader();
  reader.catch(() => {
    reader = undefined;
  });
  return reader;
}

async function makeReader(): Promise<ReadCodes> {
  const detector = await makeDetector();
  return (picture) => detector.detect(picture).catch(() => []);
}

async function makeDetector(): Promise<BarcodeDetector> {
  const { BarcodeDetector: Native } = globalThis as { BarcodeDetector?: typeof BarcodeDetector };
  const formats = (await Native?.getSupportedFormats().catch(() => undefined)) ?? [];
  if (Native && formats.includes('qr_code')) return new Native();
  const library = await import('barcode-detector/ponyfill');
  // Left to itself, the library tries three times and writes each failure to the console.
  const answer = await fetch(wasm);
  if (!answer.ok) throw new Error(`${wasm} answers ${answer.status}`);
  const wasmBinary = await answer.arrayBuffer();
  await library.prepareZXingModule({ overrides: { wasmBinary }, fireImmediately: true });
  return new library.BarcodeDetector();
}

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

const middleOf = ({ x, y, width, height }: Area) => ({ x: x + width / 2, y: y + height / 2 });

/** The text of the code that the customer means: its middle lies in the frame, and nearest to the frame's own. */
export function aimedAt(codes: DetectedBarcode[], frame: Area, format?: 'qr_code'): string | undefined {
  const middle = middleOf(frame);
  const [nearest] = codes
    .filter((code) => !format || code.format === format)
    .map(({ rawValue, boundingBox }) => {
      const { x, y } = middleOf(boundingBox);
      return { rawValue, across: Math.abs(x - middle.x), down: Math.abs(y - middle.y) };
    })
    .filter(({ across, down }) => across <= frame.width / 2 && down <= frame.height / 2)
    .sort((one, other) => Math.hypot(one.across, one.down) - Math.hypot(other.across, other.down));
  return nearest?.rawValue;
}

/** Where the frame lies in what the camera sees. The phone fills its page with that, and shows less of it. */
export function frameIn(video: HTMLVideoElement, frame: Element): Area {
  const page = video.getBoundingClientRect();
  const shown = frame.getBoundingClientRect();
  const scale = Math.max(page.width / video.videoWidth, page.height / video.videoHeight);
  const [from, to] = [middleOf(page), middleOf(shown)];
  const width = shown.width / scale;
  const height = shown.height / scale;
  return {
    x: video.videoWidth / 2 + (to.x - from.x) / scale - width / 2,
    y: video.videoHeight / 2 + (to.y - from.y) / scale - height / 2,
    width,
    height,
  };
}
