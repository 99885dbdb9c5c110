import { err, ok } from 'neverthrow';
import { bytesOf } from '@/core/base64';
import { EncryptedStore } from '@/core/encrypted-store';
import { CacheException, type Outcome, ParseException } from '@/core/failures';
import { log } from '@/core/log';
import { plainText } from '@/core/text';

/** Receipts, bills and tickets of whoever is signed in: base64 text by file name. */
const files = new EncryptedStore('FILES');

/** The file name of a document: nothing in it can name another folder. */
export const setNameFilePDF = (name = '') => `${plainText(name).replace(/[\\/:*?"<>|\p{Cc}]/gu, '-')}.pdf`;

const pdf = (content: string, fileName: string) =>
  new File([bytesOf(content)], fileName, { type: 'application/pdf' });

/** Keeps a document that came as base64 text, in place of an older one of that name. */
export async function converterBase64ToPdf(content: string, fileName: string): Promise<Outcome<void>> {
  try {
    bytesOf(content);
  } catch (error) {
    return err(new ParseException(error));
  }
  return files.write(fileName, content).then(
    () => ok(),
    (error) => err(new CacheException('fail', error)),
  );
}

async function keptFile(fileName: string): Promise<File | undefined> {
  const content = await files.read(fileName);
  return typeof content === 'string' ? pdf(content, fileName) : undefined;
}

/** Shows the file where the browser can, else hands it to the phone's downloads. */
function open(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  // Without a fresh tap no second tab may open.
  if (navigator.pdfViewerEnabled && navigator.userActivation?.isActive) link.target = '_blank';
  else link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** Opens a kept document. False when there is none of that name. */
export async function navigateToDownloadedFile(fileName: string): Promise<boolean> {
  const file = await keptFile(fileName);
  if (file) open(file);
  return file !== undefined;
}

/** Offers a kept document to other applications, then forgets it. */
export async function shareFile(fileName: string, subject: string): Promise<void> {
  const file = await keptFile(fileName);
  if (!file) return;
  const shared = { files: [file], title: plainText(subject) };
  try {
    if (!navigator.canShare?.(shared)) return open(file);
    await navigator.share(shared);
    await files.remove(fileName);
  } catch (error) {
    // The phone shares only right after a tap, which a slow download outlasts.
    if ((error as Error).name === 'NotAllowedError') open(file);
    else log.debug('shareFile', error);
  }
}

export const forgetFiles = (): Promise<void> => files.clear().catch((error) => log.error('files', error));
