import * as z from 'zod/mini';
import { flag, lenientEnum, opt, rows, text, vital } from './codecs';
import { DestinationModel } from './destination';
import { Price } from './price';
import { Thumbnail } from './thumbnail';

/** The kind of line billed. One payment takes bills of one kind only. */
const BillType = lenientEnum(['MOBILE', 'FIXED', ''], '');

export const Bills = z.object({
  thumbnail: opt(Thumbnail),
  title: opt(text),
  /** "PAID", "UNPAID", "PARTIALLY_PAID", or a word of the server's own. */
  state: opt(text),
  type: opt(BillType),
  amount: opt(Price),
  dueDate: opt(text),
  remainingDays: opt(text),
  /** What is paid. */
  id: vital(text),
  /** Names the bill's document. */
  reference: opt(text),
  expired: flag,
});
export type Bills = z.output<typeof Bills>;

export const isPayable = ({ state }: Bills) => state === 'UNPAID' || state === 'PARTIALLY_PAID';

/** The data of the list of bills. */
export const PayBillsPageData = z.object({
  bills: vital(rows(Bills)),
  enableSelectAll: opt(z.boolean()),
  destinationModel: opt(DestinationModel),
});
export type PayBillsPageData = z.output<typeof PayBillsPageData>;

const SearchType = lenientEnum(['CUSTOMER_ID', 'PHONE', 'MY_PHONE_NUMBER', ''], '');

/** A way to look bills up. */
export const SearchMyBillsChoice = z.object({ type: opt(SearchType), label: opt(text) });
export type SearchMyBillsChoice = z.output<typeof SearchMyBillsChoice>;

/** Whose bills are listed. */
export const Filter = z.object({
  /** "CUSTOMER_ID" or "MSISDN". */
  filterType: opt(text),
  filterValue: opt(text),
  label: opt(text),
  /** The request's field for the value: "customerCode" or "msisdn". */
  requestKey: opt(text),
});
export type Filter = z.output<typeof Filter>;

/** What the search for bills is opened with. */
export const MyBillsScreenData = z.object({
  multiple: flag,
  searchChoices: opt(z.array(SearchMyBillsChoice)),
  filter: opt(Filter),
});
export type MyBillsScreenData = z.output<typeof MyBillsScreenData>;
