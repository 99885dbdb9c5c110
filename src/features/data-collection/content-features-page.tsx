import { useEffect, useState } from 'react';
import { contacts } from '@/app-state/contacts';
import { requestPermission, settingsPath } from '@/app-state/permissions';
import { useCubit } from '@/core/use-cubit';
import { messenger } from '@/design/feedback/messenger';
import { Switch } from '@/design/inputs/switch';
import { S } from '@/l10n/texts';
import { isGranted, type Permission } from '@/platform/permissions';
import { Row, Rows } from './rows';

/** What the app may use of the phone. A switch moves only when that has changed. */
export default function ContentFeaturesPage() {
  const location = useBrowserPermission('location');
  const camera = useBrowserPermission('camera');
  const hasContacts = useCubit(contacts, ({ listContact }) => listContact.length > 0);
  const rows = [
    {
      title: S.label_location_permission,
      text: S.label_description_location_permission,
      icon: 'atom_primaryicon_location_outlined.svg',
      ...location,
    },
    {
      title: S.label_contacts_permission,
      text: S.label_description_contacts_permission,
      icon: 'atom_primaryicon_contacts_outlined.svg',
      isOn: hasContacts,
      flip: hasContacts ? offerToForgetContacts : () => requestPermission('contacts'),
    },
    {
      title: S.label_photos_permission,
      text: S.label_description_photos_permission,
      icon: 'atom_primaryicon_photosgallery_outlined.svg',
      isOn: true,
      flip: (title: string) => explain(title, S.text_photos_picked_each_time),
    },
    {
      title: S.label_camera_permission,
      text: S.label_description_camera_permission,
      icon: 'atom_primaryicon_camera_outlined.svg',
      ...camera,
    },
  ];
  return (
    <Rows title={S.label_accessible_data_application}>
      {rows.map(({ isOn, flip, ...row }) => (
        <Row key={row.icon} {...row}>
          <Switch label={row.title} value={isOn} onChanged={() => flip(row.title)} />
        </Row>
      ))}
    </Rows>
  );
}

/** Only the browser's settings withdraw a grant: it is read again when the customer comes back from them. */
function useBrowserPermission(permission: Permission) {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    const read = async () => setOn(await isGranted(permission));
    void read();
    document.addEventListener('visibilitychange', read);
    return () => document.removeEventListener('visibilitychange', read);
  }, [permission]);
  const flip = async (title: string) => {
    if (isOn) await explain(title, `${S.text_withdraw_permission}\n\n${settingsPath(permission)}`);
    else setOn((await requestPermission(permission)) === 'granted');
  };
  return { isOn, flip };
}

const explain = (title: string, description: string) =>
  messenger.showDialog({
    title,
    description,
    positiveButtonText: S.label_ok,
  });

/** The app has no access to the address book, only those whom the customer has picked from it. */
const offerToForgetContacts = (title: string) =>
  messenger.showDialog({
    title,
    description: S.text_forget_contacts,
    positiveButtonText: S.label_forget_contacts,
    positiveCallback: (close) => {
      close();
      void contacts.forget();
    },
    negativeButtonText: S.label_cancel,
  });
