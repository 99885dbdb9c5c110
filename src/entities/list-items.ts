import * as z from 'zod/mini';
import { ItemButton } from './buttons';
import { ItemDataCardCover } from './cards';
import { lenientEnum, opt, text } from './codecs';
import { DestinationModel } from './destination';
import { Price } from './price';
import { Thumbnail } from './thumbnail';

export const ItemMyTransaction = z.object({
  title: opt(text),
  price: opt(Price),
  subTitle1: opt(text),
  subTitle: opt(text),
  subTitle2: opt(text),
  thumbnail: opt(Thumbnail),
  thumbnailAction: opt(Thumbnail),
  button: opt(ItemDataCardCover),
  destinationModel: opt(DestinationModel),
  actions: opt(z.array(ItemDataCardCover)),
  priceColor: opt(lenientEnum(['BLACK', 'GREEN'], 'BLACK')),
  status: opt(lenientEnum(['BURN', 'EARN', ''], '')),
  tag: opt(text),
});
export type ItemMyTransaction = z.output<typeof ItemMyTransaction>;

/** The transactions of one date. */
export const ItemTransactionEntity = z.object({ date: opt(text), items: opt(z.array(ItemMyTransaction)) });

export const ItemHistory = z.object({
  title: opt(text),
  price: opt(Price),
  subTitle: opt(text),
  thumbnail: opt(Thumbnail),
  overline: opt(text),
  destinationModel: opt(DestinationModel),
});

/** A filter of a history list: the page to load again, and with what. */
export const ItemFilterHistory = z.object({ label: opt(text), destination: opt(DestinationModel) });
export type ItemFilterHistory = z.output<typeof ItemFilterHistory>;

export const ConsumptionType = lenientEnum(['SMS', 'DATA', 'VOICE', 'OTHER'], 'VOICE');
export type ConsumptionType = z.output<typeof ConsumptionType>;

/** What is left of the line's calls, messages or data. */
export const ItemMyConsumption = z.object({
  consumptionType: opt(ConsumptionType),
  title: opt(text),
  price: opt(Price),
  subTitle1: opt(text),
  subTitle: opt(text),
  subTitle2: opt(text),
  supportingText: opt(text),
  id: opt(text),
});
export type ItemMyConsumption = z.output<typeof ItemMyConsumption>;

const QrCode = z.object({
  eventReference: opt(text),
  ticketReference: opt(text),
  ticketTypeId: opt(text),
});

export const ItemTicket = z.object({
  id: opt(text),
  thumbnail: opt(Thumbnail),
  title: opt(text),
  subTitle1: opt(text),
  subTitle: opt(text),
  date: opt(text),
  subTitle2: opt(text),
  price: opt(Price),
  qrCode: opt(QrCode),
});
export type ItemTicket = z.output<typeof ItemTicket>;

export const ItemSubscription = z.object({
  price: opt(Price),
  /** Before a reduction. */
  initialPrice: opt(Price),
  thumbnail: opt(Thumbnail),
  title: opt(text),
  label: opt(text),
  tag: opt(text),
  description: opt(text),
  date: opt(text),
  destinationModel: opt(DestinationModel),
});

export const ItemSectionCardL = z.object({
  tag: opt(text),
  overLine: opt(text),
  title: opt(text),
  supportingText: opt(text),
  price: opt(Price),
  priceDiscount: opt(Price),
  unit: opt(text),
  description: opt(text),
  subTitle: opt(text),
  subTitle2: opt(text),
  /** The card's price lines. */
  items: opt(z.array(Price)),
  tagDiscount: opt(text),
  thumbnail: opt(Thumbnail),
  destination: opt(DestinationModel),
  itemButton: opt(ItemButton),
});
export type ItemSectionCardL = z.output<typeof ItemSectionCardL>;

/** A titled section of information cards. */
export const ItemDataLInformation = z.object({
  sectionTitle: opt(text),
  items: opt(z.array(ItemSectionCardL)),
});
export type ItemDataLInformation = z.output<typeof ItemDataLInformation>;

/** A row that unfolds into lines of a label and its value. */
export const ItemListExpandable = z.object({
  thumbnail: opt(Thumbnail),
  title: opt(text),
  destinationModel: opt(DestinationModel),
  items: opt(z.array(z.object({ key: opt(text), value: opt(text) }))),
  subTitle1: opt(text),
});
export type ItemListExpandable = z.output<typeof ItemListExpandable>;
