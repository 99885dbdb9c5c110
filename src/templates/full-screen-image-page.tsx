import { AutoLeadingButtonCustom } from '@/design/auto-leading-button';
import { NetworkPicture } from '@/design/network-picture';
import { CommonScaffold } from '@/design/page-frame';
import { ZoomWidget } from '@/design/zoom';
import type { PageProps } from '@/navigation/routes';
import styles from './full-screen-image-page.module.css';

/** One picture, which two fingers enlarge. `data` is its address. */
export default function FullScreenImagePage({ data }: PageProps<string>) {
  return (
    <CommonScaffold>
      <div className={styles.page}>
        <ZoomWidget>
          <div className={styles.picture}>
            <NetworkPicture url={data} placeholder="atom_specialicon_missedimg.svg" fit="contain" fades />
          </div>
        </ZoomWidget>
        <div className={styles.back}>
          <AutoLeadingButtonCustom circleStyle color="#fff" />
        </div>
      </div>
    </CommonScaffold>
  );
}
