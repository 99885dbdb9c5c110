import { isIphone } from './device';

/** What the browser lets a page use only when the customer agrees. */
export type Permission = 'camera' | 'location' | 'notifications';

/** "denied" leaves another chance; after "permanentlyDenied" the browser asks no more. */
export type PermissionAnswer = 'granted' | 'denied' | 'permanentlyDenied';

const NAMES = { camera: 'camera', location: 'geolocation', notifications: 'notifications' };

/** The browser shows its question when the thing itself is used. Each tells whether the customer agrees. */
const QUESTIONS: Record<Permission, (status?: PermissionStatus) => Promise<boolean>> = {
  async camera() {
    const picture = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of picture.getTracks()) track.stop();
    return true;
  },
  location: (status) =>
    new Promise((resolve) => {
      // It ends with the answer. An iPhone tells that only with the first position, or once the time for that is up:
      // it starts with the answer there, but with the question in Chrome.
      status?.addEventListener('change', () => resolve(status.state === 'granted'), { once: true });
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
        isIphone() ? { timeout: 1000 } : undefined,
      );
    }),
  notifications: async () => (await Notification.requestPermission()) === 'granted',
};

/** What the browser remembers of the customer's answer; it tells when that changes. Absent where it doesn't say. */
export const permissionStatus = (permission: Permission): Promise<PermissionStatus | undefined> =>
  navigator.permissions.query({ name: NAMES[permission] as PermissionName }).catch(() => undefined);

/** After one no, an iPhone refuses by itself until the app is loaded anew, and still says that it would ask. */
const refusedOnIphone = new Set<Permission>();

export const noteRefusal = (permission: Permission) => void (isIphone() && refusedOnIphone.add(permission));

/** Whether the customer must change the browser's own settings first. */
export const isRefusedForGood = async (permission: Permission): Promise<boolean> =>
  refusedOnIphone.has(permission) || (await permissionStatus(permission))?.state === 'denied';

/** Asks the customer, unless they have answered before. */
export async function askForPermission(permission: Permission): Promise<PermissionAnswer> {
  let status = await permissionStatus(permission);
  if (status?.state !== 'granted' && status?.state !== 'denied') {
    // Safari goes on saying "prompt" of the location, whatever the customer has answered.
    if (await QUESTIONS[permission](status).catch(() => false)) return 'granted';
    noteRefusal(permission);
    status = await permissionStatus(permission);
  }
  if (status?.state === 'denied') return 'permanentlyDenied';
  return status?.state === 'granted' ? 'granted' : 'denied';
}
