import type { BarcodeDetector } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';

type Picture = Parameters<BarcodeDetector['detect']>[0];

/** Gives the text of a code in the picture, of any format or of that one, or nothing when there is none to be seen. */
export type ReadCode = (picture: Picture, format?: 'qr_code') => Promise<string | undefined>;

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
  return async (picture, format) => {
    const codes = await detector.detect(picture).catch(() => []);
    return codes.find((code) => !format || code.format === format)?.rawValue;
  };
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
