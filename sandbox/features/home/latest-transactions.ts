/*
 * Shows the latest transactions in two steps. The block sends a link to the whole list and a
 * request with a limit of 3, or nothing if the books are empty, and the endpoint answers that
 * request with the rows.
 */
import type * as z from 'zod/mini';
import type { OrgListCardLHistoryEntity } from '@/organisms/transactions/latest/record';
import { type Block, endpoint } from '../../kit/kit';
import { booksOf } from '../../operator/books';
import { forCustomers } from '../../operator/customer-blocks';
import { page, seeAll } from '../../samples/sample';
import { rowOf } from '../transactions/transactions';

export const latestTransactions: Block = {
  organismName: 'org_list_card_l_history',
  sectionTitle: { fr: 'Dernières opérations', en: 'Recent transactions', ar: 'آخر العمليات' },
  data: forCustomers(({ customer, say }): z.input<typeof OrgListCardLHistoryEntity> | undefined =>
    booksOf(customer).entries.length
      ? {
          // The history wants the secret code, for which this block doesn't ask.
          seeAll: seeAll(say, page('/MyWalletTransactionPagePath', 'LAST_TRANSACTIONS')),
          request: { selfCall: 'true', path: '/home/transactions', requestParams: { limit: 3 } },
        }
      : undefined,
  ),
};

// With fewer entries than the limit, slice returns those there are. A missing limit becomes NaN,
// which slice takes as 0.
endpoint('/home/transactions', (call) => ({
  grouppedSubItems: booksOf(call.customer).entries.slice(0, Number(call.body.limit)).map(rowOf(call)),
}));
