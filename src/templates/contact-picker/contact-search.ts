import type { Contact } from '@/app-state/contacts';
import { isWrittenNumber, searchedDigits } from '@/core/phone-numbers';
import { isBlank } from '@/core/text';
import { searchable } from '@/core/typed-text';

const searchTexts = new WeakMap<Contact, { name: string; numbers: string }>();

/** Worked out once for a contact, not at every typed letter. */
function textsOf(contact: Contact) {
  const { name, phone, serverNames } = contact;
  const texts = searchTexts.get(contact) ?? {
    name: searchable(name),
    numbers: [...serverNames, ...phone.map(searchedDigits)].join(),
  };
  searchTexts.set(contact, texts);
  return texts;
}

/** Those whose name, or one of whose numbers, holds what was typed. */
export function searchContacts<Found extends Contact>(
  all: readonly Found[],
  query: string,
): readonly Found[] {
  if (isBlank(query)) return all;
  if (!isWrittenNumber(query)) {
    const wanted = searchable(query);
    return all.filter((contact) => textsOf(contact).name.includes(wanted));
  }
  const digits = searchedDigits(query);
  return all.filter((contact) => textsOf(contact).numbers.includes(digits));
}

/** `tag` is the index letter: "A" to "Z", one of another script, or "#". */
export type ContactInfo = Contact & { tag: string };

// For each letter that can begin a Chinese syllable, the first character in pinyin order.
const PINYIN_LETTERS = 'ABCDEFGHJKLMNOPQRSTWXYZ';
const PINYIN_STARTS = [...'吖八嚓哒妸发旮哈讥咔垃呣拏喔妑七呥仨他穵夕丫帀'];
const pinyin = new Intl.Collator('zh-u-co-pinyin');

function tagOf(name: string): string {
  const [first = ''] = isBlank(name) || !/^\p{L}/u.test(name) ? '' : searchable(name);
  if (!/\p{Script=Han}/u.test(first)) return first.toUpperCase() || '#';
  return PINYIN_LETTERS[PINYIN_STARTS.findLastIndex((start) => pinyin.compare(start, first) <= 0)] ?? '#';
}

const compare = (one: string, other: string) => (one < other ? -1 : Number(one > other));

/** From A to Z, then other scripts, then those whose name begins with no letter. */
export const sortContactsList = (contacts: readonly Contact[]): ContactInfo[] =>
  contacts
    .map((contact) => {
      const tag = tagOf(contact.name);
      return { contact: { ...contact, tag }, key: tag === '#' ? '\uffff' : tag + searchable(contact.name) };
    })
    .sort((one, other) => compare(one.key, other.key) || compare(one.contact.name, other.contact.name))
    .map(({ contact }) => contact);
