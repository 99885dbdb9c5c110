import { useSyncExternalStore } from 'react';
import type { texts as en } from './en';

export type Language = 'fr' | 'en' | 'ar';
export type Texts = typeof en;

const catalogs: Record<Language, () => Promise<{ texts: Texts }>> = {
  fr: () => import('./fr'),
  en: () => import('./en'),
  ar: () => import('./ar'),
};

/** The texts of the current language. Read them where they are shown: a kept text stays in its first language. */
export let S: Texts;

let current: Language = 'fr';
let latest: Promise<void>;
const listeners = new Set<() => void>();

const isKnown = (code: string): code is Language => Object.hasOwn(catalogs, code);

/**
 * Loads a language's texts and shows them everywhere; French ones for a language that the app doesn't speak. Of several
 * changes under way the last one wins.
 */
export function setLanguage(code: string): Promise<void> {
  const language = isKnown(code) ? code : 'fr';
  const change: Promise<void> = catalogs[language]().then(({ texts }) => {
    if (change !== latest) return latest;
    S = texts;
    current = language;
    // The service worker and tests of plain code read texts without a document.
    if (typeof document !== 'undefined') {
      document.documentElement.lang = language;
      document.documentElement.dir = language === 'ar' ? 'rtl' : 'ltr';
    }
    for (const listener of listeners) listener();
  });
  latest = change;
  return change;
}

export const language = (): Language => current;

/** Draws the component again when the language changes. */
export const useLanguage = (): Language => useSyncExternalStore(subscribe, language);

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** "Français", "English", "العربية": each language under its own name, so that who reads no other finds it. */
export function languageName(language: string): string {
  // Settings may write "pt_BR".
  const tag = language.replace('_', '-');
  const name = new Intl.DisplayNames(tag, { type: 'language' }).of(tag) ?? language;
  return name.charAt(0).toLocaleUpperCase(tag) + name.slice(1);
}
