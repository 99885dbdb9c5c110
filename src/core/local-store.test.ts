import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { expect, test, vi } from 'vitest';
import { LocalStore } from './local-store';
import { applyConfiguration } from './settings';

applyConfiguration({ enable_general_log: false });

/** Everything that stands on the disk, as someone with the device would find it. */
async function contentsOf(name: string) {
  const database = await openDB(name);
  const [key, values] = await Promise.all([database.get('keys', 'key'), database.getAll('values')]);
  database.close();
  return {
    key: key as CryptoKey,
    text: values.map(({ content }) => Buffer.from(content).toString('latin1')).join(),
  };
}

test('values survive a restart, and nothing of them can be read on the disk', async () => {
  const store = new LocalStore('restart');
  await store.load();
  expect(await store.write('SELLER_TOKEN_KEY', 'token-of-awa')).toBe(true);
  await store.write('LIST', { list: [{ msisdn: '2250707070707' }] });
  await store.write('GONE', 1);
  await store.remove('GONE');

  const next = new LocalStore('restart');
  expect(next.peek('SELLER_TOKEN_KEY')).toBeUndefined();
  expect(await next.read('SELLER_TOKEN_KEY')).toBe('token-of-awa');
  expect(next.peek('LIST')).toEqual({ list: [{ msisdn: '2250707070707' }] });
  expect(next.peek('GONE')).toBeUndefined();

  const { key, text } = await contentsOf('restart');
  expect(text).not.toMatch(/awa|225070/);
  await expect(crypto.subtle.exportKey('raw', key)).rejects.toThrow();
});

test('quick writes of one key end with the last', async () => {
  const store = new LocalStore('order');
  await Promise.all(['x'.repeat(2_000_000), 'second', 'third'].map((value) => store.write('KEY', value)));
  expect(await new LocalStore('order').read('KEY')).toBe('third');
});

test('two tabs that start together share one key and hear of each other', async () => {
  const [first, second] = [new LocalStore('tabs'), new LocalStore('tabs')];
  const heard = vi.fn();
  second.onChangedElsewhere(heard);
  await Promise.all([first.write('A', 'from the first'), second.write('B', 'from the second')]);
  await vi.waitFor(() => expect(heard).toHaveBeenCalledWith('A'));
  expect(second.peek('A')).toBe('from the first');
  await vi.waitFor(() => expect(first.peek('B')).toBe('from the second'));
  const next = new LocalStore('tabs');
  expect([await next.read('A'), await next.read('B')]).toEqual(['from the first', 'from the second']);
});

test('a frozen window, whose timers wait, begins no reading that would hold up the others’ writes', async () => {
  const [frozen, awake] = [new LocalStore('frozen'), new LocalStore('frozen')];
  await frozen.load();
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const heard = new Promise((resolve) => {
    new BroadcastChannel('frozen').onmessage = resolve;
  });
  const read = vi.spyOn(IDBObjectStore.prototype, 'get');
  await awake.write('KEY', 'new');
  await heard;
  expect(read).not.toHaveBeenCalledWith('KEY');
  vi.runAllTimers();
  vi.useRealTimers();
  await vi.waitFor(() => expect(frozen.peek('KEY')).toBe('new'));
});

test('a lost key gives an empty store that works again', async () => {
  const store = new LocalStore('lost');
  await store.write('KEY', 'value');
  const database = await openDB('lost');
  await database.clear('keys');
  database.close();

  const next = new LocalStore('lost');
  expect(await next.read('KEY')).toBeUndefined();
  await next.write('KEY', 'new');
  expect(await new LocalStore('lost').read('KEY')).toBe('new');
});

test('a disk that can’t be opened is a failure, and is tried anew', async () => {
  await new LocalStore('busy').write('KEPT', 'from before');
  const open = vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('not now', 'UnknownError');
  });
  const store = new LocalStore('busy');
  expect((await store.load())._unsafeUnwrapErr()).toMatchObject({ type: 'cache', kind: 'fail' });
  expect(await store.write('KEY', 'value')).toBe(false);
  expect(store.peek('KEY')).toBe('value');

  open.mockRestore();
  expect((await store.load()).isOk()).toBe(true);
  expect(store.peek('KEPT')).toBe('from before');
});
