import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import {
  askForPermission,
  type Permission,
  type PermissionAnswer,
  permissionStatus,
} from '@/platform/permissions';
import { contacts } from './contacts';

/** No page may read the address book by itself: "contacts" is granted once the customer has picked some. */
type PermissionType = Permission | 'contacts';

/** Asks for what a tap needs. Who has refused it for good reads where the browser lets them change that. */
export async function requestPermission(type: PermissionType): Promise<PermissionAnswer> {
  if (type === 'contacts') {
    if (!contacts.state.listContact.length) await contacts.pick();
    return contacts.state.listContact.length ? 'granted' : 'denied';
  }
  const status = await permissionStatus(type);
  if (status?.state !== 'denied') return askForPermission(type);
  explainSettings(type);
  return 'permanentlyDenied';
}

const NAMES: Record<Permission, () => string> = {
  camera: () => S.label_camera_permission,
  location: () => S.label_location_permission,
  notifications: () => S.label_notifications,
};

/** No page can open the browser's settings. */
export const explainSettings = (type: Permission) =>
  messenger.showDialog({
    title: S.label_permission_deny,
    description: `${S.label_permisssion_open_settings(NAMES[type]())}\n\n${S.text_site_settings(location.host)}`,
    positiveButtonText: S.label_ok,
  });
