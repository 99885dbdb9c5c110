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
import { permissionTexts } from './permissions-texts';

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

/** The browsers of an iPhone that aren't Safari, by their sign. */
const IPHONE_BROWSERS = { CriOS: 'Chrome', FxiOS: 'Firefox', EdgiOS: 'Edge', OPT: 'Opera' };

/** Where the customer changes the answer: no page can open the browser's settings. */
export function settingsPath(type: Permission): string {
  const { userAgent } = navigator;
  const T = permissionTexts();
  if (isIphone()) {
    const [, browser] =
      Object.entries(IPHONE_BROWSERS).find(([sign]) => userAgent.includes(`${sign}/`)) ?? [];
    if (type !== 'location') return T.iphoneCamera(browser ?? 'Safari');
    return browser ? T.iphoneLocation(browser) : T.safariLocation;
  }
  if (userAgent.includes('SamsungBrowser')) return T.samsung;
  // The others have Chrome's signs, and one of their own before or after them.
  const isChrome = /\) (Headless)?Chrome\/[\d.]+ (Mobile )?Safari\/[\d.]+$/.test(userAgent);
  return isChrome ? T.chrome(location.host) : T.otherBrowser(location.host);
}

export const explainSettings = (type: Permission) =>
  messenger.showDialog({
    title: S.label_permission_deny,
    description: `${S.label_permisssion_open_settings(NAMES[type]())}\n\n${settingsPath(type)}`,
    positiveButtonText: S.label_ok,
  });
