import { expect, test, vi } from 'vitest';
import { askForPermission } from './permissions';

test('a customer who agrees is taken at their word, though Safari’s status stays the same', async () => {
  const permissions = { query: async () => Object.assign(new EventTarget(), { state: 'prompt' }) };
  const geolocation = { getCurrentPosition: (tell: () => void) => tell() };
  vi.stubGlobal('navigator', { permissions, geolocation });
  expect(await askForPermission('location')).toBe('granted');
});
