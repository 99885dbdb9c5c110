import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Messenger } from './messenger';

let messenger: Messenger;
beforeEach(() => {
  vi.useFakeTimers();
  messenger = new Messenger();
});
afterEach(() => vi.useRealTimers());

test('a second snackbar takes the place of the first and has its own full time', () => {
  messenger.showSuccessSnackbar('first');
  vi.advanceTimersByTime(1500);
  messenger.showSuccessSnackbar('second');
  vi.advanceTimersByTime(1500);
  expect(messenger.state.snackbar?.message).toBe('second');
  vi.advanceTimersByTime(500);
  expect(messenger.state.snackbar).toBeUndefined();
});

test('an error stays as long as its text needs, or until the customer has seen it and goes on', () => {
  const isShown = () => messenger.state.snackbar !== undefined;
  messenger.showErrorSnackbar('This number can’t receive any money.');
  vi.advanceTimersByTime(7000);
  expect(isShown()).toBe(true);
  vi.advanceTimersByTime(1000);
  expect(isShown()).toBe(false);

  messenger.showErrorSnackbar('This number can’t receive any money.');
  vi.advanceTimersByTime(500);
  messenger.passSnackbar();
  vi.advanceTimersByTime(1000);
  expect(isShown()).toBe(true);
  vi.advanceTimersByTime(500);
  expect(isShown()).toBe(false);

  messenger.showErrorSnackbar('Read slowly');
  messenger.holdSnackbar();
  vi.advanceTimersByTime(60_000);
  expect(isShown()).toBe(true);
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
