import { updateLanguage } from '@/api/account';
import { appBloc } from '@/app-state/app-bloc';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { ChoiceList } from '@/design/inputs/choice-list';
import { useSubmission } from '@/engine/submission';
import { languageName, S } from '@/l10n/texts';
import { AccountFrame } from './account-frame';

/** What the collector calls the choice of a language; one of them it has always misspelt. */
const EVENTS: Record<string, string> = {
  en: 'English Language Selected',
  fr: 'Frensh Language Selected',
};

export default function LanguagePage() {
  const current = useSession(({ language }) => language);
  const submit = useSubmission();

  /** The operator learns of the change first. */
  const change = (lang: string) => {
    const event = EVENTS[lang];
    if (event) {
      track(event, {
        organism_title: 'Langue',
        organism_type: 'mol_card_description_partial_radiobutton_selected',
      });
    }
    return submit(
      () => updateLanguage(lang),
      () => appBloc.setLanguage(lang),
    );
  };
  return (
    <AccountFrame title={S.label_language}>
      <ChoiceList
        label={S.label_language}
        choices={settings.listLangSupported.map((language) => ({
          value: language,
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
