import * as z from 'zod/mini';
import { ActionOrganism } from './actions';
import { flag, opt, text } from './codecs';
import { Price } from './price';
import { RequestOrgEntity } from './request-org';
import { SeeAll } from './section';
import { RichTextEntity, TextEntity } from './text-entity';
import { Thumbnail } from './thumbnail';

/** A wallet's balance, and the action that reads it afresh. */
export const WalletBalance = z.object({
  price: opt(Price),
  subTitle2: opt(text),
  action: opt(ActionOrganism),
});
export type WalletBalance = z.output<typeof WalletBalance>;

/** The last transaction, told on a balance card. */
export const Transaction = z.object({
  show: flag,
  text: opt(text),
  title: opt(text),
  price: opt(Price),
  thumbnail: opt(Thumbnail),
  seeAll: opt(SeeAll),
  unitColor: opt(text),
});
export type Transaction = z.output<typeof Transaction>;

export const Bonus = z.object({ bonus: opt(z.object({ title: opt(text), price: opt(Price) })) });

const half = { organismName: opt(text), label: opt(text), action: opt(ActionOrganism) };

export const MyLine = z.object({ ...half, balance: opt(Price) });
export type MyLine = z.output<typeof MyLine>;

const Wallet = z.object({ ...half, wallet: opt(Price) });

/** The welcome card: a greeting with the balances of the line and of the wallet. */
export const OrgCardSBalanceWelcome = z.object({
  organismName: opt(text),
  text: opt(text),
  msisdn: opt(text),
  myLine: opt(MyLine),
  wallet: opt(Wallet),
});

/** An amount in two styled parts, which may load itself. */
export const MolContentPriceEntity = z.object({
  organismName: opt(text),
  amount: opt(RichTextEntity),
  subtitle: opt(TextEntity),
  request: opt(RequestOrgEntity),
});

/** The texts of an amount field. */
export const Input = z.object({ title: opt(text), subTitle: opt(text), label: opt(text) });
