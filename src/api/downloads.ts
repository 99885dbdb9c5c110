import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, ParseException, RemoteException } from '@/core/failures';
import { addressOf, fetchPatiently } from '@/core/http-client';
import { parseUrl } from '@/core/parse-url';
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

/** Any link may name a document: it comes only over https, or from the app's own origin or the backend. */
export function documentAddress(url: string): URL | undefined {
  const named = parseUrl(url.startsWith('/') ? location.origin + url : url);
  if (!named?.protocol.startsWith('http') || named.username || named.password) return undefined;
  const address = addressOf(named.href);
  return address.protocol === 'https:' || address.origin === location.origin ? address : undefined;
}

/** A PDF, asked for with nothing that tells who asks. */
export async function downloadDocument(url: string, fileName: string): Promise<Outcome<File>> {
  const address = documentAddress(url);
  if (!address) return err(new ParseException('no address of a document'));
  try {
    const { response, content } = await fetchPatiently(address, {
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
    });
    if (!response.ok) return err(new RemoteException('serverUndefined', { httpStatus: response.status }));
    return pdfFile(new Uint8Array(content), fileName);
  } catch (error) {
    return err(new RemoteException('network', { rootException: error }));
  }
}
