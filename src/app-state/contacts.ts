import * as z from 'zod/mini';
import { perNumberList } from '@/api/per-number-list';
import { onCustomerChanged, session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { log } from '@/core/log';
import { serverNamesOf } from '@/core/phone-numbers';
import { plainSigns } from '@/core/typed-text';
import { useCubit } from '@/core/use-cubit';
import { messenger } from '@/design/feedback/messenger';
import type { FindContactName } from '@/design/text/contact-names';
import { text } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { type PickedContact, pickContacts, showsAddressBook } from '@/platform/contacts';
import { contactsTexts } from './contacts-texts';

const Contact = z.object({
  name: text,
  /** As the address book has them. */
  phone: z.array(text),
  /** The same numbers as the server may write them. */
  serverNames: z.array(text),
});
export type Contact = z.output<typeof Contact>;

const kept = perNumberList('CONTACTS_KEY', 'msisdn', z.object({ contacts: z.array(Contact) }));

interface State {
  /** By name. */
  listContact: readonly Contact[];
  /** The name for each number that the server may write. */
  names: Readonly<Record<string, string>>;
}

const nameOf = ({ name }: Contact) => name.toLowerCase();
const byName = (one: Contact, other: Contact) =>
  nameOf(one) < nameOf(other) ? -1 : Number(nameOf(one) > nameOf(other));

const stateOf = (listContact: readonly Contact[]): State => ({
  listContact,
  names: Object.fromEntries(
    // Where two share a number, the first one gives the name.
    [...listContact]
      .reverse()
      .flatMap(({ name, serverNames }) => serverNames.map((number) => [number, name])),
  ),
});

/** Two entries that share one of these are of one person: exactly these numbers, one of them under this name, or the name. */
function marksOf({ name, serverNames }: Contact, isNameEnough = true): string[] {
  const called = plainSigns(name).trim().toLowerCase();
  return [
    [...new Set(serverNames)].sort().join(),
    ...serverNames.map((number) => `${called}: ${number}`),
    ...(isNameEnough && called ? [`${called}:`] : []),
  ];
}

const askForFile = () =>
  messenger.showDialog<true>({
    title: contactsTexts().title,
    description: contactsTexts().explanation,
    positiveButtonText: contactsTexts().choose,
    positiveCallback: (close) => close(true),
    negativeButtonText: S.label_cancel,
  });

const ownContacts = () => kept.entries()[0]?.contacts ?? [];

/** The people whom the customer has picked from the phone's address book. Each signed-in number has its own. */
class Contacts extends Cubit<State> {
  constructor() {
    super(stateOf(ownContacts()));
    onCustomerChanged(() => this.emit(stateOf(ownContacts())));
  }

  /** Lets the customer pick some, at a tap, and tells them why none came. */
  async pick(): Promise<void> {
    if (!showsAddressBook() && !(await askForFile())) return;
    let problem = S.label_error_contacts;
    try {
      const picked = await pickContacts();
      if (picked?.length === 0) return messenger.showErrorSnackbar(contactsTexts().noNumber);
      // The numbering plans may be missing.
      problem = S.noInternetException;
      if (picked) await this.add(picked, { isWholeBook: !showsAddressBook() && picked.length > 1 });
    } catch (error) {
      log.error('contacts', error);
      messenger.showErrorSnackbar(problem);
    }
  }

  async forget(): Promise<void> {
    this.emit(stateOf([]));
    if (session.msisdn) await kept.change(() => []);
  }

  /** In place of what was known of the same people. Two of one name stay two, unless a whole address book has come. */
  async add(picked: readonly PickedContact[], { isWholeBook = false } = {}): Promise<void> {
    const { msisdn } = session;
    const added = await Promise.all(
      picked.map(async (contact) => ({
        ...contact,
        serverNames: (await Promise.all(contact.phone.map(serverNamesOf))).flat(),
      })),
    );
    // The phone may have changed hands while the numbering plans were loading.
    if (!added.length || msisdn !== session.msisdn) return;
    const renewed = new Set(added.flatMap((contact) => marksOf(contact, isWholeBook)));
    const others = this.state.listContact.filter(
      (known) => !marksOf(known).some((mark) => renewed.has(mark)),
    );
    const contacts = [...others, ...added].sort(byName);
    this.emit(stateOf(contacts));
    // Guests have nobody to keep them for.
    if (msisdn) await kept.change(() => [{ contacts }]);
  }
}

/** Loaded with the first view that needs it, when the stored session has long been there. */
export const contacts = new Contacts();

/** Finds the name under which the customer knows a number that the server has written. */
export function useContactNames(): FindContactName {
  const names = useCubit(contacts, (state) => state.names);
  return (phoneNumber) => names[phoneNumber.replace(/\D/g, '')];
}
