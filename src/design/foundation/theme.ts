import { useSyncExternalStore } from 'react';

export type ThemeChoice = 'light' | 'dark' | 'device';

const listeners = new Set<() => void>();

let device: MediaQueryList | undefined;
// Asked by every picture of a page.
const deviceIsDark = () => {
  device ??= matchMedia('(prefers-color-scheme: dark)');
  return device;
};

/** Shows the app in a theme. */
export function applyTheme(choice: ThemeChoice, { fades = false } = {}): void {
  const change = () => {
    if (choice === 'device') delete document.documentElement.dataset.theme;
    else document.documentElement.dataset.theme = choice;
    tell();
  };
  if (fades && document.startViewTransition) {
    // Rejected when the next change cuts this fade short.
    document.startViewTransition(change).ready.catch(() => {});
  } else {
    change();
  }
}

export function isDark(): boolean {
  const { theme } = document.documentElement.dataset;
  return theme ? theme === 'dark' : deviceIsDark().matches;
}

/** Whether the app shows its dark theme; the view draws again when that changes. */
export function useDark(): boolean {
  return useSyncExternalStore(subscribe, isDark, () => false);
}

function tell(): void {
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  if (listeners.size === 0) deviceIsDark().addEventListener('change', tell);
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) deviceIsDark().removeEventListener('change', tell);
  };
}
