import * as z from 'zod/mini';
import { WalletBalance } from '@/entities/balances';
import { ItemButton } from '@/entities/buttons';
import { flag, opt, text } from '@/entities/codecs';
import { Price } from '@/entities/price';
import { organismHead } from '@/entities/section';
import { Thumbnail } from '@/entities/thumbnail';
import { Footer, Item, ItemStatusTag } from '@/entities/transaction-details';

const Description = z.object({ title: opt(text), body: opt(text) });

/** A coupon: `title` is the code to copy, the pictures are addresses. */
export const Voucher = z.object({
  placeHolderThumbnail: opt(text),
  thumbnail: opt(text),
  title: opt(text),
  subTitle1: opt(text),
});
export type Voucher = z.output<typeof Voucher>;

/** One card of a recap, and the whole record of a detail header. */
export const OrgRecapEntityItem = z.object({
  ...organismHead,
  thumbnail: opt(Thumbnail),
  title: opt(text),
  subTitle: opt(text),
  subTitle2: opt(text),
  description: opt(Description),
  items: opt(z.array(Item)),
  footer: opt(Footer),
  button: opt(ItemButton),
  price: opt(Price),
  status: opt(ItemStatusTag),
  /** The whole header reacts like the button. */
  isHeaderClickable: flag,
  walletBalance: opt(WalletBalance),
  voucher: opt(Voucher),
});
export type OrgRecapEntityItem = z.output<typeof OrgRecapEntityItem>;

/** What is being paid, or was paid. */
export const OrgRecapEntity = z.object({ ...organismHead, items: opt(z.array(OrgRecapEntityItem)) });
