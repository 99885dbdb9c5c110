import { amountOf, askedAmountOf } from '@/core/amount-texts';
import { typedAmount } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';

/** Both belong to the range. */
export type Bounds = { min?: number; max?: number };

export function isAmountWithin(amount: string, { min = 0, max = Number.MAX_SAFE_INTEGER }: Bounds): boolean {
  const value = typedAmount(amount);
  return value !== undefined && value >= min && value <= max;
}

type Source<Page> = {
  /** Asks the server for the page: whom the money goes to, and how much it may be. */
  read: () => Promise<Outcome<Page>>;
  boundsOf: (page: Page) => Bounds;
  /** What a link or a code asks for. */
  amount?: string;
  /** How many may be typed; without it, amounts are whole. */
  decimalsOf?: (page?: Page) => number;
};

type State<Page> = {
  page?: Page;
  failure?: AppException;
  /** As it stands in the field, without blanks. */
  typed: string;
  /** As it is sent; empty as long as nothing can be. */
  amount: string;
};

/** Lets the customer say how much, within what the server allows. */
export class AmountStep<Page> extends Cubit<State<Page>> {
  readonly #source: Source<Page>;

  constructor(source: Source<Page>) {
    const decimals = source.decimalsOf?.();
    super({
      typed: askedAmountOf(source.amount, decimals),
      amount: amountOf(source.amount, decimals),
    });
    this.#source = source;
  }

  load = async (): Promise<void> => {
    this.emit({ failure: undefined });
    const isNewest = this.beginRequest();
    const answer = await this.#source.read();
    if (!isNewest()) return;
    this.emit(
      answer.match(
        (page): Partial<State<Page>> => ({ page }),
        (failure) => ({ failure }),
      ),
    );
  };

  changeAmount = (typed: string): void => this.emit({ typed, amount: amountOf(typed, this.decimals) });

  get decimals(): number | undefined {
    return this.#source.decimalsOf?.(this.state.page);
  }

  /** Never before the bounds are known. */
  get isValid(): boolean {
    const { page, amount } = this.state;
    return page !== undefined && isAmountWithin(amount, this.#source.boundsOf(page));
  }
}
