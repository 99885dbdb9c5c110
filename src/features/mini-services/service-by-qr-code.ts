import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { type Outcome, ParseException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { intFromString, opt, text } from '@/entities/codecs';
import { scannedTextOf } from '@/navigation/links/scanned-links';
import type { DataOf } from '@/navigation/routes';
import { OpenServiceEntity } from './service-descriptor';

export const OpenServiceDto = z.extend(z.omit(OpenServiceEntity, { url: true }), {
  qrCode: opt(z.object({ id: opt(text) })),
});

/** What opens the service that a scanned text stands for. */
export async function getServiceByQRCode(scanned: string): Promise<Outcome<DataOf<'/OpenServiceVuruzPage'>>> {
  const link = scannedTextOf(scanned);
  const qrcode = link.kind === 'miniService' ? link.reference : '';
  const answer = await post(OpenServiceDto, '/devoze/qrcode', { qrcode });
  if (answer.isErr()) {
    const { code } = Object(answer.error.type === 'remote' && answer.error.responseData);
    return intFromString(code) === 404 ? ok('qrcode-default') : err(answer.error);
  }
  const { uuid, reference, qrCode } = answer.value;
  if (!isBlank(uuid)) return ok({ body: { ...answer.value, qrCode: qrCode?.id, url: scanned } });
  return isBlank(reference) ? err(new ParseException('no service')) : ok(reference);
}
