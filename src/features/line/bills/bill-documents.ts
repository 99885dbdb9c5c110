import { downloadFileBase64 } from '@/api/downloads';
import { isBlank } from '@/core/text';
import { useCheck } from '@/engine/submission';
import type { Bills } from '@/entities/bills';
import { S } from '@/l10n/texts';
import {
  keepDocument,
  navigateToDownloadedFile,
  openDocument,
  shareDocument,
} from '@/organisms/shared/keep-document';

/** What can be done with the PDFs of the bills of `customer`, a number or a customer id. */
export function useBillDocuments(customer = '') {
  const submit = useCheck();
  // Titles repeat from month to month.
  const keyOf = ({ reference }: Bills) => `bills/${customer}/${reference}`;
  const fetchAnd = (then: typeof openDocument | typeof keepDocument) => (bill: Bills) =>
    submit(
      () =>
        downloadFileBase64({
          url: '/command',
          body: { actionName: 'DOWNLOAD_BILLS', request: { itemId: bill.reference ?? '' } },
        }),
      (content) =>
        then({
          title: bill.title ?? bill.id ?? '',
          content,
          description: S.label_PDF_bill_Downloaded_description,
          key: keyOf(bill),
        }),
    );
  return {
    download: fetchAnd(keepDocument),
    share: fetchAnd(shareDocument),
    async view(bill: Bills): Promise<void> {
      const isKept = !isBlank(bill.reference) && (await navigateToDownloadedFile(keyOf(bill)));
      if (!isKept) await fetchAnd(openDocument)(bill);
    },
  };
}
