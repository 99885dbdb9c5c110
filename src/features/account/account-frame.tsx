import type { ReactNode } from 'react';
import { CommonAppBarSliver, CommonScaffold, MainAppBar } from '@/design/page/page-frame';

/** The pages of the account: no way to the account from here. */
export const AccountFrame = ({ title, children }: { title: string; children: ReactNode }) => (
  <CommonScaffold appBar={<MainAppBar enableActionAvatarUser={false} />}>
    <CommonAppBarSliver title={title} />
    {children}
  </CommonScaffold>
);
