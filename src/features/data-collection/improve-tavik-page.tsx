import { useEffect, useState } from 'react';
import { updateUserInfo } from '@/api/actions';
import { remember } from '@/api/session';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { aimed } from '@/payments/show-result';
import styles from './improve-tavik-page.module.css';

/** Asks whether the app may learn from how it is used: once, unless a link takes the question away unread. */
export default function ImproveTavikPage({ close }: PageProps<'/ImproveTavikPage'>) {
  // It comes by itself: who taps now has aimed at the page below.
  const [isAimed, setAimed] = useState(false);
  useEffect(() => void aimed().then(() => setAimed(true)), []);
  const leave = () => {
    close();
    void remember({ showBottomSheetCollectData: true });
  };
  useOwnBack(() => isAimed && leave());
  const accept = () => {
    leave();
    void remember({ collectData: true });
    void updateUserInfo({ collectData: true, showCollectDataBS: true });
  };
  const customize = () => {
    leave();
    navigate('/AccessibleDataApplicationPage');
  };
  const buttons = (
    <PageButtons inert={!isAimed}>
      <BasicButton label={S.label_accept} onPressed={accept} />
      <BasicButton
        buttonType="text"
        buttonColor="secondary"
        label={S.label_customize}
        onPressed={customize}
      />
    </PageButtons>
  );
  return (
    <CommonScaffold bottomNavigationBar={buttons}>
      <div className={styles.page}>
        <Icon name="org_illustration_privacy.svg" size={160} />
        <BasicText as="h1" textType="headlineSmallCustom1" text={S.label_improve_tavik} textAlign="center" />
        <BasicText
          as="p"
          textType="bodyMedium"
          text={S.label_description_improve_tavik}
          color="var(--on-surface-variant)"
          textAlign="center"
        />
      </div>
    </CommonScaffold>
  );
}
