import { useEffect, useState } from 'react';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { MyProfilePicture } from '@/design/pictures/avatar';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { OrgAvatarSelection } from '@/organisms/controls/avatar-selection/avatar-selection';
import styles from './pages.module.css';
import { AVATARS } from './profile';

/** Saves nothing: the choice goes to whoever opened it. */
export default function ChangeAvatarPage({ onResult, close }: PageProps<'/changeAvatarPage'>) {
  const name = useSession(({ user }) => user?.name);
  const [chosen, setChosen] = useState<string>();
  useEffect(() => {
    track('Click on Change your avatar', {
      organism_title: 'Change your avatar',
      organism_type: 'org_sticked_buttons',
    });
  }, []);
  const choose = (avatar: string) => {
    onResult(avatar);
    close();
  };
  return (
    <CommonScaffold
      appBar={<MainAppBar />}
      bottomNavigationBar={
        <PageButtons>
          <BasicButton label={S.label_choose} onPressed={chosen ? () => choose(chosen) : undefined} />
        </PageButtons>
      }
    >
      <CommonAppBarSliver title={S.label_change_avatar} />
      <div className={styles.customer}>
        <MyProfilePicture size="xlarge" picture={chosen} />
        <BasicText textType="headlineSmallCustom1" text={name} maxLines={1} />
      </div>
      <div className={styles.content}>
        <OrgAvatarSelection avatars={AVATARS} onChosen={(index) => setChosen(AVATARS[index])} />
      </div>
    </CommonScaffold>
  );
}
