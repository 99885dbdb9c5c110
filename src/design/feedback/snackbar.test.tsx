// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { Keypad } from '@/templates/pin-pad/keypad';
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

test('it stands above all buttons and keys that it would lie on', () => {
  vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(700);
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(50);
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  flushSync(() =>
    root.render(
      <>
        <BasicButton label="Rate" />
        <Keypad sequence="" />
        <BasicButton label="Forgotten?" />
      </>,
    ),
  );
  const places = [
    { top: 100, bottom: 148 },
    { top: 450, bottom: 700 },
    { top: 720, bottom: 768 },
  ];
  for (const [index, element] of [...page.children].entries())
    element.getBoundingClientRect = () => places[index] as DOMRect;
  const messages = createRoot(document.body.appendChild(document.createElement('div')));
  flushSync(() => messages.render(<Snackbar message="Saved" onClose={() => {}} />));
  const message = document.querySelector<HTMLElement>('[role=alert]');
  const bottom = 750 - Number.parseInt(String(message?.style.getPropertyValue('--lift')), 10);
  expect(bottom).toBeLessThanOrEqual(450);
  expect(bottom).toBeGreaterThan(400);
  messages.unmount();
  root.unmount();
  vi.restoreAllMocks();
});
