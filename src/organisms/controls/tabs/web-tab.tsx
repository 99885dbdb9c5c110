import { ok } from 'neverthrow';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { getRelayedAddress } from '@/api/web-access';
import { listedHostOf } from '@/core/listed-hosts';
import { parseUrl } from '@/core/parse-url';
import { settings } from '@/core/settings';
import { plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { FailedPage } from '@/design/feedback/empty-screen';
import { PARTNER_ACCESS, WebFrame } from '@/design/page/web-frame';
import { BasicText } from '@/design/text/text';
import { useLoaded } from '@/engine/use-loaded';
import { argumentsOf } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import type { OrgTabBarChipItem } from './record';
import styles from './web-tab.module.css';

/** A web page under its chip. It learns nothing of the customer. */
export function MarketPlaceWebViewPage({ label, destinationModel = {} }: OrgTabBarChipItem) {
  const address = parseUrl(plainText(argumentsOf(destinationModel).url));
  const [visit, setVisit] = useState(0);
  const tab = useRef<HTMLDivElement>(null);

  // A frame doesn't grow with its page: it takes what the chips leave of the screen.
  useLayoutEffect(() => {
    const scroller = tab.current?.closest('[data-scrolls]');
    if (!scroller) return;
    const observer = new ResizeObserver(() =>
      tab.current?.style.setProperty('--room', `${scroller.clientHeight}px`),
    );
    observer.observe(scroller);
    return () => observer.disconnect();
  }, []);

  return (
    <div ref={tab} className={styles.tab}>
      {address?.protocol.startsWith('http') ? (
        <>
          {/* A pull inside the frame can't be heard out here, nor that a page refuses to be framed. */}
          <div className={styles.bar}>
            <BasicText textType="labelMedium" text={address.host} />
            <BasicIconButton
              icon="atom_primaryicon_repeat_outlined.svg"
              label={S.label_reload}
              onPressed={() => setVisit(visit + 1)}
            />
            <BasicIconButton
              icon="atom_secondaryicon_globe_outlined.svg"
              label={S.label_open_in_browser}
              onPressed={() => openBrowserTab(address.href)}
            />
          </div>
          <div className={styles.page}>
            <TabFrame
              key={`${visit} ${address}`}
              address={address.href}
              title={plainText(label) || address.host}
            />
          </div>
        </>
      ) : (
        <FailedPage />
      )}
    </div>
  );
}

/** Browsers keep no cookies for a frame of another site. A page of a listed host has them on the gateway's. */
function TabFrame({ address, title }: { address: string; title: string }) {
  const find = useCallback(
    async () => (listedHostOf(address, settings.webPageHosts) ? getRelayedAddress(address) : ok(address)),
    [address],
  );
  const { value, failure, retry } = useLoaded(find);
  if (failure) return <FailedPage failure={failure} buttonAction={retry} />;
  return <WebFrame url={value} title={title} allow={PARTNER_ACCESS} />;
}
