import * as z from 'zod/mini';
import { ActionOrganism } from '@/entities/actions';
import { Transaction } from '@/entities/balances';
import { flag, opt, optOr, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';

/** The wallet's balance, with a way to its sub-accounts and to the customer's payment code. */
export const OrgCardSBalanceEntity = z.object({
  organismName: opt(text),
  title: opt(text),
  balance: opt(Price),
  transaction: opt(Transaction),
  destination: opt(DestinationModel),
  /** An arrow leads to `destination`. */
  showSubAccount: optOr(flag, true),
  /** Reads the balance afresh. */
  action: opt(ActionOrganism),
  qrCode: flag,
  /** The payment code's tile stands for an alias: a tap does nothing. */
  isPI: flag,
});
export type OrgCardSBalanceEntity = z.output<typeof OrgCardSBalanceEntity>;
