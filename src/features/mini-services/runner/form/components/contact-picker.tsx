import { useDeferredValue, useState } from 'react';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { BottomSheet } from '@/design/feedback/bottom-sheet';
import { BasicInput } from '@/design/inputs/input';
import { each } from '@/organisms/shared/each';
import type { PickedContact } from '@/platform/contacts';
import { useStep } from '../../step-context';
import styles from './contact-picker.module.css';

/** Fills a field with the number of one of the customer's contacts. */
export function ContactButton({ onChosen }: { onChosen: (number: string) => void }) {
  const { T, host } = useStep();
  const [listed, setListed] = useState<readonly PickedContact[]>();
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
    else if (first) setListed(contacts.filter(({ name }) => name).sort(byTag));
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the sheets' own fields aren't the one that this stands in
    <span className={styles.button} onKeyDown={(event) => event.key === 'Enter' && event.stopPropagation()}>
      <BasicIconButton icon="atom_primaryicon_profileinfo_outlined.svg" label="Contacts" onPressed={open} />
      {listed && (
        <BottomSheet title="Contacts" onClose={() => setListed(undefined)} tall>
          <ListContacts contacts={listed} onChosen={choose} />
        </BottomSheet>
      )}
      {numbers && (
        <BottomSheet title={T.chooseContactNumber} onClose={() => setNumbers(undefined)}>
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
/** More than anybody scrolls through: the search finds the others. */
const MOST_SHOWN = 300;

const tagOf = (contact?: PickedContact) => [...(contact?.name ?? '')][0]?.toUpperCase();
/** "@" comes first and "#" last; all others go by their code. */
function rankOf(contact: PickedContact): number {
  const tag = tagOf(contact) ?? '';
  return { '@': -1, '#': Number.MAX_SAFE_INTEGER }[tag] ?? tag.charCodeAt(0);
}
const byTag = (one: PickedContact, other: PickedContact) => rankOf(one) - rankOf(other);

const getInitials = (name: string) =>
  name
    .trim()
    .split(/ +/, 2)
    .map((word) => [...word][0]);

type ListProps = { contacts: readonly PickedContact[]; onChosen: (contact: PickedContact) => void };

function ListContacts({ contacts, onChosen }: ListProps) {
  const { T } = useStep();
  const [search, setSearch] = useState('');
  const wanted = useDeferredValue(search.toLowerCase());
  const found = contacts.filter(({ name }) => name.toLowerCase().includes(wanted)).slice(0, MOST_SHOWN);
  return (
    <>
      <BasicInput
        className={styles.search}
        label={T.typeName}
        hintText={T.typeName}
        value={search}
        onChanged={setSearch}
      />
      <ul className={styles.list}>
        {each(found, (contact, place) => (
          <li>
            {tagOf(contact) !== tagOf(found[place - 1]) && <b className={styles.tag}>{tagOf(contact)}</b>}
            <button type="button" className={styles.contact} onClick={() => onChosen(contact)}>
              <span
                aria-hidden="true"
                className={styles.initials}
                style={{ background: COLOURS[place % COLOURS.length] }}
              >
                {getInitials(contact.name)}
              </span>
              {contact.name}
            </button>
          </li>
        ))}
      </ul>
    </>
  );
}
