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

type ClaimsProps = { titleAs?: 'h1' | 'p'; button: ReactNode; children: ReactNode };

export const ClaimsFrame = ({ titleAs, button, children }: ClaimsProps) => (
  <CommonScaffold
    appBar={
      <MainAppBar
        enableActionAssistance={false}
        bottom={<CommonAppBarSliver title={S.label_my_claims} titleAs={titleAs} />}
      />
    }
    bottomNavigationBar={button && <PageButtons>{button}</PageButtons>}
    hideKeyboardOnTap
  >
    {children}
  </CommonScaffold>
);
