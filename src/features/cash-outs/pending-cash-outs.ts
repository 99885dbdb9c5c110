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
  constructor() {
    super({});
  }

  /** Asks whether the customer has a wallet, and then for its cash-outs. */
  async verifyAccess(): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ wallet: undefined, listTransaction: undefined, failure: undefined });
    if (isGuest()) return;
    const answer = await verifyWallet();
    if (!isNewest()) return;
    if (answer.isErr()) return this.emit({ failure: answer.error });
    this.emit({ wallet: answer.value });
    if (answer.value.verify) await this.load();
  }

  load = async (): Promise<void> => {
    this.emit({ failure: undefined });
    await this.#ask();
  };

  async #ask({ quietly = false } = {}): Promise<void> {
    const isNewest = this.beginRequest();
    const answer = await post(CashOuts, '/pending-transactions-histories', {});
    if (!isNewest()) return;
    if (answer.isOk()) this.emit({ listTransaction: answer.value, failure: undefined });
    else if (!quietly) this.emit({ listTransaction: undefined, failure: answer.error });
  }

  /** Call it when the list comes into sight, and its answer when it leaves it: agents ask at any time. */
  keepFresh = (): (() => void) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isSeen = true;
    const look = async () => {
      // What has been loaded is shown until there is something newer. What hasn't is on its way, or has its own button.
      if (this.state.listTransaction) await this.#ask({ quietly: true });
      if (isSeen) timer = setTimeout(look, PERIOD);
    };
    void look();
    return () => {
      isSeen = false;
      clearTimeout(timer);
    };
  };

  /** Repeats the step that has failed. */
  tryAgain = () => (this.state.wallet ? this.load() : this.verifyAccess());
}
