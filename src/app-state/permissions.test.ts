import { expect, test, vi } from 'vitest';
import { messenger } from '@/design/feedback/messenger';
import { requestPermission, settingsPath } from './permissions';
import { permissionTexts } from './permissions-texts';

test('an iPhone that refuses by itself after one no leads to its own settings', async () => {
  vi.stubGlobal('navigator', {
    userAgent: 'iPhone',
    permissions: { query: async () => Object.assign(new EventTarget(), { state: 'prompt' }) },
    geolocation: {
      getCurrentPosition: (_: unknown, refuse: (error: object) => void) =>
        refuse({ code: 1, PERMISSION_DENIED: 1 }),
    },
  });
  const told = vi.spyOn(messenger, 'showDialog').mockResolvedValue(undefined);
  await requestPermission('location');
  expect(told).not.toHaveBeenCalled();
  await requestPermission('location');
  expect(told.mock.lastCall?.[0].description).toContain(permissionTexts().safariLocation);
});

const ANDROID = 'Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 (KHTML, like Gecko)';
const IPAD = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)';

test.each([
  ['In Chrome', `${ANDROID} Chrome/138.0.0.0 Mobile Safari/537.36`],
  ['In Samsung Internet', `${ANDROID} SamsungBrowser/28.0 Chrome/130.0.0.0 Mobile Safari/537.36`],
  ['In the browser’s settings', `${ANDROID} Chrome/138.0.0.0 Mobile Safari/537.36 OPR/90.0.0`],
  ['Chrome › Camera', `${IPAD} CriOS/138.0 Version/16.4 Safari/604.1`],
  ['Safari › Camera', `${IPAD} Version/16.4 Safari/604.1`],
])('the way to the settings is "%s" for %s', (path, userAgent) => {
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints: 5 });
  vi.stubGlobal('location', { host: 'tavik.example' });
  expect(settingsPath('camera')).toContain(path);
});
