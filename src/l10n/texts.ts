import { useSyncExternalStore } from 'react';
import type { texts as en } from './en';

export type Language = 'fr' | 'en' | 'ar';
export type Texts = typeof en;

const catalogs: Record<Language, () => Promise<{ texts: Texts }>> = {
  fr: () => import('./fr'),
  en: () => import('./en'),
  ar: () => import('./ar'),
};

/** The texts of the current language. Read it where a text is shown, never keep a text in a module's constant. */
export let S: Texts;

let current: Language = 'fr';
let wanted: Language = current;
const listeners = new Set<() => void>();

/** Loads a language's texts and shows them everywhere. The last language asked for wins. */
export async function setLanguage(language: Language): Promise<void> {
  wanted = language;
  const { texts } = await catalogs[language]();
  if (wanted !== language) return;
  S = texts;
  current = language;
  document.documentElement.lang = language;
  document.documentElement.dir = language === 'ar' ? 'rtl' : 'ltr';
  for (const listener of listeners) listener();
}

export const language = (): Language => current;

/** Draws the component again when the language changes. */
export const useLanguage = (): Language => useSyncExternalStore(subscribe, language);

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
