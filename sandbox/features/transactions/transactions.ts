/*
 * Serves the history and the search of the customer's account, page by page. Both endpoints go
 * through pageOf and differ only in the test they give it: filterOf's for the history, a match on
 * the counterpart for the search. pageOf checks the secret code, filters, cuts out the page and
 * has rowOf make a card of each entry. The control fills the books with as many entries as asked,
 * for trying out long lists.
 */
import type * as z from 'zod/mini';
import { searchable } from '@/core/typed-text';
import type { CardItemEntity } from '@/entities/cards';
import type { OrgHistoryDetailsEntity } from '@/features/transactions/transaction-details-page';
import { control } from '../../kit/controls';
import { daysAgo } from '../../kit/days';
import { dateFormat, homeNumber, money } from '../../kit/formats';
import { endpoint, type SignedIn } from '../../kit/kit';
import { accountOf, booksOf, type Entry } from '../../operator/books';
import { iconOf, receiptAction } from '../../operator/customer-blocks';
import { findOrAddCustomer } from '../../operator/customers';
import { call as dial, icon, page } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';
import { filterOf } from './filter';

/**
 * Pairs of digits with single spaces, as homeNumber writes them for the control below: 07 00 00 00
 * 01. Only such a counterpart gets the button to call.
 */
const PHONE_NUMBER = /^\d\d( \d\d)+$/;
const CURRENCY = { text: 'FCFA' };

/**
 * Call it once per page and map with the result: the date formats are then made once, not for each
 * row.
 */
export function rowOf(call: SignedIn): (entry: Entry) => z.input<typeof CardItemEntity> {
  const { language, say } = call;
  const dayOf = dateFormat(language, { day: 'numeric', month: 'short' });
  const momentOf = dateFormat(language, { dateStyle: 'long', timeStyle: 'short' });
  return (entry) => {
    const { id, title, counterpart, amount, fee } = entry;
    const isIncome = amount > 0;
    const isNumber = PHONE_NUMBER.test(counterpart);
    const price = {
      text: money(amount, 'exceptZero'),
      ...(isIncome && { color: '#0b7a0b', darkColor: '#5fd35f' }),
    };
    // Every entry has a receipt, so that action comes first and the call is added after it. A fee
    // of 0 is left out of the subtitle.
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
      actions: [
        receiptAction(call, entry),
        ...(isNumber
          ? [
              {
                label: say({ fr: 'Appeler', en: 'Call', ar: 'اتصال' }),
                thumbnail: icon('atom_secondaryicon_call.svg'),
                destinationModel: dial(counterpart),
              },
            ]
          : []),
      ],
    };
    return {
      thumbnail: iconOf(entry),
      label: { text: say(title) },
      beneficiary: counterpart,
      richTitle: { first: price, second: CURRENCY },
      subtitle: { text: dayOf.format(entry.at) },
      destinationModel: { body: { bottomSheet } },
    };
  };
}

const DONE = { fr: 'Effectuée', en: 'Completed', ar: 'تمت' };
const FEE = { fr: 'frais', en: 'fee', ar: 'رسوم' };

function pageOf(call: SignedIn, isWanted: (entry: Entry) => boolean) {
  // Comes before the books are read. Its result isn't used, so it can stop the request only by
  // throwing.
  checkSecretCode(call);
  const [index, size] = [Number(call.body.page), Number(call.body.skip)];
  // Filtering before cutting keeps the pages full: with a size of 10, index 1 gives the 11th to
  // the 20th match, not the matches among those entries.
  const entries = accountOf(call)
    .entries.filter(isWanted)
    .slice(index * size, (index + 1) * size);
  const destinationModel = page('/filterTransactionsBottomSheetPagePath', 'TRANSACTIONS_FILTER');
  return { organisms: { org1: { grouppedSubItems: entries.map(rowOf(call)), destinationModel } } };
}

endpoint('/wallet-transactions/history', (call) => pageOf(call, filterOf(call)));

/**
 * Applied to both sides, so 0700 finds 07 00 00 00 01. An empty search text is part of any
 * counterpart and so finds everything.
 */
const bare = (text: unknown) => searchable(String(text)).replaceAll(' ', '');

endpoint('/wallet-transactions/search', (call) =>
  pageOf(call, ({ counterpart }) => bare(counterpart).includes(bare(call.body.filterValue))),
);

/** Gives a customer as many transactions, each with a number of its own: 07 00 00 00 01 is the newest. */
control('/sandbox/transactions', ({ msisdn, count }) => {
  const books = booksOf(findOrAddCustomer(String(msisdn)));
  const { entries } = books;
  // Repeats the present entries in turn, so there must be some: with 8 of them, the ninth new one
  // copies the first. Index 0 becomes BM1000000000, 07 00 00 00 01 and today; each next one is a
  // day older, which keeps the newest first. The zero is written apart, since a number can't start
  // with one. A count of 0 empties the books.
  books.entries = Array.from({ length: Number(count) }, (_, index) => ({
    ...(entries[index % entries.length] as Entry),
    id: `BM${1e9 + index}`,
    counterpart: homeNumber(`0${700_000_001 + index}`),
    at: daysAgo(index),
  }));
});
