import { useState } from 'react';
import { track } from '@/core/analytics';
import { isTooLongName, LONGEST_NAME } from '@/core/names';
import { isBlank } from '@/core/text';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { MyProfilePicture } from '@/design/pictures/avatar';
import { ContentRow } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { useLoaded } from '@/engine/use-loaded';
import type { UserInf } from '@/entities/user';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import styles from './pages.module.css';
import { displayName, eventOf, loadProfile, saveProfile } from './profile';

/** The profile as the operator has it. The customer can change its name and its picture. */
export default function MyInformationPage() {
  const { value, failure, retry } = useLoaded(loadProfile);
  if (value) return <ProfileForm loaded={value} />;
  return (
    <CommonScaffold appBar={<MainAppBar />}>
      {failure ? <FailedPage failure={failure} buttonAction={retry} /> : <DefaultLoading />}
    </CommonScaffold>
  );
}

function ProfileForm({ loaded }: { loaded: UserInf }) {
  const [saved, setSaved] = useState(loaded);
  const [name, setName] = useState(loaded.name);
  const [avatar, setAvatar] = useState(loaded.avatar);
  const number = useReadableNumber(saved.msisdn ?? '');
  const shownName = displayName(saved);
  const submit = useSubmission();
  const changeAvatar = () => navigate('/changeAvatarPage', undefined, setAvatar);
  const save = () => {
    track('Save Button Clicked', eventOf({ ...saved, avatar }, 'org_sticked_buttons'));
    hideKeyboard();
    return submit(
      () => saveProfile(saved, { name, avatar }),
      (profile) => {
        setSaved(profile);
        // The server may write them in its own way.
        setName(profile.name);
        setAvatar(profile.avatar);
        messenger.showSuccessSnackbar(S.label_update_success);
      },
    );
  };
  // One that the operator has told may be longer.
  const isTooLong = name !== saved.name && isTooLongName(name);
  const isEdited = name !== saved.name || avatar !== saved.avatar;
  return (
    <CommonScaffold
      appBar={<MainAppBar />}
      hideKeyboardOnTap
      bottomNavigationBar={
        <PageButtons>
          <BasicButton label={S.label_save_service} onPressed={isEdited && !isTooLong ? save : undefined} />
        </PageButtons>
      }
    >
      <CommonAppBarSliver title={S.label_my_informations} />
      <div className={styles.customer}>
        <MyProfilePicture size="large" picture={avatar} label={S.label_change_avatar} onTap={changeAvatar} />
        <BasicText
          textType="headlineSmallCustom1"
          text={shownName === saved.msisdn ? number : shownName}
          maxLines={1}
        />
        <BasicButton
          buttonType="text"
          label={S.label_change_avatar}
          iconModel={{ iconPosition: 'left', icon: 'atom_primaryicon_edit_outlined.svg' }}
          onPressed={changeAvatar}
        />
      </div>
      <div className={styles.content}>
        <BasicInput
          labelText={S.label_username}
          value={name}
          onChanged={setName}
          errorText={isTooLong ? S.label_name_too_long(LONGEST_NAME) : undefined}
          capitalizeWords
        />
        {[
          [S.label_number, number || saved.msisdn],
          [S.label_address, saved.userAddress],
          [S.label_email, saved.email],
          [S.label_date, saved.birthdate],
        ].map(
          ([label, value]) =>
            !isBlank(value) && <ContentRow key={label} subtitle={label} title={value} verticalMargin="0" />,
        )}
      </div>
    </CommonScaffold>
  );
}
