import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Messenger } from './messenger';

let messenger: Messenger;
beforeEach(() => {
  vi.useFakeTimers();
  messenger = new Messenger();
});
afterEach(() => vi.useRealTimers());

test('a second snackbar takes the place of the first and has its own full time', () => {
  messenger.showSnackbar({ message: 'first' });
  vi.advanceTimersByTime(1500);
  messenger.showSnackbar({ message: 'second' });
  vi.advanceTimersByTime(1500);
  expect(messenger.state.snackbar?.message).toBe('second');
  vi.advanceTimersByTime(500);
  expect(messenger.state.snackbar).toBeUndefined();
});

test('the end of a wait ends that wait only, once', async () => {
  const ends: (() => void)[] = [];
  const covers = [1, 2].map(() => messenger.cover(new Promise<void>((end) => ends.push(end)), 'hides'));
  ends[0]?.();
  await covers[0];
  expect(messenger.state.loadings).toHaveLength(1);
  ends[1]?.();
  await covers[1];
  expect(messenger.state.loadings).toHaveLength(0);
});

test('Back closes what is open and gives no answer; a button gives its own', async () => {
  const holds: (() => void)[] = [];
  const release = vi.fn();
  messenger.holdBackButton = (close) => {
    holds.push(close);
    return release;
  };

  const dismissed = messenger.showDialog<string>({ title: 'Leave?' });
  holds[0]?.();
  expect(await dismissed).toBeUndefined();
  expect(release).toHaveBeenCalledTimes(1);

  const answered = messenger.showDialog<string>({ positiveCallback: (close) => close('yes') });
  messenger.state.dialogs.at(-1)?.onPositive?.();
  holds[1]?.();
  expect(await answered).toBe('yes');
  expect(release).toHaveBeenCalledTimes(2);
});
