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

/**
 * What an iPhone's customer has answered since the app was loaded, and what holds until it is loaded anew: the browser
 * goes on saying that it would ask.
 */
const answersOnIphone = new Map<Permission, 'granted' | 'denied'>();

export const noteAnswer = (permission: Permission, answer: 'granted' | 'denied') =>
  void (isIphone() && answersOnIphone.set(permission, answer));

/** The customer's answer, read where the browser tells the truth. */
async function answerOf(permission: Permission): Promise<string | undefined> {
  if (permission === 'notifications') return globalThis.Notification?.permission;
  return answersOnIphone.get(permission) ?? (await permissionStatus(permission))?.state;
}

export const isGranted = async (permission: Permission) => (await answerOf(permission)) === 'granted';

/** Whether the customer must change the browser's own settings first. */
export const isRefusedForGood = async (permission: Permission) => (await answerOf(permission)) === 'denied';

/** Asks the customer, unless they have answered before. */
export async function askForPermission(permission: Permission): Promise<PermissionAnswer> {
  let answer = await answerOf(permission);
  if (answer !== 'granted' && answer !== 'denied') {
    const status = await permissionStatus(permission);
    const agrees = await QUESTIONS[permission](status).catch(() => false);
    noteAnswer(permission, agrees ? 'granted' : 'denied');
    if (agrees) return 'granted';
    answer = await answerOf(permission);
  }
  if (answer === 'denied') return 'permanentlyDenied';
  return answer === 'granted' ? 'granted' : 'denied';
}
