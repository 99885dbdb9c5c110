import { appBloc } from '@/app-state/app-bloc';
import { track } from '@/core/analytics';
import { http } from '@/core/http-client';
import { settings } from '@/core/settings';
import { ChoiceList } from '@/design/inputs/choice-list';
import { useSubmission } from '@/engine/submission';
import { languageName } from '@/l10n/formats';
import { type Language, S, useLanguage } from '@/l10n/texts';
import { AccountFrame } from './account-frame';

/** What the collector calls the choice of a language; one of them it has always misspelt. */
const EVENTS: Partial<Record<Language, string>> = {
  en: 'English Language Selected',
  fr: 'Frensh Language Selected',
};

export default function LanguagePage() {
  const current = useLanguage();
  const submit = useSubmission();

  /** The operator writes to its customers too: it learns of the change first. */
  const change = (lang: Language) => {
    const event = EVENTS[lang];
    if (event) {
      track(event, {
        organism_title: 'Langue',
        organism_type: 'mol_card_description_partial_radiobutton_selected',
      });
    }
    return submit(
      () => http.send({ method: 'POST', path: '/update-language', body: { lang } }),
      () => appBloc.appLanguageChanged(lang),
    );
  };
  return (
    <AccountFrame title={S.label_language}>
      <ChoiceList
        label={S.label_language}
        choices={settings.listLangSupported.map((language) => ({
          value: language as Language,
          title: languageName(language),
          lang: language,
        }))}
        chosen={current}
        onChoose={change}
        // The operator may still write to this customer in another one.
        repeats
      />
    </AccountFrame>
  );
}
