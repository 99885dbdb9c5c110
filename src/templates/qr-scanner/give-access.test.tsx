// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { permissionTexts } from '@/app-state/permissions-texts';
import { messenger } from '@/design/feedback/messenger';
import { openCamera } from '@/platform/camera';
import { GiveAccess } from './give-access';

test('an iPhone asks no more after one no: the first tap tells where the camera can be allowed', async () => {
  vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone');
  Object.assign(navigator, {
    permissions: { query: async () => Object.assign(new EventTarget(), { state: 'prompt' }) },
    mediaDevices: { getUserMedia: () => Promise.reject(new DOMException('', 'NotAllowedError')) },
  });
  expect(await openCamera()).toBe('denied');

  const told = vi.spyOn(messenger, 'showDialog').mockResolvedValue(undefined);
  const place = document.createElement('div');
  flushSync(() => createRoot(place).render(<GiveAccess refusal="denied" onAsk={openCamera} />));
  place.querySelector('button')?.click();
  await vi.waitFor(() =>
    expect(told.mock.lastCall?.[0].description).toContain(permissionTexts().iphoneCamera('Safari')),
  );
});
