import * as z from 'zod/mini';
import { post } from '@/api/post';
import { isBlank } from '@/core/text';
import { WalletBalance } from '@/entities/balances';
import { type JsonMap, lenientEnum, opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Price, writtenAmount } from '@/entities/price';

/** "BM" has a wallet of ours, "NBM" hasn't, "IRT" lives abroad; "" can't receive money. */
const NumberType = lenientEnum(['IRT', 'BM', 'NBM', ''], '');

const NumberTypeEntity = z.object({ type: opt(NumberType) });
export type NumberTypeEntity = z.input<typeof NumberTypeEntity>;

export const checkNumberType = (receiverMsisdn: string) =>
  post(NumberTypeEntity, '/wallet/transfer-type', { receiverMsisdn }, { guests: true });

const Wallets = opt(z.array(z.object({ walletId: vital(text), walletName: opt(text) })));

/** What the server allows and offers for one transfer. */
export const MoneyTransferDataPage = z.object({
  screenName: opt(text),
  /** Names the recipient. */
  subTitle: opt(text),
  type: opt(NumberType),
  min: writtenAmount,
  max: writtenAmount,
  walletBalance: opt(WalletBalance),
  /** Gives the currency where `walletBalance` has no price. */
  balance: opt(Price),
  /** The same for a transfer between own wallets. */
  price: opt(Price),
  suggestions: opt(z.array(Price)),
  /** The sender's. */
  currency: vital(z.array(text)),
  receiverCurrency: vital(z.array(text)),
  reasons: opt(z.array(text)),
  /** The sender may pay the withdrawal fee. */
  showToggle: opt(z.boolean()),
  checkAmountEligibility: vital(z.boolean()),
  accounts: opt(z.object({ from: Wallets, to: Wallets })),
  /** The step after the amount; its body has a key for each choice that the server wants to hear. */
  destinationModel: vital(DestinationModel),
});
export type MoneyTransferDataPage = z.output<typeof MoneyTransferDataPage>;

const NamedPage = MoneyTransferDataPage.check(z.refine(({ screenName }) => !isBlank(screenName)));

export const getDataPageMoneyTransfer = (body: JsonMap) =>
  post(NamedPage, '/screens/data', body, { guests: true });
