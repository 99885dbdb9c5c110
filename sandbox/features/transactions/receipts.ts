import type * as z from 'zod/mini';
import type { OrgRecapEntity } from '@/organisms/transactions/recap/record';
import { dateFormat, MOMENT, money } from '../../kit/formats';
import { type Language, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { pdf, pdfLanguage, pdfLine } from '../../kit/pdf';
import { accountsOf, type Entry } from '../../operator/books';
import { forCustomers, iconOf, lastTransactions } from '../../operator/customer-blocks';
import { price } from '../../samples/sample';

const UNKNOWN: Said = {
  fr: 'Cette opération est introuvable.',
  en: 'This transaction can’t be found.',
  ar: 'تعذّر العثور على هذه العملية.',
};

function entryOf({ customer, body, say }: SignedIn): Entry {
  const entries = accountsOf(customer).flatMap((books) => books.entries);
  return entries.find(({ id }) => id === body.itemId) ?? refuse(404, 'TRANSACTION_UNKNOWN', say(UNKNOWN));
}

function linesOf({ id, at, amount, fee }: Entry, language: Language): [Said, string][] {
  return [
    [{ fr: 'Date', en: 'Date', ar: 'التاريخ' }, dateFormat(language, MOMENT).format(at)],
    [{ fr: 'Montant', en: 'Amount', ar: 'المبلغ' }, `${money(Math.abs(amount + fee))} FCFA`],
    [{ fr: 'Frais', en: 'Fees', ar: 'الرسوم' }, `${money(fee)} FCFA`],
    [{ fr: 'Référence', en: 'Reference', ar: 'المرجع' }, id],
  ];
}

screen('TRANSACTION_RECEIPT', {
  blocks: {
    recap: {
      organismName: 'org_recap',
      data: forCustomers((call): z.input<typeof OrgRecapEntity> => {
        const entry = entryOf(call);
        const total = call.say({ fr: 'Total', en: 'Total', ar: 'الإجمالي' });
        return {
          items: [
            {
              title: call.say(entry.title),
              subTitle: entry.counterpart,
              thumbnail: iconOf(entry),
              items: linesOf(entry, call.language).map(([label, value]) => ({
                title: call.say(label),
                subTitle1: value,
              })),
              footer: { label: total, price: price(money(Math.abs(entry.amount))) },
            },
          ],
        };
      }),
    },
    document: {
      organismName: 'bottom_app_bar_transaction_receipt',
      data: forCustomers((call) => {
        const entry = entryOf(call);
        const written = pdfLanguage(call.language);
        const lines = linesOf(entry, written).map(([label, value]) => pdfLine(written, label, value));
        return {
          title: `${call.say({ fr: 'Reçu', en: 'Receipt', ar: 'إيصال' })} ${entry.id}`,
          text: pdf(entry.title[written], [entry.counterpart, ...lines]),
        };
      }),
    },
  },
});

screen('LAST_TRANSACTIONS', { blocks: { transactions: lastTransactions(20) } });
