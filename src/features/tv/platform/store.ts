import { LocalStore } from '@/core/local-store';

const store = new LocalStore('TV_DB');

type Key = 'USER_TOKEN' | 'STORED_AVAILABLE_UPDATE_VERSION' | 'STORED_CHROMECAST_ID' | 'lastVisitDate';

/** What TV remembers on this device, encrypted and apart from the app's own values. What can't be read is absent. */
export const tvStore = {
  async read(key: Key): Promise<string | undefined> {
    const value = await store.read(key);
    return typeof value === 'string' ? value : undefined;
  },
  write: (key: Key, value: string) => store.write(key, value),
  remove: (key: Key) => store.remove(key),
};
