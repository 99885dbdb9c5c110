import type { ReactNode } from 'react';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { grouped } from '@/l10n/amounts';

/** An amount with the code of its currency, or any other number of several signs. */
const numbers = /([-+−]?\d(?:[\d\s.,]*\d)?\s[A-Z]{3,4}\b|[-+−*#]?\d[-\d\s.,:/*#]*[\d*#](?:\s?%)?)/;
/** A line never ends inside a number or before a French sign. */
const joints = /(?<=\d) (?=\d)| (?=[:;!?%»])|(?<=«) /g;
/** A server's "-525" has a sign as wide as that of "+525". */
const minus = /(?<=^|\s)-(?=\d)/g;
/** An amount that a server writes without spaces inside a text. */
const amounts = /(?<![\d.,])\d{4,}(?=(?:[.,]\d+)?\s([A-Z]{3,4})\b)/g;
/** How servers in Côte d'Ivoire name a phone, whose number people there write in pairs. */
const msisdns = /(?<![\w+])225([02][157]\d{8})(?!\w)/g;
const foreign = /^[^\p{L}\d]*\p{Script=Latin}\P{Script=Arabic}*$/u;

/** The same for a text that can hold no elements: signs keep its numbers in order. */
export const withNumbersInOrder = (text: string) =>
  document.dir === 'rtl' ? text.replace(new RegExp(numbers, 'g'), '\u2066$&\u2069') : text;

/** Whether two texts are an amount and a unit in Latin letters, which a line of Arabic would swap. */
export const wouldSwap = (amount: string | null | undefined, unit: string | null | undefined) =>
  document.dir === 'rtl' && !/\p{L}/u.test(plainText(amount)) && foreign.test(plainText(unit));

/**
 * A server's text as a person reads it: no markup, and numbers such as "12 500 FCFA" or "+225 07 08", and names such as
 * "Pass 10 Go", in their own order, which a line of Arabic would turn around group by group.
 */
export function readable(text: string | null | undefined): ReactNode {
  if (isBlank(text)) return '';
  const plain = plainText(text)
    .replace(amounts, (digits, unit) => (settings.currencyNames.includes(unit) ? grouped(digits) : digits))
    .replace(msisdns, (name, number) =>
      settings.country === 'CI' ? number.replace(/..(?=.)/g, '$& ') : name,
    )
    .replace(joints, '\u00a0')
    .replace(minus, '−');
  if (document.dir !== 'rtl') return plain;
  if (foreign.test(plain)) {
    return (
      <bdi dir="ltr" data-foreign>
        {plain}
      </bdi>
    );
  }
  if (!numbers.test(plain)) return plain;
  return plain.split(numbers).map((part, index) =>
    index % 2 ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other name
      <bdi key={index} dir="ltr">
        {part}
      </bdi>
    ) : (
      part
    ),
  );
}
