import { useState } from 'react';
import { BarTabs } from '@/design/page/bar-tabs';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonScaffold } from '@/design/page/page-frame';
import { PendingCashOutsTab } from '@/features/cash-outs/pending-cash-outs-tab';
import { InboxTab } from '@/features/inbox/inbox-tab';
import { S } from '@/l10n/texts';
import { useAskedTab } from '@/navigation/refresh';

/** Behind the bell: the inbox, and the cash-outs that wait for the customer. */
export default function MainNotificationPage() {
  const [tab, setTab] = useState(0);
  useAskedTab('/NotificationPath', setTab);
  const labels = [S.label_notifications, S.title_tab_pending_transaction];
  return (
    <CommonScaffold
      appBar={
        <MainAppBar
          enableActionNotification={false}
          bottom={<BarTabs labels={labels} selected={tab} onSelected={setTab} />}
        />
      }
    >
      {tab === 0 ? <InboxTab showOtherTab={() => setTab(1)} /> : <PendingCashOutsTab />}
    </CommonScaffold>
  );
}
