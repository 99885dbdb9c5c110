import { plainSigns } from '@/core/typed-text';

export interface PickedContact {
  name: string;
  /** As the address book has them. */
  phone: string[];
}

interface AddressBook {
  select(
    properties: ['name', 'tel'],
    options: { multiple: true },
  ): Promise<{ name: string[]; tel: string[] }[]>;
}

const addressBook = () => (navigator as { contacts?: AddressBook }).contacts;

/** Browsers that can't show the phone's address book take a vCard file of it instead. */
export const showsAddressBook = () => addressBook() !== undefined;

/**
 * Those with a number among whom the customer picks from the phone's address book, which no page may read by itself.
 * Nothing when they pick nobody. Only a tap may ask.
 */
export async function pickContacts(): Promise<PickedContact[] | undefined> {
  const picked = await (addressBook()?.select(['name', 'tel'], { multiple: true }).then(fromAddressBook) ??
    chooseFile().then(readFile));
  return picked
    ?.map(({ name, phone }) => ({ name, phone: phone.map(plainSigns).filter((number) => /\d/.test(number)) }))
    .filter(({ phone }) => phone.length);
}

const fromAddressBook = (picked: { name: string[]; tel: string[] }[]) =>
  picked.length ? picked.map(({ name, tel }) => ({ name: name[0] ?? '', phone: tel })) : undefined;

const chooseFile = () =>
  new Promise<File | undefined>((resolve) => {
    const input = Object.assign(document.createElement('input'), {
      type: 'file',
      accept: '.vcf,text/vcard',
      hidden: true,
    });
    input.onchange = input.oncancel = () => {
      input.remove();
      resolve(input.files?.[0]);
    };
    // Outside the page, an iPhone may forget it before the file is chosen.
    document.body.append(input);
    input.click();
  });

async function readFile(file: File | undefined): Promise<PickedContact[] | undefined> {
  if (!file) return undefined;
  const { readVCards } = await import('./vcard');
  return readVCards(await file.text());
}
