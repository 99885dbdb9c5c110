import * as z from 'zod/mini';
import { perNumberList } from '@/api/per-number-list';
import { onCustomerChanged, session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { log } from '@/core/log';
import { serverNamesOf } from '@/core/phone-numbers';
import { useCubit } from '@/core/use-cubit';
import type { FindContactName } from '@/design/text/contact-names';
import { text } from '@/entities/codecs';
import { type PickedContact, pickContacts } from '@/platform/contacts';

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

const ownContacts = () => kept.entries()[0]?.contacts ?? [];

/** The people whom the customer has picked from the phone's address book. Each signed-in number has its own. */
class Contacts extends Cubit<State> {
  constructor() {
    super(stateOf(ownContacts()));
    onCustomerChanged(() => this.emit(stateOf(ownContacts())));
  }

  /** Lets the customer pick some, at a tap. False when they couldn't be read. */
  async pick(): Promise<boolean> {
    try {
      await this.add(await pickContacts());
      return true;
    } catch (error) {
      log.error('contacts', error);
      return false;
    }
  }

  async forget(): Promise<void> {
    this.emit(stateOf([]));
    if (session.msisdn) await kept.change(() => []);
  }

  /** In place of what was known of the same people. Somebody else who shares one of their numbers stays. */
  async add(picked: readonly PickedContact[]): Promise<void> {
    const { msisdn } = session;
    const added = await Promise.all(
      picked.map(async (contact) => ({
        ...contact,
        serverNames: (await Promise.all(contact.phone.map(serverNamesOf))).flat(),
      })),
    );
    // The phone may have changed hands while the numbering plans were loading.
    if (!added.length || msisdn !== session.msisdn) return;
    const numbers = new Set(added.flatMap(({ serverNames }) => serverNames));
    const names = new Set(added.map(nameOf));
    const isAdded = (number: string) => numbers.has(number);
    const others = this.state.listContact.filter((known) =>
      names.has(nameOf(known)) ? !known.serverNames.some(isAdded) : !known.serverNames.every(isAdded),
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
