import * as z from 'zod';
import { post } from '@/api/post';
import { onRemembered, session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { toDateTime } from '@/core/dates';
import { TransactionDetailsDTO } from '@/entities/recent-transactions';
import { secretCode } from './secret-code';

interface State {
  listTransactionDetails?: TransactionDetailsDTO[];
  /** An empty answer is an error too; the earlier list stays. */
  statusGetListTransactionDetails: 'init' | 'loading' | 'success' | 'error';
}

const nothing: State = { listTransactionDetails: undefined, statusGetListTransactionDetails: 'init' };

const withDate = (transaction: TransactionDetailsDTO) => ({
  ...transaction,
  transactionDateParsed: toDateTime(transaction.transactionDate),
});

/** Whom the customer's money went to lately, as the server knows it. It tells only those who have given their code. */
class RecentTransactions extends Cubit<State> {
  constructor() {
    super(nothing);
    onRemembered((changed) => {
      if (changed.includes('token')) this.emit(nothing);
    });
  }

  async getListTransactions(): Promise<void> {
    const { token } = session;
    this.emit({ statusGetListTransactionDetails: 'loading' });
    const body = { ...secretCode.current(), limit: 50 };
    const answer = await post(z.array(TransactionDetailsDTO), '/wallet-transactions/recent-contact', body);
    if (token !== session.token) return;
    const list = answer.unwrapOr([]).map(withDate);
    const isSound = list.length > 0 && list.every((transaction) => transaction.transactionDateParsed);
    this.emit(
      isSound
        ? { listTransactionDetails: list, statusGetListTransactionDetails: 'success' }
        : { statusGetListTransactionDetails: 'error' },
    );
  }
}

export const recentTransactions = new RecentTransactions();
