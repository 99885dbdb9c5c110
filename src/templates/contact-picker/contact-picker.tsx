import { useState, useSyncExternalStore } from 'react';
import { messageOfNumber } from '@/api/error-messages';
import { getActionRecentContacts } from '@/api/recent-contacts';
import { contacts, useContactNames } from '@/app-state/contacts';
import { isWrittenNumber, mobileNumberOf } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank, personLabel } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { RecentContact } from '@/design/buttons/recent-contact';
import { hideKeyboard, isKeyboardOpen } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { mostDigits } from '@/design/inputs/input-formatters';
import { Spoken } from '@/design/text/spoken';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { ContactList } from './contact-list';
import styles from './contact-picker.module.css';
import { searchContacts } from './contact-search';

type Props = {
  /**
   * The number comes as the server names it, dial code first. `label` is the contact's name; a typed number has none.
   * `refuse` says at the field why it won't do.
   */
  onContactSelected: (number: string, label: string, refuse: (reason: string) => void) => void;
  /** False takes the mobile numbers of other countries too. */
  onlyLocalNumbers: boolean;
  /** The search field begins with it. */
  initialNumber?: string;
  maxLengthInputSearchContact?: number;
  /** The operation whose recent recipients are offered. */
  actionName?: string;
};

function onResize(listener: () => void) {
  window.visualViewport?.addEventListener('resize', listener);
  return () => window.visualViewport?.removeEventListener('resize', listener);
}

/** Asks for one recipient: a contact, a recent number or a typed one. Fills the body of the page that shows it. */
export function ContactPicker({
  onContactSelected,
  onlyLocalNumbers,
  initialNumber,
  maxLengthInputSearchContact = settings.maxLengthInputSearchContact,
  actionName,
}: Props) {
  const [query, setQuery] = useState(isBlank(initialNumber) ? '' : initialNumber);
  const [refusal, setRefusal] = useState<string>();
  const [recent] = useState(() => (isBlank(actionName) ? [] : getActionRecentContacts(actionName)));
  const findContactName = useContactNames();
  const isTyping = useSyncExternalStore(onResize, isKeyboardOpen);
  const leavesRoom = isTyping && searchContacts(contacts.state.listContact, query).length > 0;

  const pick = async (number: string, label: string) => {
    hideKeyboard();
    const read = await mobileNumberOf({ phoneNumber: number }, { onlyLocal: onlyLocalNumbers });
    setRefusal(read.isErr() ? messageOfNumber(read.error) : undefined);
    if (read.isOk()) onContactSelected(read.value, label, setRefusal);
  };
  const search = (text: string) => {
    setQuery(text);
    setRefusal(undefined);
  };
  const confirm = isWrittenNumber(query) || !isBlank(initialNumber) ? () => pick(query, '') : undefined;

  return (
    <div className={styles.picker}>
      <div className={styles.field}>
        <h2>
          <Spoken>{S.label_which_number}</Spoken>
        </h2>
        <BasicInput
          value={query}
          onChanged={search}
          onSubmitted={confirm ?? hideKeyboard}
          labelText={S.label_input_contacts}
          hintText={S.label_search_among}
          inputFormatters={[mostDigits(maxLengthInputSearchContact)]}
          errorText={refusal}
        />
      </div>
      {recent.length > 0 && !leavesRoom && (
        <section className={styles.recent} aria-label={S.label_title_recent_contact}>
          <BasicText as="h2" textType="titleCustom1" text={S.label_title_recent_contact} maxLines={1} />
          <div className={styles.strip}>
            {recent.map((number) => (
              <RecentContact
                key={number}
                phoneNumber={number}
                contactName={findContactName(number)}
                onTap={(label) => pick(number, personLabel(label))}
              />
            ))}
          </div>
        </section>
      )}
      <div className={styles.list}>
        <ContactList query={query} onTap={pick} />
      </div>
      {confirm && (
        <div data-bottom-bar>
          <PageButtons>
            <BasicButton label={S.label_confirm_number} onPressed={confirm} />
          </PageButtons>
        </div>
      )}
    </div>
  );
}
