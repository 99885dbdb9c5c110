import { expect, test, vi } from 'vitest';
import { openCamera } from './camera';
import { askForPermission } from './permissions';

/** The status stays the same, whatever the customer answers: so it is in Safari, and in Chrome once they close the question. */
const browse = (userAgent: string, getCurrentPosition?: Geolocation['getCurrentPosition']) =>
  vi.stubGlobal('navigator', {
    userAgent,
    permissions: { query: async () => Object.assign(new EventTarget(), { state: 'prompt' }) },
    geolocation: { getCurrentPosition },
    mediaDevices: { getUserMedia: () => Promise.reject(new DOMException('', 'NotAllowedError')) },
  });

test('an iPhone’s customer who agrees is taken at their word, also where no position comes', async () => {
  browse('iPhone', (tell) => tell({} as GeolocationPosition));
  expect(await askForPermission('location')).toBe('granted');
  browse('iPhone', (_, fail, { timeout } = {}) => {
    if (timeout) fail?.({ code: 3, PERMISSION_DENIED: 1 } as GeolocationPositionError);
  });
  expect(await askForPermission('location')).toBe('granted');
});

test.each([
  ['Chrome asks again for the camera after each question that was closed', 'Android', 'denied'],
  ['an iPhone asks no more after one no', 'iPhone', 'permanentlyDenied'],
])('%s', async (_, userAgent, second) => {
  browse(userAgent);
  expect([await openCamera(), await openCamera()]).toEqual(['denied', second]);
});
