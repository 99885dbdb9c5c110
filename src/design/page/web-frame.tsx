import { type ComponentProps, useState } from 'react';
import { S } from '@/l10n/texts';
import styles from './web-frame.module.css';

/** What a page of somebody else's may do: all that a page needs, and nothing to the app around it. */
export const FRAME_RIGHTS =
  'allow-scripts allow-forms allow-same-origin allow-modals allow-popups allow-popups-to-escape-sandbox allow-downloads';

/** What a partner's page may use of the phone, if the customer agrees. A page that it leads to may not. */
export const PARTNER_ACCESS = 'camera; microphone; geolocation; clipboard-read; clipboard-write';

type Props = Pick<ComponentProps<'iframe'>, 'ref' | 'name' | 'allow'> & {
  /** Absent while it is being asked for. */
  url: string | undefined;
  title: string;
  onLoad?: () => void;
};

/** Somebody else's page, filling its parent, under a bar while it loads. Another `key` loads it anew. */
export function WebFrame({ url, title, onLoad, ...frame }: Props) {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <>
      {!isLoaded && <div role="progressbar" aria-label={S.label_loading} className={styles.progress} />}
      {url && (
        <iframe
          {...frame}
          src={url}
          title={title}
          sandbox={FRAME_RIGHTS}
          referrerPolicy="no-referrer"
          className={styles.frame}
          onLoad={() => {
            setLoaded(true);
            onLoad?.();
          }}
        />
      )}
    </>
  );
}
