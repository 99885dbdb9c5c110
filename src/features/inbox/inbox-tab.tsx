import { useEffect } from 'react';
import { session } from '@/api/session';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { NotificationRow } from '@/design/cards/notification-row';
import { FailedPage } from '@/design/feedback/empty-screen';
import { MoreRows } from '@/engine/more-rows';
import { showFailure } from '@/engine/submission';
import { S } from '@/l10n/texts';
import {
  NoNotifications,
  NotificationListView,
  OrgListCardNotificationsLoader,
} from '@/templates/notification-list';
import { Inbox } from './inbox';

export function InboxTab({ showOtherTab }: { showOtherTab: () => void }) {
  const inbox = useOwnCubit(() => new Inbox());
  useEffect(() => void inbox.loadMore(), [inbox]);
  const { rows, isEndReached, failure } = useCubit(inbox, (state) => state);
  const shown = rows.flatMap((row) => (row?.isValid ? row : []));

  const pull = async () => {
    await inbox.restart({ keepRows: 'always' });
    // Without rows, that takes their place. The end of the session is told already.
    if (shown.length && session.token && inbox.state.failure) showFailure(inbox.state.failure);
  };

  if (!shown.length && failure) return <FailedPage failure={failure} buttonAction={() => inbox.restart()} />;
  return (
    <NotificationListView title={S.label_notifications} onRefresh={pull}>
      {shown.map((row) => (
        <NotificationRow
          key={row.id}
          title={row.title}
          body={row.body}
          date={row.date}
          image={row.icon}
          isUnread={row.isUnread}
          onTap={() => inbox.open(row, showOtherTab)}
        />
      ))}
      {!shown.length && isEndReached && (
        <NoNotifications title={S.label_no_notification} message={S.label_no_notification_description} />
      )}
      <MoreRows list={inbox}>
        <OrgListCardNotificationsLoader rows={shown.length ? 2 : 10} />
      </MoreRows>
    </NotificationListView>
  );
}
