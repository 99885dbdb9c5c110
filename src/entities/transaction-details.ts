import * as z from 'zod/mini';
import { opt, strictEnum, text } from './codecs';
import { Price } from './price';

/** One line of a receipt: a label and its values. */
export const Item = z.object({ title: opt(text), subTitle1: opt(text), subTitle2: opt(text) });

export const ItemDetails = z.object({ items: opt(z.array(Item)), subtitle: opt(text) });

/** The total line. */
export const Footer = z.object({ price: opt(Price), label: opt(text) });
export type Footer = z.output<typeof Footer>;

/** A finished transaction, with its receipt as a base64 PDF in `fileText`. */
export const TransactionDetails = z.object({
  footer: opt(Footer),
  items: opt(z.array(ItemDetails)),
  fileText: opt(text),
  fileTitle: opt(text),
});
export type TransactionDetails = z.output<typeof TransactionDetails>;

/** Whether a transfer, or a part of a recap, went through. */
export const ItemStatusTag = strictEnum('SUCCESS', 'FAILED', 'LOADING', '');
