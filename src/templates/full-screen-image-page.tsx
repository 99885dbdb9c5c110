import { AutoLeadingButton } from '@/design/buttons/auto-leading-button';
import { CommonScaffold } from '@/design/page/page-frame';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { Zoom } from '@/design/pictures/zoom';
import type { PageProps } from '@/navigation/routes';
import styles from './full-screen-image-page.module.css';

/** One picture, which two fingers enlarge. `data` is its address. */
export default function FullScreenImagePage({ data }: PageProps<'/FullScreenImagePage'>) {
  return (
    <CommonScaffold>
      <div className={styles.page}>
        <Zoom>
          <div className={styles.picture}>
            <NetworkPicture url={data} placeholder="atom_specialicon_missedimg.svg" fit="contain" fades />
          </div>
        </Zoom>
        <div className={styles.back}>
          <AutoLeadingButton circleStyle color="#fff" />
        </div>
      </div>
    </CommonScaffold>
  );
}
