/** What the browser lets a page use only when the customer agrees. */
export type Permission = 'camera' | 'location' | 'notifications';

/** "denied" leaves another chance; after "permanentlyDenied" the browser asks no more. */
export type PermissionAnswer = 'granted' | 'denied' | 'permanentlyDenied';

const NAMES = { camera: 'camera', location: 'geolocation', notifications: 'notifications' };

/** The browser shows its question when the thing itself is used. */
const QUESTIONS: Record<Permission, () => Promise<unknown>> = {
  async camera() {
    const picture = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of picture.getTracks()) track.stop();
  },
  location: () =>
    new Promise((resolve) => {
      // It ends with the answer, not with the first position.
      navigator.geolocation.getCurrentPosition(resolve, resolve, { timeout: 0 });
    }),
  notifications: () => Notification.requestPermission(),
};

/** What the browser remembers of the customer's answer; it tells when that changes. Absent where it doesn't say. */
export const permissionStatus = (permission: Permission): Promise<PermissionStatus | undefined> =>
  navigator.permissions.query({ name: NAMES[permission] as PermissionName }).catch(() => undefined);

/** Asks the customer, unless they have answered before. */
export async function askForPermission(permission: Permission): Promise<PermissionAnswer> {
  let status = await permissionStatus(permission);
  if (status?.state !== 'granted' && status?.state !== 'denied') {
    await QUESTIONS[permission]().catch(() => {});
    status = await permissionStatus(permission);
  }
  if (status?.state === 'denied') return 'permanentlyDenied';
  return status?.state === 'granted' ? 'granted' : 'denied';
}
