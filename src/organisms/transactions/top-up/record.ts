import * as z from 'zod/mini';
import { typedAmount } from '@/core/amounts';
import { Input, WalletBalance } from '@/entities/balances';
import { flag, jsonMap, opt, optOr, renamed, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Fees } from '@/entities/fees';
import { Price, writtenAmount } from '@/entities/price';
import { TextEntity } from '@/entities/text-entity';

/** A suggested amount. */
export const ItemSuggestion = z.object({ price: opt(Price), destinationModel: opt(DestinationModel) });
export type ItemSuggestion = z.output<typeof ItemSuggestion>;

/** The form that asks for an amount. */
export const OrgTopUpEntity = renamed(
  z.object({
    organismName: opt(text),
    sectionTitle: opt(text),
    balance: opt(z.object({ subTitle: opt(text), price: opt(Price), walletBalance: opt(WalletBalance) })),
    body: opt(jsonMap),
    input: opt(Input),
    /** Shown while the amount lies outside the limits. */
    description: opt(text),
    actionType: opt(text),
    fees: opt(Fees),
    min: writtenAmount,
    max: writtenAmount,
    items: opt(z.array(ItemSuggestion)),
    disableDecimal: optOr(flag, true),
    destination: opt(DestinationModel),
    initValue: opt(text),
    checkBalance: opt(z.object({ balance: opt(Price), errorMessage: opt(TextEntity) })),
  }),
  { sectionTitle: 'title' },
);
export type OrgTopUpEntity = z.output<typeof OrgTopUpEntity>;

/** An online top-up goes by steps, not by limits. */
export const isOnlineTopUp = ({ balance }: OrgTopUpEntity) =>
  balance?.walletBalance?.action?.body?.actionType === 'TOP_UP_ONLINE';

/** Whether a typed amount may be used: more than nothing, and a multiple of `step` or else within the limits. */
export function isValidAmount(
  { min = 0, max = Number.MAX_SAFE_INTEGER }: OrgTopUpEntity,
  amountText: string,
  step?: number,
) {
  const amount = typedAmount(amountText);
  if (!amount) return false;
  return step ? amount % step === 0 : min <= amount && amount <= max;
}
