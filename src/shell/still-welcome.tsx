import { renderToStaticMarkup } from 'react-dom/server';
import { applyConfiguration } from '@/core/settings';
import WelcomePage from '@/features/sign-in/welcome-page';
import { type Language, setLanguage } from '@/l10n/texts';

/** The welcome page as the build writes it into the document: see `scripts/still-welcome.ts`. */
export async function drawWelcome(language: Language, languages: Language[]): Promise<string> {
  applyConfiguration({ list_lang_supported: languages });
  await setLanguage(language);
  return renderToStaticMarkup(<WelcomePage />);
}
