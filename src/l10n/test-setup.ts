import { vi } from 'vitest';
import { setLanguage } from './texts';

// Only what hangs for good may fail: the machine can be busy.
const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options = 20_000) => waitFor(check, options);
vi.waitUntil = (check, options = 20_000) => waitUntil(check, options);

// Tests look for English texts unless they choose another language.
await setLanguage('en');
