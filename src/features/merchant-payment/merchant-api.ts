import * as z from 'zod';
import { post } from '@/api/post';
import { ItemButton } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { integerText, type JsonMap, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

/** Whom a payment goes to and how much it may be. */
export const PayMerchantPageData = z.object({
  min: integerText,
  max: integerText,
  merchant: opt(ItemDataCardCover),
  currency: opt(text),
  /** Tells what may be entered, in place of the bounds. */
  description: opt(text),
  destinationModel: opt(DestinationModel),
  /** Pays with a loan instead. */
  devozeButton: opt(ItemButton),
});
export type PayMerchantPageData = z.output<typeof PayMerchantPageData>;

/** The same for a code that was scanned. */
export const PayMerchantScanEnterAmountEntity = z.object({
  screenName: opt(text),
  title: opt(text),
  detailCard: opt(
    z.object({
      title: opt(text),
      subtitle: opt(text),
      subtitle1: opt(text),
      thumbnail: opt(Thumbnail),
    }),
  ),
  range: opt(z.object({ min: integerText, max: integerText })),
  currency: opt(text),
  confirmButton: opt(ItemButton),
  cancelButton: opt(ItemButton),
});
export type PayMerchantScanEnterAmountEntity = z.output<typeof PayMerchantScanEnterAmountEntity>;

const ask =
  <Schema extends z.ZodType>(schema: Schema) =>
  (body: JsonMap) =>
    post(schema, '/screens/data', body, { guests: true });

export const getPayMerchantDataPage = ask(PayMerchantPageData);
export const getPayMerchantEnterAmountDataPage = ask(PayMerchantScanEnterAmountEntity);
