import type { ReactNode } from 'react';
import { PageButtons } from '@/design/buttons/page-buttons';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';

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
    bottomNavigationBar={button && <PageButtons>{button}</PageButtons>}
    hideKeyboardOnTap
  >
    {children}
  </CommonScaffold>
);
