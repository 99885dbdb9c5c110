import { useSyncExternalStore } from 'react';

export type ThemeChoice = 'light' | 'dark' | 'device';

const deviceIsDark = window.matchMedia('(prefers-color-scheme: dark)');
const listeners = new Set<() => void>();
const tell = () => {
  for (const listener of listeners) listener();
};

export function applyTheme(choice: ThemeChoice): void {
  if (choice === 'device') delete document.documentElement.dataset.theme;
  else document.documentElement.dataset.theme = choice;
  tell();
}

export function isDark(): boolean {
  const { theme } = document.documentElement.dataset;
  return theme ? theme === 'dark' : deviceIsDark.matches;
}

/** Whether the app shows its dark theme; the view draws again when that changes. */
export function useDark(): boolean {
  return useSyncExternalStore(subscribe, isDark);
}

function subscribe(listener: () => void): () => void {
  if (listeners.size === 0) deviceIsDark.addEventListener('change', tell);
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) deviceIsDark.removeEventListener('change', tell);
  };
}
