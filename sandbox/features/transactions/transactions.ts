import type * as z from 'zod/mini';
import type { CardItemEntity } from '@/entities/cards';
import type { TransactionDetailsDTO, TransactionsNumberDTO } from '@/entities/recent-transactions';
import type { OrgHistoryDetailsEntity } from '@/features/transactions/transaction-details-page';
import { dateFormat, money } from '../../kit/formats';
import { type Call, endpoint, slice } from '../../kit/kit';
import { booksOf, type Entry } from '../../operator/books';
import { iconOf } from '../../operator/customer-blocks';
import { call, icon } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';

const PHONE_NUMBER = /^\d\d( \d\d)+$/;
const CURRENCY = { text: 'FCFA' };

function rowOf({ language, say }: Call): (entry: Entry) => z.input<typeof CardItemEntity> {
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

const DONE = { fr: 'Effectuée', en: 'Completed', ar: 'تمت' };
const FEE = { fr: 'frais', en: 'fee', ar: 'رسوم' };

endpoint('/wallet-transactions/history', (call) => {
  const [page, size] = [Number(call.body.page), Number(call.body.skip)];
  const entries = booksOf(call.customer).entries.slice(page * size, (page + 1) * size);
  return { organisms: { org1: { grouppedSubItems: entries.map(rowOf(call)) } } };
});

/** Withdrawals that wait for the customer's yes or no. */
export const pendingTransactions = slice(({ secretCode }) => (secretCode ? [{ id: 'W-1042' }] : []));

endpoint(
  '/pending-transactions-histories/count',
  ({ customer }): z.input<typeof TransactionsNumberDTO> => ({
    transactionsNumber: pendingTransactions(customer).length,
  }),
);

/** The numbers that money or credit went to, newest first. */
export const recentTransactions = slice((): z.input<typeof TransactionDetailsDTO>[] => [
  { msisdn: '2250708080808', actionName: 'MONEY_TRANSFER', transactionDate: daysAgo(1) },
  { msisdn: '2250709090909', actionName: 'TOP_UP', transactionDate: daysAgo(4) },
]);

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 16);

endpoint('/wallet-transactions/recent-contact', (call) => {
  checkSecretCode(call);
  const { body, customer } = call;
  return recentTransactions(customer).slice(0, Number(body.limit) || 50);
});
