import * as z from 'zod/mini';
import { MolContentPriceEntity, WalletBalance } from './balances';
import { ItemButton, MolButtonEntity } from './buttons';
import { colour, flag, lenientEnum, opt, renamed, strictEnum, text, vital } from './codecs';
import { ActionScreen, DestinationModel } from './destination';
import { Price } from './price';
import { RichTextEntity, TextEntity } from './text-entity';
import { Thumbnail } from './thumbnail';

/** Whether an offer is bought for the customer's own number; for another one, the app asks which. */
const ContactMode = lenientEnum(['ANOTHER_NUMBER', 'MY_NUMBER'], 'MY_NUMBER');

export const StatusTag = lenientEnum(['SOLDOUT', 'CANCELED', ''], '');
export type StatusTag = z.output<typeof StatusTag>;

export const TvTag = strictEnum('FREE', 'SUBSCRIBED', 'PRICE', '');
export type TvTag = z.output<typeof TvTag>;

const PermissionStatus = lenientEnum(
  ['denied', 'granted', 'restricted', 'limited', 'permanentlyDenied', 'provisional'],
  'denied',
);

const card = {
  cover: opt(Thumbnail),
  thumbnail: opt(Thumbnail),
  audio: opt(Thumbnail),
  video: opt(Thumbnail),
  title: opt(text),
  label: opt(text),
  id: opt(text),
  enable: flag,
  subTitle: opt(text),
  promotionalPrice: opt(Price),
  initialPrice: opt(Price),
  tag: opt(text),
  price: opt(Price),
  subTitle1: opt(text),
  date: opt(text),
  action: opt(ActionScreen),
  walletBalance: opt(WalletBalance),
  destinationModel: opt(DestinationModel),
};

const flatCover = z.object({
  ...card,
  icon: opt(Thumbnail),
  isExpired: flag,
  footerPrice: opt(Price),
  bottomTag: opt(TvTag),
  status: opt(StatusTag),
  button: opt(ItemButton),
  contactMode: opt(ContactMode),
  permissionStatus: opt(PermissionStatus),
  text: opt(text),
  /** `action` first gets the token of a partner's service. */
  generateSpecificToken: flag,
  actionType: opt(strictEnum('SHARE', 'DOWNLOAD', '')),
  iconTag: opt(Thumbnail),
  media: opt(Thumbnail),
  coverType: opt(strictEnum('COVER', 'BANNER', '')),
  value: opt(text),
  key: opt(text),
  description: opt(text),
  testKey: opt(text),
  selected: opt(z.boolean()),
});

/** The card of almost every list and carousel. What a block shows of it is the block's own affair. */
export interface ItemDataCardCover extends z.output<typeof flatCover> {
  coverItems?: ItemDataCardCover[];
}

interface WireCover extends Omit<z.input<typeof flatCover>, 'contactMode'> {
  byPassType?: z.input<typeof flatCover>['contactMode'];
  coverItems?: WireCover[] | null;
}

export const ItemDataCardCover: z.ZodMiniType<ItemDataCardCover, WireCover> = renamed(
  z.extend(flatCover, { coverItems: opt(z.array(z.lazy(() => ItemDataCardCover))) }),
  { contactMode: 'byPassType' },
);

/** A card that offers a limited quantity. */
export const ItemDataCardCoverMax = z.object({
  ...card,
  price: vital(Price),
  /** The most that one customer may take, and how many are left: whole numbers as texts. */
  nbMaxByUser: opt(text),
  ticketQuantity: opt(text),
});
export type ItemDataCardCoverMax = z.output<typeof ItemDataCardCoverMax>;

/** A line of a history or usage list. */
export const CardItemEntity = renamed(
  z.object({
    thumbnail: opt(Thumbnail),
    label: opt(TextEntity),
    subtitle: opt(TextEntity),
    richTitle: opt(RichTextEntity),
    molButton: opt(MolButtonEntity),
    thumbnailBackgroundColor: colour,
    thumbnailBorderColor: colour,
    actions: opt(z.array(ItemDataCardCover)),
    subTitle1: opt(text),
    subTitle2: opt(text),
    subTitle4: opt(TextEntity),
    subTitle5: opt(TextEntity),
    subTitle6: opt(TextEntity),
    beneficiary: opt(text),
    destinationModel: opt(DestinationModel),
    primary: flag,
    molContentPrice: opt(MolContentPriceEntity),
  }),
  { molButton: 'mol_button' },
);
export type CardItemEntity = z.output<typeof CardItemEntity>;
