import { expect, test, vi } from 'vitest';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { requestPermission } from './permissions';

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
  expect(told.mock.lastCall?.[0].description).toContain(S.text_iphone_location);
});
