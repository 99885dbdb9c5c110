// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { applyConfiguration } from '@/core/settings';
import { Greeting } from './greeting';

test.each([
  ['Awa', '2250707070707', 'Hello Awa'],
  ['2250707070707', '2250708080808', 'Hello 07 08 08 08 08'],
  ['2250707070707', undefined, 'Hello 07 07 07 07 07'],
])('whoever is called %s, with the number %s, reads "%s"', async (name, msisdn, greeting) => {
  applyConfiguration({ country: 'CI' });
  await remember({ user: { name } });
  const place = document.createElement('div');
  createRoot(place).render(<Greeting text="Hello" msisdn={msisdn} />);
  await vi.waitFor(() => expect(place.textContent?.replaceAll('\u00a0', ' ')).toBe(greeting));
});
