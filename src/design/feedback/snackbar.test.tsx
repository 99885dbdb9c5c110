// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { messenger } from './messenger';
import { Snackbar } from './snackbar';

test('it waits for whoever has come to its cross by key, and goes once they have left', () => {
  vi.useFakeTimers();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  messenger.showErrorSnackbar('Fees: 40', { closable: true });
  flushSync(() => root.render(<Snackbar message="Fees: 40" closable onClose={messenger.hideSnackbar} />));
  const cross = document.querySelector('button');
  cross?.focus();
  vi.advanceTimersByTime(60_000);
  expect(messenger.state.snackbar).toBeDefined();
  cross?.blur();
  vi.advanceTimersByTime(0);
  expect(messenger.state.snackbar).toBeUndefined();
  root.unmount();
  vi.useRealTimers();
});
