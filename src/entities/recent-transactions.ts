import * as z from 'zod/mini';
import { opt, text, wholeNumber } from './codecs';

/** How many transactions still wait for an answer. */
export const TransactionsNumberDTO = z.object({ transactionsNumber: opt(wholeNumber) });

/** A number that money went to lately. */
export const TransactionDetailsDTO = z.object({
  msisdn: opt(text),
  actionName: opt(text),
  transactionDate: opt(text),
});
export type TransactionDetailsDTO = z.output<typeof TransactionDetailsDTO> & {
  /** `transactionDate`, once somebody has read it. */
  transactionDateParsed?: Date;
};
