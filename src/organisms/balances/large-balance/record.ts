import * as z from 'zod/mini';
import { ActionOrganism } from '@/entities/actions';
import { Bonus, Transaction } from '@/entities/balances';
import { ItemDataCardCover } from '@/entities/cards';
import { opt, text } from '@/entities/codecs';
import { Price } from '@/entities/price';

/** The line's balance, with shortcuts and the last transaction. */
export const OrgCardLBalance = z.object({
  organismName: opt(text),
  title: opt(text),
  subTitle: opt(text),
  amount: opt(Price),
  bonus: opt(Bonus),
  quickActions: opt(z.array(ItemDataCardCover)),
  transaction: opt(Transaction),
  /** Reads the balance afresh. */
  action: opt(ActionOrganism),
});
export type OrgCardLBalance = z.output<typeof OrgCardLBalance>;
