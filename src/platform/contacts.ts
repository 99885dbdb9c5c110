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

/**
 * Those whom the customer picks from the phone's address book, which no page may read by itself. Browsers that can't
 * show it take a vCard file of it instead. Only a tap may ask.
 */
export async function pickContacts(): Promise<PickedContact[]> {
  const { contacts } = navigator as { contacts?: AddressBook };
  const picked = contacts
    ? (await contacts.select(['name', 'tel'], { multiple: true })).map(({ name, tel }) => ({
        name: name[0] ?? '',
        phone: tel,
      }))
    : await readFile(await chooseFile());
  return picked
    .map(({ name, phone }) => ({ name, phone: phone.filter((number) => /\d/.test(number)) }))
    .filter(({ phone }) => phone.length);
}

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

async function readFile(file: File | undefined): Promise<PickedContact[]> {
  if (!file) return [];
  const { readVCards } = await import('./vcard');
  return readVCards(await file.text());
}
