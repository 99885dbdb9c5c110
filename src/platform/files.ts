import { err, ok } from 'neverthrow';
import { bytesOf } from '@/core/base64';
import { type Outcome, ParseException } from '@/core/failures';
import { plainText } from '@/core/text';
import { keptFiles } from './kept-files';

/** The file name of a document: nothing in it can name another folder. */
export const pdfFileName = (name = '') => `${plainText(name).replace(/[\\/:*?"<>|\p{Cc}]/gu, '-')}.pdf`;

/** A failure unless the bytes begin as a PDF does. */
export const pdfFile = (bytes: Uint8Array<ArrayBuffer>, fileName: string): Outcome<File> =>
  String.fromCharCode(...bytes.subarray(0, 1024)).includes('%PDF')
    ? ok(new File([bytes], fileName, { type: 'application/pdf' }))
    : err(new ParseException('no PDF'));

/** A page's template may have escaped the text. */
export function pdfFromBase64(content: string, fileName: string): Outcome<File> {
  try {
    return pdfFile(bytesOf(plainText(content)), fileName);
  } catch (error) {
    return err(new ParseException(error));
  }
}

/** Keeps base64 text in place of an older one with that key. False when the phone has no room for it. */
export const keepFile = (key: string, name: string, content: string): Promise<boolean> =>
  keptFiles.write(key, { name, content }).then(
    () => true,
    () => false,
  );

export async function keptFile(key: string): Promise<File | undefined> {
  const { name = '', content = '' } = Object(await keptFiles.read(key).catch(() => undefined));
  return pdfFromBase64(content, name).unwrapOr(undefined);
}

/** Into the phone's downloads. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** Offers a file to other applications. The phone does that only right after a tap, which a slow download outlasts. */
export async function shareFile(file: File, subject: string): Promise<'offered' | 'needsTap' | 'unable'> {
  const shared = { files: [file], title: plainText(subject) };
  if (!navigator.canShare?.(shared)) return 'unable';
  try {
    await navigator.share(shared);
    return 'offered';
  } catch (error) {
    const { name } = error as Error;
    // The customer has thought better of it, or has tapped twice.
    if (name === 'AbortError' || name === 'InvalidStateError') return 'offered';
    return name === 'NotAllowedError' ? 'needsTap' : 'unable';
  }
}
