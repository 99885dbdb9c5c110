import './later-functions';
import { GlobalWorkerOptions, getDocument, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm?url';
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm?url';
import worker from './pdf-worker?worker&url';

GlobalWorkerOptions.workerSrc = worker;

/** Scanned pages need them. The build has given them other names. */
const DECODERS: Record<string, string> = { 'jbig2.wasm': jbig2, 'openjpeg.wasm': openjpeg };

class BinaryDataFactory {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const address = DECODERS[filename];
    if (!address) throw new Error(`${filename} isn't served`);
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  }
}

export type Pdf = PDFDocumentProxy;

/** Whoever opens one must `destroy` it: it has a worker of its own. */
export async function openPdf(file: File): Promise<Pdf> {
  const task = getDocument({ data: await file.arrayBuffer(), BinaryDataFactory, useWorkerFetch: false });
  return task.promise.catch(async (error) => {
    await task.destroy();
    throw error;
  });
}
