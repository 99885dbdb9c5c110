import { type ReactNode, useEffect, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { waitingService } from '@/templates/recover-access';
import styles from './message-page.module.css';

function Outcome({ illustration, children }: { illustration: string; children: ReactNode }) {
  // The wallet asks for the code again before it shows anything.
  useEffect(() => refreshPage(Signal.lockWallet), []);
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton />}>
      <div className={styles.page}>
        <Icon name={illustration} size={200} />
        {children}
      </div>
    </CommonScaffold>
  );
}

export function ChangeSecretSuccessPage() {
  const [goOn] = useState(waitingService);
  return (
    <Outcome illustration="illustration_success.svg">
      <BasicText as="h1" textType="titleMedium" text={S.label_success} color="var(--success)" />
      <BasicText as="h2" textType="titleSmall" text={S.title_change_secret_success} />
      <BasicText as="p" textType="bodyMedium" text={S.description_change_secret_success} />
      <BasicButton
        label={goOn ? S.label_continue : S.label_back_to_home}
        onPressed={goOn ?? (() => openPage({ routeName: '/DashboardPage', index: 0 }))}
        className={styles.button}
      />
    </Outcome>
  );
}

/** `data` tells why. */
export const ChangeSecretEchecPage = ({ data, close }: PageProps<'/ChangeSecretEchecPagePath'>) => (
  <Outcome illustration="illustration_error.svg">
    <BasicText as="h1" textType="titleMedium" text={S.label_status_failed} color="var(--error)" />
    <BasicText as="p" textType="bodyMedium" text={data} />
    <BasicButton
      label={S.label_btn_try_again}
      onPressed={() => {
        close();
        navigate('/ChangeMySecretCodePagePath');
      }}
      className={styles.button}
    />
  </Outcome>
);
