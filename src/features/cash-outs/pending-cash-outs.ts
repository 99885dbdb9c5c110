import * as z from 'zod/mini';
import { verifyWallet } from '@/api/access';
import { post } from '@/api/post';
import { isGuest } from '@/app-state/access';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { rows, text, vitalOr } from '@/entities/codecs';
import type { VerifyWalletEntity } from '@/entities/verifications';

const textOrNull = z._default(z.nullable(text), null);

/** A withdrawal that waits for the customer's word. It goes back to the server as it is here, with its nulls. */
export const TransactionPendingEntity = z.object({
  transactionType: textOrNull,
  transactionName: textOrNull,
  transactionDate: textOrNull,
  transactionAmount: z.pipe(
    z.nullish(z.union([z.number(), z.string()])),
    z.transform((amount) => amount?.toString() ?? null),
  ),
  currency: textOrNull,
  status: textOrNull,
  payerMsisdn: textOrNull,
  payeeMsisdn: textOrNull,
  transactionId: textOrNull,
});
export type TransactionPendingEntity = z.output<typeof TransactionPendingEntity>;

const CashOuts = vitalOr(rows(TransactionPendingEntity), []);

/** The customer stands at the agent's counter. */
const PERIOD = 8000;

interface State {
  /** Absent for a guest, and until the server has said it. */
  wallet?: VerifyWalletEntity;
  listTransaction?: TransactionPendingEntity[];
  failure?: AppException;
}

export class PendingCashOuts extends Cubit<State> {
  #underWay = 0;

  constructor() {
    super({});
  }

  /** Asks whether the customer has a wallet, and for its cash-outs. What shows stays until there is something newer. */
  verifyAccess = async (): Promise<void> => {
    const isNewest = this.beginRequest('wallet');
    if (isGuest()) return;
    const answer = await verifyWallet();
    if (!isNewest()) return;
    if (answer.isErr()) {
      if (!this.state.wallet) this.emit({ failure: answer.error });
      return;
    }
    this.emit({ wallet: answer.value, failure: undefined });
    if (answer.value.verify && !this.state.listTransaction) await this.load();
  };

  /** Gives why nothing newer can be had. */
  load = async (): Promise<AppException | undefined> => {
    const isNewest = this.beginRequest();
    this.#underWay += 1;
    const answer = await post(CashOuts, '/pending-transactions-histories', {});
    this.#underWay -= 1;
    if (!isNewest()) return;
    if (answer.isOk()) this.emit({ listTransaction: answer.value, failure: undefined });
    else if (!this.state.listTransaction) this.emit({ failure: answer.error });
    return answer.isErr() ? answer.error : undefined;
  };

  /** What shows stays until there is something newer. */
  ask = async (): Promise<void> => void (await (this.state.wallet ? this.load() : this.verifyAccess()));

  /** One of them may have been answered: none is shown as if it still waited. */
  startAgain = async (): Promise<void> => {
    this.emit({ listTransaction: undefined, failure: undefined });
    await this.ask();
  };

  /** Call it when the list comes into sight, and its answer when it leaves it: agents ask at any time. */
  keepFresh = (): (() => void) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isSeen = true;
    const look = async (isBack = false) => {
      // What hasn't been loaded is on its way, or has its own button. What was asked before the phone slept may be lost.
      if (this.state.listTransaction && (isBack || !this.#underWay)) await this.load();
      if (isSeen) timer = setTimeout(look, PERIOD);
    };
    void look(true);
    return () => {
      isSeen = false;
      clearTimeout(timer);
    };
  };
}
