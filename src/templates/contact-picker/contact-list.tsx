import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { contacts } from '@/app-state/contacts';
import { initialsOf } from '@/core/names';
import { isWrittenNumber } from '@/core/phone-numbers';
import { personLabel } from '@/core/text';
import { distinctNumbers } from '@/core/typed-text';
import { useCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { Tappable } from '@/design/buttons/tappable';
import { BottomSheet } from '@/design/feedback/bottom-sheet';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './contact-list.module.css';
import { type ContactInfo, searchContacts, sortContactsList } from './contact-search';
import { IndexList } from './index-list';

type Props = {
  /** The text of the search field. */
  query: string;
  /** The number is as the address book has it. Nobody has checked it yet. */
  onTap: (number: string, name: string) => void;
  /** Stands above the contacts and scrolls with them. */
  header?: ReactNode;
  /** Ends a contact's row: whether they are chosen, where several can be. */
  trailing?: (contact: ContactInfo) => ReactNode;
};

const numbersOf = ({ phone }: ContactInfo) => distinctNumbers(phone);

/** The customer's contacts from A to Z, or the invitation to bring some in. Fills the height that it is given. */
export function ContactList({ query, onTap, header, trailing }: Props) {
  const listContact = useCubit(contacts, (state) => state.listContact);
  const sorted = useMemo(() => sortContactsList(listContact), [listContact]);
  // The typed letter shows first, the list follows.
  const searched = useDeferredValue(query);
  const found = useMemo(() => searchContacts(sorted, searched), [sorted, searched]);
  const [asked, setAsked] = useState<ContactInfo>();
  const [isImporting, setImporting] = useState(false);

  const importContacts = async () => {
    setImporting(true);
    await contacts.pick().finally(() => setImporting(false));
  };
  const choose = ({ name }: ContactInfo, number: string) => {
    setAsked(undefined);
    onTap(number, personLabel(name));
  };

  if (!sorted.length) {
    return (
      <div className={styles.empty}>
        {header}
        <div className={styles.invitation}>
          {isImporting ? (
            <DefaultLoading />
          ) : (
            <>
              <BasicText as="p" textType="bodyMedium" text={S.label_descption_contacts} textAlign="center" />
              <BasicButton
                buttonType="outlined"
                buttonColor="secondary"
                label={S.label_ask_contacts_permission}
                onPressed={importContacts}
              />
            </>
          )}
        </div>
      </div>
    );
  }
  return (
    <div className={styles.contacts}>
      <div className={styles.title}>
        <BasicText as="h2" textType="titleCustom1" text={S.label_contacts} maxLines={1} />
        <BasicButton
          buttonType="text"
          label={S.label_add_contacts}
          onPressed={isImporting ? undefined : importContacts}
        />
      </div>
      <IndexList key={searched} items={found} header={header}>
        {(contact) => {
          const numbers = numbersOf(contact);
          const [first = ''] = numbers;
          return (
            <ContactRow
              name={contact.name}
              number={first}
              trailing={trailing?.(contact)}
              onTap={() => (numbers.length === 1 ? choose(contact, first) : setAsked(contact))}
            />
          );
        }}
      </IndexList>
      <div role="status" className={styles.nobody}>
        {!found.length && !isWrittenNumber(searched) && (
          <BasicText as="p" textType="bodyLarge" text={S.label_empty_list_contacts} />
        )}
      </div>
      {asked && (
        <BottomSheet title={asked.name || S.label_number} onClose={() => setAsked(undefined)}>
          <ul className={styles.numbers}>
            {numbersOf(asked).map((number) => (
              <li key={number}>
                <Tappable className={styles.number} onTap={() => choose(asked, number)}>
                  <ReadableNumber number={number} />
                </Tappable>
              </li>
            ))}
          </ul>
        </BottomSheet>
      )}
    </div>
  );
}

function ReadableNumber({ number }: { number: string }) {
  const written = useReadableNumber(number);
  return <bdi dir="ltr">{written || number}</bdi>;
}

type RowProps = { name: string; number: string; trailing?: ReactNode; onTap: () => void };

export function ContactRow({ name, number, trailing, onTap }: RowProps) {
  const written = useReadableNumber(number) || number;
  return (
    <Tappable className={styles.row} onTap={onTap}>
      <span aria-hidden="true">
        <BasicThumbnail type="lettersCircleFilled" letters={initialsOf(name)} size={40} />
      </span>
      <span className={styles.texts}>
        <BasicText textType="bodyMedium" text={name || written} maxLines={1} />
        {name && (
          <BasicText textType="bodySmall" text={written} color="var(--on-surface-variant)" maxLines={1} />
        )}
      </span>
      {trailing}
    </Tappable>
  );
}
