import type { ReactNode } from 'react';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';

/** Above the pages of the account: no way to the account from here. */
export const AccountBar = () => <MainAppBar enableActionAvatarUser={false} />;

export const AccountFrame = ({ title, children }: { title: string; children: ReactNode }) => (
  <CommonScaffold appBar={<AccountBar />}>
    <CommonAppBarSliver title={title} />
    {children}
  </CommonScaffold>
);
