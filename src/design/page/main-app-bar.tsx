import type { ReactNode } from 'react';
import { S } from '@/l10n/texts';
import { AutoLeadingButton } from '../buttons/auto-leading-button';
import { BasicIconButton } from '../buttons/icon-button';
import { MyProfilePicture } from '../pictures/avatar';
import { NotificationIcon } from '../pictures/notification-icon';
import { useFrame } from './frame-context';
import styles from './page-frame.module.css';

type MainAppBarProps = {
  /** Stands under the toolbar: tabs, a search field. */
  bottom?: ReactNode;
  height?: number;
  onLeadingPressed?: () => void;
  enableActionSearch?: boolean;
  enableActionNotification?: boolean;
  enableActionAssistance?: boolean;
  enableActionAvatarUser?: boolean;
};

/** The bar of the app's main pages, with the actions that are the same on all of them. */
export function MainAppBar({
  bottom,
  height,
  onLeadingPressed,
  enableActionSearch = true,
  enableActionNotification = true,
  enableActionAssistance = true,
  enableActionAvatarUser = true,
}: MainAppBarProps) {
  const { onOpen } = useFrame();
  return (
    <header className={styles.bar} style={{ minBlockSize: height }}>
      <div className={styles.toolbar}>
        <AutoLeadingButton onLeadingPressed={onLeadingPressed} />
        <div className={styles.title} />
        {enableActionSearch && (
          <BasicIconButton
            icon="atom_primaryicon_search_outlined.svg"
            label={S.label_search}
            onPressed={() => onOpen('/SearchPagePath')}
          />
        )}
        {enableActionNotification && <NotificationIcon />}
        {enableActionAssistance && (
          <BasicIconButton
            icon="atom_primaryicon_assistance_outlined.svg"
            label={S.label_assistance}
            onPressed={() => onOpen('/AssistancePagePath')}
          />
        )}
        {enableActionAvatarUser && (
          <MyProfilePicture
            size="medium"
            label={S.label_my_profile_navigation_bottom}
            onTap={() => onOpen('/AccountTab')}
          />
        )}
      </div>
      {bottom}
    </header>
  );
}
