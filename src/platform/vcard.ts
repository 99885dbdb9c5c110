import type { PickedContact } from './contacts';

// "item1.TEL;TYPE=CELL:+225 07 08 09 10 11"; a quoted-printable value goes on in the next line after "=".
const PROPERTY = /^(?:[\w-]+\.)?(FN|N|TEL|END)(;[^:\n]*)?:((?:.*=\n)*.*)$/gim;

/** The people of a vCard file, in any of the versions that phones and mail programs write. */
export function readVCards(file: string): PickedContact[] {
  const contacts: PickedContact[] = [];
  let names: Record<string, string> = {};
  let phone: string[] = [];
  // A long line goes on in the next one, behind a blank.
  const lines = file.replace(/\r\n?/g, '\n').replace(/\n[ \t]/g, '');
  for (const [, property = '', options = '', raw = ''] of lines.matchAll(PROPERTY)) {
    const value = /quoted-printable/i.test(options) ? readQuotedPrintable(raw) : raw;
    switch (property.toUpperCase()) {
      case 'TEL':
        phone.push(value.replace(/^tel:/i, '').trim());
        break;
      case 'END':
        contacts.push({ name: names.FN || names.N || '', phone });
        names = {};
        phone = [];
        break;
      case 'N':
        names.N = plainValue(
          value
            .split(/(?<!\\);/, 2)
            .reverse()
            .join(' '),
        );
        break;
      default:
        names.FN = plainValue(value);
    }
  }
  return contacts;
}

const plainValue = (value: string) => value.replace(/\\n/gi, ' ').replace(/\\(.)/g, '$1').trim();

function readQuotedPrintable(value: string): string {
  const bytes = value
    .replace(/=\n/g, '')
    .replace(/=([\da-f]{2})/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)));
  return new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
}
