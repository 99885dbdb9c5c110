import { useLayoutEffect, useRef, useState } from 'react';
import { parseUrl } from '@/core/parse-url';
import { plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { FailedPage } from '@/design/feedback/empty-screen';
import { WebFrame } from '@/design/page/web-frame';
import { BasicText } from '@/design/text/text';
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
            <BasicText textType="labelMedium" text={address.host} maxLines={1} />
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
            <WebFrame
              key={`${visit} ${address}`}
              url={address.href}
              title={plainText(label) || address.host}
              allow="camera; microphone; geolocation"
            />
          </div>
        </>
      ) : (
        <FailedPage />
      )}
    </div>
  );
}
