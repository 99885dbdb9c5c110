import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { converterBase64ToPdf, navigateToDownloadedFile, setNameFilePDF, shareFile } from '@/platform/files';
import { notifyFileDownload } from '@/platform/notifications';

interface Document {
  title: string;
  /** A PDF as base64 text. */
  content: string;
  /** What to say when it is there. */
  description?: string;
}

async function keep({ title, content }: Document): Promise<string | undefined> {
  if (isBlank(content)) return undefined;
  const name = setNameFilePDF(title);
  const kept = await converterBase64ToPdf(content, name);
  if (kept.isOk()) return name;
  messenger.showErrorSnackbar();
}

/** Keeps a document on the phone and tells where it is: in a notification, or else in the app. */
export async function keepDocument(document: Document): Promise<void> {
  const name = await keep(document);
  if (!name) return;
  const title = S.label_PDF_Downloaded;
  const description = document.description ?? S.label_PDF_ticket_Downloaded_description;
  if (await notifyFileDownload({ title, body: description, payload: name })) return;
  await messenger.showDialog({
    title,
    description,
    positiveButtonText: S.label_open,
    positiveCallback: (close) => {
      close();
      void navigateToDownloadedFile(name);
    },
    negativeButtonText: S.label_cancel,
    negativeCallback: (close) => close(),
  });
}

/** Hands a document to another application of the phone. */
export async function shareDocument(document: Document): Promise<void> {
  const name = await keep(document);
  if (name) await shareFile(name, document.title);
}
