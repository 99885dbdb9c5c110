import { useState } from 'react';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { CustomVideoPlayer } from './video-player';
import styles from './video-player.module.css';

/** One film or recording, over the whole page. */
export default function FullScreenMediaPage({
  data,
  close,
}: Omit<PageProps<'/FullScreenMediaPage'>, 'onResult'>) {
  const [isUnavailable, setUnavailable] = useState(false);
  if (isUnavailable) {
    return (
      <FailedPage
        message={S.label_error_media}
        buttonAction={() => setUnavailable(false)}
        buttonSecondaryTitle={S.label_btn_back}
        buttonSecondaryAction={close}
      />
    );
  }
  return (
    <CommonScaffold backgroundColor="#000">
      <CustomVideoPlayer {...data} onUnavailable={() => setUnavailable(true)} />
      <div className={styles.close}>
        <BasicIconButton
          icon="atom_primaryicon_close_outlined-1.svg"
          label={S.label_close}
          color="#fff"
          onPressed={close}
        />
      </div>
    </CommonScaffold>
  );
}
