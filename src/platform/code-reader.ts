import type { BarcodeDetector } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';

type Picture = Parameters<BarcodeDetector['detect']>[0];

/** Gives the text of a code in the picture, or nothing when there is none to be seen. */
export type ReadCode = (picture: Picture) => Promise<string | undefined>;

let reader: Promise<ReadCode> | undefined;

/** The phone's own reader, or ours where it has none that works. Fails when ours can't be loaded. */
export function loadCodeReader(): Promise<ReadCode> {
  reader ??= makeReader();
  reader.catch(() => {
    reader = undefined;
  });
  return reader;
}

async function makeReader(): Promise<ReadCode> {
  const detector = await makeDetector();
  return async (picture) => {
    const codes = await detector.detect(picture).catch(() => []);
    return codes[0]?.rawValue;
  };
}

async function makeDetector(): Promise<BarcodeDetector> {
  const { BarcodeDetector: Native } = globalThis as { BarcodeDetector?: typeof BarcodeDetector };
  const formats = (await Native?.getSupportedFormats().catch(() => undefined)) ?? [];
  if (Native && formats.includes('qr_code')) return new Native();
  const library = await import('barcode-detector/ponyfill');
  await library.prepareZXingModule({ overrides: { locateFile: () => wasm }, fireImmediately: true });
  return new library.BarcodeDetector();
}
