/*
 * Shows the receipt of one transaction, on screen and as a PDF, and a screen of the latest
 * transactions. Both receipt blocks find the entry by the itemId in the request and build on the
 * same entry, so they agree on its contents.
 */
import type * as z from 'zod/mini';
import type { OrgRecapEntity } from '@/organisms/transactions/recap/record';
import { money } from '../../kit/formats';
import { refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { accountsOf, type Entry } from '../../operator/books';
import { forCustomers, iconOf, lastTransactions } from '../../operator/customer-blocks';
import { receiptLines, receiptPdf, TOTAL } from '../../operator/payments';
import { price } from '../../samples/sample';

const UNKNOWN: Said = {
  fr: 'Cette opération est introuvable.',
  en: 'This transaction can’t be found.',
  ar: 'تعذّر العثور على هذه العملية.',
};

/**
 * Searches all the customer's accounts, not just the one in use. An id from another customer's
 * books isn't among them and gets the 404.
 */
function entryOf({ customer, body, say }: SignedIn): Entry {
  const entries = accountsOf(customer).flatMap((books) => books.entries);
  return entries.find(({ id }) => id === body.itemId) ?? refuse(404, 'TRANSACTION_UNKNOWN', say(UNKNOWN));
}

screen('TRANSACTION_RECEIPT', {
  blocks: {
    recap: {
      organismName: 'org_recap',
      data: forCustomers((call): z.input<typeof OrgRecapEntity> => {
        // The total drops the sign: an entry of -5 000 shows 5 000.
        const entry = entryOf(call);
        return {
          items: [
            {
              title: call.say(entry.title),
              subTitle: entry.counterpart,
              thumbnail: iconOf(entry),
              items: receiptLines(entry, call.language).map(([label, value]) => ({
                title: call.say(label),
                subTitle1: value,
              })),
              footer: { label: call.say(TOTAL), price: price(money(Math.abs(entry.amount))) },
            },
          ],
        };
      }),
    },
    document: {
      organismName: 'bottom_app_bar_transaction_receipt',
      data: forCustomers((call) => {
        // Looked up again, because each block works out its data from the call alone. The PDF
        // travels in the text field.
        const entry = entryOf(call);
        return {
          title: `${call.say({ fr: 'Reçu', en: 'Receipt', ar: 'إيصال' })} ${entry.id}`,
          text: receiptPdf(entry, call.language),
        };
      }),
    },
  },
});

const HISTORY: Said = { fr: 'Historique', en: 'History', ar: 'السجل' };

screen('LAST_TRANSACTIONS', { blocks: { transactions: lastTransactions(20, HISTORY) } });
