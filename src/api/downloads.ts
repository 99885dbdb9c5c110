import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, ParseException, RemoteException } from '@/core/failures';
import { addressOf } from '@/core/http-client';
import { parseUrl } from '@/core/open-link';
import { isBlank } from '@/core/text';
import type { DownloadFileBase64Params } from '@/entities/structure';
import { pdfFile } from '@/platform/files';
import { post } from './post';

/** A file as base64 text, ready for `keepDocument` or `shareDocument`. */
export async function downloadFileBase64({
  url,
  body,
}: Omit<DownloadFileBase64Params, 'nameFile'>): Promise<Outcome<string>> {
  const answer = await post(z.unknown(), url, body);
  return answer.andThen((file) => {
    const { content } = Object(file) as { content?: unknown };
    return typeof content === 'string' && !isBlank(content)
      ? ok(content)
      : err(new RemoteException('unknown'));
  });
}

const TIME_LIMIT = 180_000;

/** A PDF from an address that any link may name: only over https or from the app's own origin, and with nothing that tells who asks. */
export async function downloadDocument(url: string, fileName: string): Promise<Outcome<File>> {
  const address = parseUrl(url.startsWith('/') ? location.origin + url : url);
  const isSafe = address?.protocol === 'https:' || address?.href.startsWith(`${location.origin}/`);
  if (!address || !isSafe || address.username || address.password) {
    return err(new ParseException('no address of a document'));
  }
  try {
    const signal = AbortSignal.timeout(TIME_LIMIT);
    const response = await fetch(addressOf(address.href), {
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
      signal,
    });
    if (!response.ok) return err(new RemoteException('serverUndefined', { httpStatus: response.status }));
    return pdfFile(new Uint8Array(await response.arrayBuffer()), fileName);
  } catch (error) {
    return err(new RemoteException('network', { rootException: error }));
  }
}
