/*
 * Serves a customer's transactions page by page, as cards that open a sheet with the details. The
 * endpoint cuts one page out of the books and maps it with the function that rowOf returns, so the
 * language and date formats are settled once for the whole page.
 */
import type * as z from 'zod';
import type { CardItemEntity } from '@/entities/cards';
import type { OrgHistoryDetailsEntity } from '@/features/transactions/transaction-details-page';
import { booksOf, type Entry } from '../books';
import { iconOf } from '../customer-blocks';
import { dateFormat, money } from '../formats';
import { type Call, endpoint } from '../kit';
import { call, icon } from '../samples/sample';

/**
 * Pairs of digits with single spaces, at least two pairs: 07 00 00 00 01 matches, a shop's name
 * doesn't. A match adds the button to call.
 */
const PHONE_NUMBER = /^\d\d( \d\d)+$/;
const CURRENCY = { text: 'FCFA' };

function rowOf({ language, say }: Call): (entry: Entry) => z.input<typeof CardItemEntity> {
  const dayOf = dateFormat(language, { day: 'numeric', month: 'short' });
  const momentOf = dateFormat(language, { dateStyle: 'long', timeStyle: 'short' });
  return (entry) => {
    const { id, title, counterpart, amount, fee } = entry;
    const isIncome = amount > 0;
    const isNumber = PHONE_NUMBER.test(counterpart);
    // Shared by the card and its sheet. Spreading false adds nothing, so money out and zero carry
    // no colour.
    const price = {
      text: money(amount, 'exceptZero'),
      ...(isIncome && { color: '#0b7a0b', darkColor: '#5fd35f' }),
    };
    const bottomSheet: z.input<typeof OrgHistoryDetailsEntity> = {
      molContentPrice: {
        amount: { first: price, second: CURRENCY },
        subtitle: {
          text: `${say(title)} · ${counterpart}${fee ? ` · ${say(FEE)} ${money(fee)} FCFA` : ''}`,
        },
      },
      subTitle4: { text: say(DONE), color: '#0b7a0b', darkColor: '#5fd35f' },
      subTitle5: { text: momentOf.format(entry.at) },
      subTitle6: { text: id },
      ...(isNumber && {
        actions: [
          {
            label: say({ fr: 'Appeler', en: 'Call', ar: 'اتصال' }),
            thumbnail: icon('atom_secondaryicon_call.svg'),
            destinationModel: call(counterpart),
          },
        ],
      }),
    };
    // No-break spaces keep a phone number on one line of the label; beneficiary keeps the ordinary
    // spaces.
    return {
      thumbnail: iconOf(entry),
      label: { text: `${say(title)} · ${isNumber ? counterpart.replaceAll(' ', '\u00a0') : counterpart}` },
      beneficiary: counterpart,
      richTitle: { first: price, second: CURRENCY },
      subtitle: { text: dayOf.format(entry.at) },
      destinationModel: { body: { bottomSheet } },
    };
  };
}

/**
 * Declared below rowOf, yet set before any request runs it.
 */
const DONE = { fr: 'Effectuée', en: 'Completed', ar: 'تمت' };
const FEE = { fr: 'frais', en: 'fee', ar: 'رسوم' };

endpoint('/wallet-transactions/history', (call) => {
  const [page, size] = [Number(call.body.page), Number(call.body.skip)];
  // Pages count from 0 and skip is the page size: page 2 with skip 10 gives entries 20 to 29. Past
  // the end the list is empty.
  const entries = booksOf(call.customer).entries.slice(page * size, (page + 1) * size);
  return { organisms: { org1: { grouppedSubItems: entries.map(rowOf(call)) } } };
});
