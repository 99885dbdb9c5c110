// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { BasicButton } from '../buttons/button';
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

test('it stands above all buttons that it would lie on', () => {
  vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(700);
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(50);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  flushSync(() =>
    root.render(['Rate', 'Subscribe', 'Share'].map((label) => <BasicButton key={label} label={label} />)),
  );
  const tops = [100, 650, 720];
  for (const [index, button] of document.querySelectorAll('button').entries())
    button.getBoundingClientRect = () => ({ top: tops[index], bottom: Number(tops[index]) + 48 }) as DOMRect;
  const messages = createRoot(document.body.appendChild(document.createElement('div')));
  flushSync(() => messages.render(<Snackbar message="Saved" onClose={() => {}} />));
  const message = document.querySelector<HTMLElement>('[role=alert]');
  const bottom = 750 - Number.parseInt(String(message?.style.getPropertyValue('--lift')), 10);
  expect(bottom).toBeLessThanOrEqual(650);
  expect(bottom).toBeGreaterThan(600);
  messages.unmount();
  root.unmount();
  vi.restoreAllMocks();
});
