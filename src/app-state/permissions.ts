import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { isIphone } from '@/platform/device';
import {
  askForPermission,
  isRefusedForGood,
  type Permission,
  type PermissionAnswer,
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
  if (!(await isRefusedForGood(type))) return askForPermission(type);
  explainSettings(type);
  return 'permanentlyDenied';
}

const NAMES: Record<Permission, () => string> = {
  camera: () => S.label_camera_permission,
  location: () => S.label_location_permission,
  notifications: () => S.label_notifications,
};

/** Where the customer changes the answer: no page can open the browser's settings. */
export function settingsPath(type: Permission): string {
  if (!isIphone()) return S.text_site_settings(location.host);
  return type === 'location' ? S.text_iphone_location : S.text_iphone_camera;
}

export const explainSettings = (type: Permission) =>
  messenger.showDialog({
    title: S.label_permission_deny,
    description: `${S.label_permisssion_open_settings(NAMES[type]())}\n\n${settingsPath(type)}`,
    positiveButtonText: S.label_ok,
  });
