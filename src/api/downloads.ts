import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import type { DownloadFileBase64Params } from '@/entities/structure';
import { post } from './post';

/** A file as base64 text, ready for `converterBase64ToPdf`. */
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
