import { expect, test } from 'vitest';
import { readVCards } from './vcard';

test.each([
  [
    'an Android phone',
    `BEGIN:VCARD
VERSION:2.1
N;CHARSET=UTF-8;ENCODING=QUOTED-PRINTABLE:=4B=6F=6E=C3=A9;=41=77=61;;;
FN;CHARSET=UTF-8;ENCODING=QUOTED-PRINTABLE:=41=77=61=20=4B=6F=
=6E=C3=A9
TEL;CELL:+225 07 08 09 10 11
TEL;HOME:0102030405
PHOTO;ENCODING=BASE64;JPEG:/9j/4AAQSkZJRgABAQ==

END:VCARD`,
    [{ name: 'Awa Koné', phone: ['+225 07 08 09 10 11', '0102030405'] }],
  ],
  [
    'a mail program',
    `BEGIN:VCARD
VERSION:3.0
N:Yao;Serge;;;
item1.TEL;type=CELL:0709
 090909
item1.X-ABLabel:SIM 2
END:VCARD
BEGIN:VCARD
VERSION:4.0
FN:Garage Koffi\\, Cocody
TEL;VALUE=uri;TYPE=work:tel:+225-27-22-00-00-00
END:VCARD
BEGIN:VCARD
FN:No number
END:VCARD`,
    [
      { name: 'Serge Yao', phone: ['0709090909'] },
      { name: 'Garage Koffi, Cocody', phone: ['+225-27-22-00-00-00'] },
      { name: 'No number', phone: [] },
    ],
  ],
])('reads the contacts that %s writes', (_, file, contacts) => {
  expect(readVCards(file)).toEqual(contacts);
  expect(readVCards(file.replaceAll('\n', '\r\n'))).toEqual(contacts);
});
