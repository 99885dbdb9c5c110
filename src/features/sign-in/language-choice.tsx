import { appBloc } from '@/app-state/app-bloc';
import { settings } from '@/core/settings';
import { languageName } from '@/l10n/formats';
import { type Language, S, useLanguage } from '@/l10n/texts';
import styles from './language-choice.module.css';

export function LanguageChoice() {
  const current = useLanguage();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for a form
    <div role="group" aria-label={S.label_language} className={styles.languages}>
      {settings.listLangSupported.map((language) => (
        <button
          key={language}
          type="button"
          lang={language}
          className={styles.language}
          aria-pressed={language === current}
          onClick={() => appBloc.appLanguageChanged(language as Language)}
        >
          {languageName(language)}
        </button>
      ))}
    </div>
  );
}
