import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { keepFile, keptFile, pdfFileName, pdfFromBase64, saveFile, shareFile } from '@/platform/files';
import { notifyFileDownload } from '@/platform/notifications';

interface Document {
  /** Names the file. */
  title: string;
  /** A PDF as base64 text. */
  content: string;
  /** What to say when it is there. */
  description?: string;
  /** What `navigateToDownloadedFile` finds it by, where two documents may have one title. Else the file's name. */
  key?: string;
}

function fileOf({ title, content }: Document): File | undefined {
  const file = pdfFromBase64(content, pdfFileName(isBlank(title) ? 'document' : title));
  if (file.isOk()) return file.value;
  messenger.showErrorSnackbar();
}

const offer = (title: string, description: string, button: string, onTap: () => void) =>
  void messenger.showDialog({
    title,
    description,
    positiveButtonText: button,
    positiveCallback: (close) => {
      close();
      onTap();
    },
    negativeButtonText: S.label_close,
  });

/**
 * Saves a document to the phone's downloads, keeps a copy for the app to show, and says so: in a notification, or else
 * in the app. False when it is no PDF; the customer has been told.
 */
export async function keepDocument(document: Document): Promise<boolean> {
  const file = fileOf(document);
  if (!file) return false;
  // The message of a try that has failed before.
  messenger.hideSnackbar();
  saveFile(file);
  const { key = file.name, description = S.label_PDF_ticket_Downloaded_description } = document;
  const title = S.label_PDF_Downloaded;
  if (!(await keepFile(key, file.name, document.content))) messenger.showSuccessSnackbar(description);
  else if (!(await notifyFileDownload({ title, body: description, payload: key }))) {
    offer(title, description, S.label_open, () => navigate('/DownloadedFilePage', key));
  }
  return true;
}

/** Keeps a copy for the app and shows it. Where the phone has no room for that, it goes to the downloads. */
export async function openDocument(document: Document): Promise<void> {
  const file = fileOf(document);
  if (!file) return;
  const { key = file.name } = document;
  if (await keepFile(key, file.name, document.content)) navigate('/DownloadedFilePage', key);
  else await keepDocument(document);
}

/** Shows a document that was downloaded before. False when the app has none by that key. */
export async function navigateToDownloadedFile(key: string): Promise<boolean> {
  if (!(await keptFile(key))) return false;
  navigate('/DownloadedFilePage', key);
  return true;
}

/** Hands a document to another application of the phone. */
export async function shareDocument(document: Document): Promise<void> {
  const file = fileOf(document);
  if (file) await sharePdf(file, document.title);
}

/** Where the phone can't share files, it saves this one. */
export async function sharePdf(file: File, subject: string, isAskedAgain = false): Promise<void> {
  const result = await shareFile(file, subject);
  if (result === 'needsTap' && !isAskedAgain) {
    offer(S.label_document_ready, file.name, S.label_share_this, () => sharePdf(file, subject, true));
  } else if (result !== 'offered') {
    saveFile(file);
    messenger.showSuccessSnackbar(S.label_PDF_Downloaded);
  }
}
