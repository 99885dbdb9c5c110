import * as z from 'zod/mini';
import { post } from '@/api/post';
import { ItemButton } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { flag, type JsonMap, opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { writtenAmount } from '@/entities/price';
import { Thumbnail } from '@/entities/thumbnail';

/** Whom a payment goes to and how much it may be. */
export const PayMerchantPageData = z.object({
  min: writtenAmount,
  max: writtenAmount,
  merchant: opt(ItemDataCardCover),
  currency: opt(text),
  /** Tells what may be entered, in place of the bounds. */
  description: opt(text),
  destinationModel: vital(DestinationModel),
  /** Pays with a loan instead. */
  devozeButton: opt(ItemButton),
});
export type PayMerchantPageData = z.output<typeof PayMerchantPageData>;

/** One currency, or a list with the one to use in front. */
const currency = z.codec(z.union([text, z.array(text)]), text, {
  decode: (value) => [value].flat()[0] ?? '',
  encode: (value) => value,
});

/** The same for whoever was scanned, a merchant or a person. */
export const ScanEnterAmountEntity = z.object({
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
  range: opt(z.object({ min: writtenAmount, max: writtenAmount })),
  currency: opt(currency),
  confirmButton: vital(z.extend(ItemButton, { destinationModel: vital(DestinationModel) })),
  cancelButton: opt(ItemButton),
  /** The customer may pay what the receiver's withdrawal costs. */
  showToggle: flag,
  /** The server must agree to the amount before the customer goes on. */
  checkAmountEligibility: flag,
});
export type ScanEnterAmountEntity = z.output<typeof ScanEnterAmountEntity>;

/** Asks for the page of the customer's favourite merchants. */
export const FAVORITE_MERCHANTS = {
  screenName: 'MY_FAVORITES',
  filterType: 'VENDOR',
  previousScreen: 'QrCodeDynamicScreen',
};

const ask =
  <Schema extends z.ZodMiniType>(schema: Schema) =>
  (body: JsonMap) =>
    post(schema, '/screens/data', body, { guests: true });

// An answer with nobody to pay and no way on would show a form without a receiver or limits.
export const getPayMerchantDataPage = ask(
  PayMerchantPageData.check(z.refine((page) => page.merchant ?? page.destinationModel)),
);
export const getScanEnterAmountDataPage = ask(
  ScanEnterAmountEntity.check(z.refine((page) => page.detailCard ?? page.confirmButton)),
);
