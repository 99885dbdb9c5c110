import type { ReactNode } from 'react';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import styles from './assistance.module.css';

export const AssistanceFrame = ({ title = '', children }: { title?: string; children: ReactNode }) => (
  <CommonScaffold
    appBar={<MainAppBar enableActionAvatarUser={false} bottom={<CommonAppBarSliver title={title} />} />}
  >
    {children}
  </CommonScaffold>
);

export const ClaimsFrame = ({ button, children }: { button: ReactNode; children: ReactNode }) => (
  <CommonScaffold
    appBar={
      <MainAppBar enableActionAssistance={false} bottom={<CommonAppBarSliver title={S.label_my_claims} />} />
    }
    bottomNavigationBar={button && <div className={styles.padded}>{button}</div>}
    hideKeyboardOnTap
  >
    {children}
  </CommonScaffold>
);
