import { err, ok } from 'neverthrow';
import { useCallback } from 'react';
import { documentAddress, downloadDocument } from '@/api/downloads';
import { CacheException, type Outcome, ParseException } from '@/core/failures';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { useLoaded } from '@/engine/use-loaded';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import type { PageProps } from '@/navigation/routes';
import { sharePdf } from '@/organisms/shared/keep-document';
import { keptFile, pdfFileName } from '@/platform/files';
import type { Pdf } from './open-pdf';
import styles from './pdf-page.module.css';
import { PdfWidget } from './pdf-widget';

/** A document that the server names by its address, in `itemId`. */
export function PdfPage({ data }: PageProps<'/PdfPagePath'>) {
  const { itemId, title } = data;
  const url = plainText(plainText(itemId));
  const read = useCallback(
    () => downloadDocument(url, pdfFileName(isBlank(title) ? 'file' : title)),
    [url, title],
  );
  const address = documentAddress(url);
  // The page's policy keeps the app from reading most other hosts; the browser can.
  const openInBrowser =
    address && address.origin !== location.origin ? () => openBrowserTab(address.href) : undefined;
  return <DocumentPage {...data} title={title ?? ''} read={read} openInBrowser={openInBrowser} />;
}

/** A receipt, a bill or a ticket that was downloaded before. */
export function DownloadedFilePage({ data: name }: PageProps<'/DownloadedFilePage'>) {
  const read = useCallback(async () => {
    const file = await keptFile(name);
    return file ? ok(file) : err(new CacheException('notFound'));
  }, [name]);
  return <DocumentPage read={read} />;
}

type Props = Pick<ArgumentsDataScreen, 'title' | 'subTitle' | 'thumbnail'> & {
  read: () => Promise<Outcome<File>>;
  openInBrowser?: () => void;
};

function DocumentPage({ title, subTitle, thumbnail, read, openInBrowser }: Props) {
  const open = useCallback(async (): Promise<Outcome<{ file: File; pdf: Pdf }>> => {
    try {
      const [file, { openPdf }] = await Promise.all([read(), import('./open-pdf')]);
      return file.isOk() ? ok({ file: file.value, pdf: await openPdf(file.value) }) : err(file.error);
    } catch (error) {
      return err(new ParseException(error));
    }
  }, [read]);
  const { value, failure, retry } = useLoaded(open, {
    release: ({ pdf }) => pdf.loadingTask.destroy(),
  });

  // A kept file has a name of its own.
  const name = title ?? value?.file.name;
  const heading = (
    <div className={styles.heading}>
      {!isBlank(thumbnail?.value) && <BasicThumbnail type="imageSquare" url={thumbnail?.value} />}
      <div className={styles.titles}>
        {!isBlank(name) && <BasicText as="h1" textType="titleSmall" text={name} maxLines={1} />}
        {!isBlank(subTitle) && <BasicText textType="labelMedium" text={subTitle} maxLines={1} />}
      </div>
    </div>
  );
  const share = (
    <BasicIconButton
      icon="atom_primaryicon_share.svg"
      label={S.label_share_this}
      onPressed={value && (() => sharePdf(value.file, value.file.name))}
    />
  );
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={heading} actions={share} />}>
      {value && <PdfWidget pdf={value.pdf} />}
      {failure && (
        <FailedPage
          message={S.label_error_media}
          buttonAction={retry}
          buttonSecondaryTitle={S.label_open_in_browser}
          buttonSecondaryAction={openInBrowser}
        />
      )}
      {!value && !failure && <DefaultLoading />}
    </CommonScaffold>
  );
}
