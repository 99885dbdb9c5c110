import { useDeferredValue, useMemo, useState } from 'react';
import { searchable } from '@/core/typed-text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { BottomSheet } from '@/design/feedback/bottom-sheet';
import { BasicInput } from '@/design/inputs/input';
import { each } from '@/organisms/shared/each';
import type { PickedContact } from '@/platform/contacts';
import { IndexList } from '@/templates/contact-picker/index-list';
import { useStep } from '../../step-context';
import styles from './contact-picker.module.css';

/** Fills a field with the number of one of the customer's contacts. */
export function ContactButton({ onChosen }: { onChosen: (number: string) => void }) {
  const { T, host } = useStep();
  const [listed, setListed] = useState<readonly Listed[]>();
  const [numbers, setNumbers] = useState<string[]>();

  const take = (number: string) => {
    setNumbers(undefined);
    setListed(undefined);
    onChosen(number);
  };
  const choose = ({ phone }: PickedContact) => (phone.length > 1 ? setNumbers(phone) : take(phone[0] ?? ''));
  const open = async () => {
    const { contacts, isChoice } = await host.readContacts();
    const [first] = contacts;
    if (first && isChoice && contacts.length === 1) choose(first);
    else if (first) setListed(inOrder(contacts));
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the sheets' own fields aren't the one that this stands in
    <span className={styles.button} onKeyDown={(event) => event.key === 'Enter' && event.stopPropagation()}>
      <BasicIconButton icon="atom_primaryicon_profileinfo_outlined.svg" label="Contacts" onPressed={open} />
      {listed && (
        <BottomSheet title="Contacts" onClose={() => setListed(undefined)} tall dir="ltr">
          <ListContacts contacts={listed} onChosen={choose} />
        </BottomSheet>
      )}
      {numbers && (
        <BottomSheet title={T.chooseContactNumber} onClose={() => setNumbers(undefined)} dir="ltr">
          {each(numbers, (number) => (
            <button type="button" className={styles.contact} onClick={() => take(number)}>
              <bdi dir="ltr">{number}</bdi>
            </button>
          ))}
        </BottomSheet>
      )}
    </span>
  );
}

const COLOURS = ['#4bb4e6', '#50be87', '#a885d8', '#ffb4e6'];

type Listed = PickedContact & { tag: string; colour?: string };

const tagOf = (name: string) => [...name][0]?.toUpperCase() ?? '';
/** "@" comes first and "#" last; all others go by their code. */
const rankOf = (tag: string) => ({ '@': -1, '#': Number.MAX_SAFE_INTEGER })[tag] ?? tag.charCodeAt(0);

/** Under their first letters. */
const inOrder = (contacts: readonly PickedContact[]): Listed[] =>
  contacts
    .filter(({ name }) => name)
    .map((contact) => ({ ...contact, tag: tagOf(contact.name) }))
    .sort((one, other) => rankOf(one.tag) - rankOf(other.tag) || one.name.localeCompare(other.name))
    .map((contact, place) => ({ ...contact, colour: COLOURS[place % COLOURS.length] }));

const getInitials = (name: string) =>
  name
    .trim()
    .split(/ +/, 2)
    .map((word) => [...word][0]);

type ListProps = { contacts: readonly Listed[]; onChosen: (contact: PickedContact) => void };

function ListContacts({ contacts, onChosen }: ListProps) {
  const { T } = useStep();
  const [search, setSearch] = useState('');
  const wanted = useDeferredValue(searchable(search));
  const found = useMemo(
    () => contacts.filter(({ name }) => searchable(name).includes(wanted)),
    [contacts, wanted],
  );
  return (
    <div className={styles.contacts}>
      <BasicInput
        className={styles.search}
        label={T.typeName}
        hintText={T.typeName}
        value={search}
        onChanged={setSearch}
      />
      <IndexList key={wanted} items={found}>
        {(contact) => (
          <button type="button" className={styles.contact} onClick={() => onChosen(contact)}>
            <span aria-hidden="true" className={styles.initials} style={{ background: contact.colour }}>
              {getInitials(contact.name)}
            </span>
            <span className={styles.name}>{contact.name}</span>
          </button>
        )}
      </IndexList>
    </div>
  );
}
