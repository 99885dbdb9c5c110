import { track } from '@/core/analytics';
import { S } from '@/l10n/texts';
import { BasicIconButton } from '../buttons/icon-button';
import { useFrame } from '../page/frame-context';
import { BasicBadge } from '../text/badge';
import styles from './notification-icon.module.css';

/** The bell: shows how many notifications are new and opens them. */
export function NotificationIcon() {
  const { notificationCount, onNotificationsSeen, onOpen } = useFrame();
  const open = () => {
    track('Notification Button Clicked', { organism_title: '', organism_type: '' });
    onNotificationsSeen();
    onOpen('/NotificationPath');
  };
  return (
    <div className={styles.bell}>
      <BasicIconButton
        icon="atom_primaryicon_notification_outlined.svg"
        label={notificationCount ? `${S.label_notifications} (${notificationCount})` : S.label_notifications}
        onPressed={open}
      />
      {notificationCount > 0 && (
        <div className={notificationCount < 10 ? styles.oneDigit : styles.moreDigits} aria-hidden>
          <BasicBadge text={String(notificationCount)} />
        </div>
      )}
    </div>
  );
}
