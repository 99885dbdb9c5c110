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
      // It ends with the answer. Safari keeps that to itself until the first position has come.
      status?.addEventListener('change', () => resolve(status.state === 'granted'), { once: true });
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      );
    }),
  notifications: async () => (await Notification.requestPermission()) === 'granted',
};

/** What the browser remembers of the customer's answer; it tells when that changes. Absent where it doesn't say. */
export const permissionStatus = (permission: Permission): Promise<PermissionStatus | undefined> =>
  navigator.permissions.query({ name: NAMES[permission] as PermissionName }).catch(() => undefined);

/** Asks the customer, unless they have answered before. */
export async function askForPermission(permission: Permission): Promise<PermissionAnswer> {
  let status = await permissionStatus(permission);
  if (status?.state !== 'granted' && status?.state !== 'denied') {
    // Safari goes on saying "prompt" of the location, whatever the customer has answered.
    if (await QUESTIONS[permission](status).catch(() => false)) return 'granted';
    status = await permissionStatus(permission);
  }
  if (status?.state === 'denied') return 'permanentlyDenied';
  return status?.state === 'granted' ? 'granted' : 'denied';
}
