import { type RefObject, useEffect, useRef, useState } from 'react';
import type { AppException } from '@/core/failures';
import { parseUrl } from '@/core/open-link';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { showFailure } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { addressOf, type WebPageData } from './address-of';
import styles from './web-page.module.css';
import { isWebPayment, saysPaid, settleWebPayment } from './web-payment';

/** What a page of somebody else's may do: all that a page needs, and nothing to the app around it. */
const RIGHTS =
  'allow-scripts allow-forms allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-downloads';

type Props = PageProps<'/InAppWebViewPage'>;

/** A web page inside the app. */
export default function InAppWebViewPage(props: Props) {
  const { data } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const [visit, setVisit] = useState(1);
  const [loadedVisit, setLoadedVisit] = useState(0);
  const address = useAddress(data, visit);
  const isPayment = useWebPayment(props, frame);

  const openInBrowser = async () => (await addressOf(data)).match(openBrowserTab, showFailure);
  const reload = () => setVisit(visit + 1);
  const current = address?.visit === visit ? address : undefined;
  const isLoading = loadedVisit !== visit && !current?.failure;
  return (
    <CommonScaffold
      appBar={
        <CommonAppBar
          leadingButton
          title={titleOf(data, address?.url)}
          actions={
            <>
              <BasicIconButton
                icon="atom_primaryicon_repeat_outlined.svg"
                label={S.label_reload}
                onPressed={reload}
              />
              {!isPayment && (
                <BasicIconButton
                  icon="atom_secondaryicon_globe_outlined.svg"
                  label={S.label_open_in_browser}
                  onPressed={openInBrowser}
                />
              )}
            </>
          }
        />
      }
    >
      {isLoading && <div role="progressbar" aria-label={S.label_loading} className={styles.progress} />}
      {current?.failure && <ScreenEmptyData.failed failure={current.failure} buttonAction={reload} />}
      {current?.url && (
        <iframe
          key={visit}
          ref={frame}
          src={current.url}
          title={titleOf(data, current.url)}
          sandbox={RIGHTS}
          referrerPolicy="no-referrer"
          className={styles.frame}
          onLoad={() => setLoadedVisit(visit)}
        />
      )}
    </CommonScaffold>
  );
}

type Address = { visit: number; url?: string; failure?: AppException };

/** Asked for anew with each visit; that of the last one stays until then. */
function useAddress(data: WebPageData, visit: number): Address | undefined {
  const [address, setAddress] = useState<Address>();
  useEffect(() => {
    let isOutdated = false;
    void addressOf(data).then((found) => {
      if (isOutdated) return;
      setAddress(
        found.match<Address>(
          (url) => ({ visit, url }),
          (failure) => ({ visit, failure }),
        ),
      );
    });
    return () => {
      isOutdated = true;
    };
  }, [data, visit]);
  return address;
}

/** Whether the customer pays on the page. What became of that is settled once: when the page says so, or is left. */
function useWebPayment({ data, onResult, close }: Props, frame: RefObject<HTMLIFrameElement | null>) {
  const { arguments: page } = data;
  const isPayment = isWebPayment(page);
  const isLeft = useRef(false);
  const settle = async (hasReturned: boolean) => {
    if (isLeft.current) return;
    isLeft.current = true;
    close();
    if (await settleWebPayment(page, hasReturned)) onResult(true);
  };
  useOwnBack(() => settle(false), isPayment);
  useEffect(() => {
    if (!isPayment) return;
    const onMessage = ({ source, data: message }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && saysPaid(page, message)) void settle(true);
    };
    addEventListener('message', onMessage);
    return () => removeEventListener('message', onMessage);
  });
  return isPayment;
}

function titleOf({ arguments: { title, body } }: WebPageData, url = ''): string {
  const given = [title, body?.name].find((text) => typeof text === 'string' && !isBlank(text));
  return plainText(given as string | undefined) || (parseUrl(url)?.host ?? '');
}
