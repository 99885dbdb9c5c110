import * as z from 'zod/mini';
import { downloadFileBase64 } from '@/api/downloads';
import { isBlank } from '@/core/text';
import { useCheck } from '@/engine/submission';
import { type JsonMap, opt, text } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { keepDocument } from '@/organisms/shared/keep-document';

const RequestBody = z.object({ request: opt(z.object({ eventReference: opt(text) })) });

/** Posts the command that the server has put in a download button, as it is, and keeps the PDF that comes back. */
export function useTicketDownload() {
  const submit = useCheck();
  return (body: JsonMap = {}) => {
    const reference = RequestBody.parse(body).request?.eventReference;
    const title = isBlank(reference) ? S.label_my_tickets : `${S.label_my_tickets} ${reference}`;
    void submit(
      () => downloadFileBase64({ url: '/command', body }),
      (content) => keepDocument({ title, content }),
    );
  };
}
