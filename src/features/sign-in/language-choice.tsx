import { remember } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { useSession } from '@/app-state/use-session';
import { settings } from '@/core/settings';
import { languageName, S } from '@/l10n/texts';
import styles from './language-choice.module.css';

const choose = (language: string) => {
  void remember({ hasChosenLanguage: true });
  void appBloc.setLanguage(language);
};

export function LanguageChoice() {
  const current = useSession(({ language }) => language);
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
          onClick={() => choose(language)}
        >
          {languageName(language)}
        </button>
      ))}
    </div>
  );
}
