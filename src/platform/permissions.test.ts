import { beforeEach, expect, test, vi } from 'vitest';

/** The status stays the same, whatever the customer answers: so it is in Safari, and in Chrome once they close the question. */
const browse = (userAgent: string, getCurrentPosition?: Geolocation['getCurrentPosition']) =>
  vi.stubGlobal('navigator', {
    userAgent,
    maxTouchPoints: 5,
    permissions: { query: async () => Object.assign(new EventTarget(), { state: 'prompt' }) },
    geolocation: { getCurrentPosition },
    mediaDevices: { getUserMedia: () => Promise.reject(new DOMException('', 'NotAllowedError')) },
  });

// What was answered holds until the app is loaded anew.
beforeEach(() => vi.resetModules());
const load = () => import('./permissions');

test.each<[string, Geolocation['getCurrentPosition']]>([
  ['a position comes', (tell) => tell({} as GeolocationPosition)],
  [
    'none comes in time',
    (_, fail, { timeout } = {}) => {
      if (timeout) fail?.({ code: 3, PERMISSION_DENIED: 1 } as GeolocationPositionError);
    },
  ],
])('an iPad’s customer who agrees is taken at their word where %s, and from then on', async (_, answer) => {
  browse('Macintosh', answer);
  const { askForPermission, isGranted } = await load();
  expect(await isGranted('location')).toBe(false);
  expect(await askForPermission('location')).toBe('granted');
  expect(await isGranted('location')).toBe(true);
});

test('whether notifications are allowed is read where Safari tells it', async () => {
  browse('iPhone');
  vi.stubGlobal('Notification', { permission: 'granted' });
  expect(await (await load()).isGranted('notifications')).toBe(true);
});

test.each([
  ['Chrome asks again for the camera after each question that was closed', 'Android', 'denied'],
  ['an iPhone asks no more after one no', 'iPhone', 'permanentlyDenied'],
])('%s', async (_, userAgent, second) => {
  browse(userAgent);
  const { openCamera } = await import('./camera');
  expect([await openCamera(), await openCamera()]).toEqual(['denied', second]);
});
