import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isRelayOrigin } from '@/api/web-access';
import { type Outcome, RemoteException } from '@/core/failures';
import { listedHostOf } from '@/core/listed-hosts';
import { parseUrl } from '@/core/parse-url';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { EmptyData, FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { PARTNER_ACCESS, WebFrame } from '@/design/page/web-frame';
import { showFailure } from '@/engine/submission';
import type { FrameReport } from '@/entities/frame-report';
import { S } from '@/l10n/texts';
import { openBrowserTab, openBrowserTabAfterWait } from '@/navigation/links/browser-tab';
import type { PageProps } from '@/navigation/routes';
import { type Address, addressOf, type WebPageData } from './address-of';
import { useWebPayment } from './web-payment';

const NO_ANSWER = new RemoteException('timeout');

/** A web page inside the app. */
export default function InAppWebViewPage(props: PageProps<'/InAppWebViewPage'>) {
  const { data } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const [frameName] = useState(() => crypto.randomUUID());
  const [visit, setVisit] = useState(1);
  const [failedVisit, setFailedVisit] = useState(0);
  const [outside, setOutside] = useState<string>();
  const { isFromLink } = data.arguments;
  const found = useAddress(data, visit);
  const payment = useWebPayment(props);
  const address = found?.unwrapOr(undefined);
  const failure = found?.isErr() ? found.error : failedVisit === visit ? NO_ANSWER : undefined;
  useReports(frame, address, (report) => {
    if (report.failed) setFailedVisit(visit);
    payment?.onReport(report);
    if (report.link && !payment) void leaveFor(report.link);
    if (report.reached) setOutside(undefined);
    if (report.next && !isKnown(report.next)) goOutside(report.next);
  });

  /** A link could lead through a partner's page to any other, which must not pass for a page of the app. */
  const goOutside = (url: string) => {
    setOutside(url);
    if (isFromLink && openBrowserTab(url)) props.close();
  };

  const leaveFor = async (link: string) => {
    const { followLink } = await import('@/navigation/links/follow-link');
    props.close();
    await followLink(link);
  };
  const openInBrowser = async () =>
    (await addressOf(data)).match(({ url }) => openBrowserTabAfterWait(url), showFailure);
  const reload = () => {
    setOutside(undefined);
    setVisit(visit + 1);
  };
  const title = titleOf(data, outside);
  return (
    <CommonScaffold
      appBar={
        <CommonAppBar
          leadingButton
          title={title}
          actions={
            <>
              <BasicIconButton
                icon="atom_primaryicon_repeat_outlined.svg"
                label={S.label_reload}
                onPressed={reload}
              />
              {!payment && (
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
      {failure ? (
        <FailedPage failure={failure} buttonAction={reload} />
      ) : isFromLink && outside ? (
        <EmptyData
          illustration="illustration_error.svg"
          title={title}
          message={S.label_popup_blocked}
          buttonTitle={S.label_open_in_browser}
          buttonAction={() => goOutside(outside)}
        />
      ) : (
        <WebFrame
          key={visit}
          ref={frame}
          name={frameName}
          url={address?.url}
          title={title}
          allow={isKnown(plainText(data.arguments.url)) ? PARTNER_ACCESS : undefined}
          onLoad={payment?.onLoad}
        />
      )}
    </CommonScaffold>
  );
}

/** Asked for anew with each visit. */
function useAddress(data: WebPageData, visit: number): Outcome<Address> | undefined {
  const [last, setLast] = useState<{ visit: number; found: Outcome<Address> }>();
  useEffect(() => {
    let isOutdated = false;
    void addressOf(data).then((found) => isOutdated || setLast({ visit, found }));
    return () => {
      isOutdated = true;
    };
  }, [data, visit]);
  return last?.visit === visit ? last.found : undefined;
}

/** Hears the frame while it shows a page that the gateway relays, or one of the link host, and no other. */
function useReports(
  frame: RefObject<HTMLIFrameElement | null>,
  address: Address | undefined,
  onReport: (report: FrameReport) => void,
): void {
  useLayoutEffect(() => {
    const onMessage = ({ source, origin, data }: MessageEvent) => {
      const { frame: name, link, ...report }: FrameReport = Object(data);
      // A page that goes on at once has no window any more when its word arrives: then it is known by the frame's name.
      const isOurs = source ? source === frame.current?.contentWindow : name === frame.current?.name;
      if (!frame.current || !isOurs) return;
      if (origin === `https://${settings.baseHostDeepLink}`) onReport({ link });
      else if (address?.isRelayed && isRelayOrigin(origin)) onReport(report);
    };
    addEventListener('message', onMessage);
    return () => removeEventListener('message', onMessage);
  });
}

/** The operator's page, a partner's that it lists, or its chat. */
function isKnown(url: string): boolean {
  const { webPageHosts, baseHostDeepLink = '', dimeloDomainName = '' } = settings;
  return listedHostOf(url, [...webPageHosts, baseHostDeepLink, dimeloDomainName]) !== undefined;
}

/** Anybody else's page goes by its host. */
function titleOf({ arguments: { title, body, url } }: WebPageData, outside?: string): string {
  const shown = outside ?? plainText(url);
  const host = parseUrl(shown)?.host ?? '';
  if (!isKnown(shown)) return host;
  const given = [title, body?.name].find((text) => typeof text === 'string' && !isBlank(text));
  return plainText(given as string | undefined) || host;
}
